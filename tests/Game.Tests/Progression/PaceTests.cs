using Vorniks.Balance;

namespace Vorniks.Tests;

/// <summary>
/// If one of these tests fails, "dotnet run --project tools/Balance", also with the argument "days", shows where the curve broke.
/// </summary>
public sealed class PaceTests
{
    const double Minute = TimeSpan.SecondsPerMinute, Hour = TimeSpan.SecondsPerHour;

    // The limits leave some room beyond our goals, because any additional random number in the rules changes the whole game.
    [Fact]
    public void A_newcomer_is_never_bored_on_the_way_to_the_first_evolution()
    {
        var game = SimulatedPlayer.Play(Habits.Steady, seed: 1, atMost: TimeSpan.FromHours(4));

        Assert.Empty(game.Faults);
        Assert.InRange(game.FirstUpgrade, 0, 20);
        Assert.InRange(game.FirstBoss, 10, 3 * Minute);
        Assert.InRange(game.LongestWithoutNovelty, 0, 7 * Minute);
        Assert.InRange(game.LongestWithoutPurchase, 0, 10 * Minute);
        Assert.InRange(game.LongestOnOneLevel, 0, 15 * Minute);
        Assert.InRange(game.Defeats, 1, 25);
        Assert.InRange(game.All(Happening.Revenge).Max(revenge => revenge.Amount), 1, 8);
        Assert.InRange(game.MayEvolve, 1.5 * Hour, 4 * Hour);
    }

    [Fact]
    public void Bosses_stay_a_danger_to_a_player_who_takes_every_gift()
    {
        var game = SimulatedPlayer.Play(Habits.Eager, seed: 1, atMost: TimeSpan.FromHours(1));

        Assert.Empty(game.Faults);
        Assert.InRange(game.BossesOfFirstHour.Average(boss => boss.IsDanger ? 1 : 0), .25, 1);
        Assert.InRange(BossFight.LongestEasyRow(game.BossesOfFirstHour), 0, 7);
    }

    [Fact]
    public void A_week_of_three_sittings_a_day_opens_the_whole_game_step_by_step()
    {
        var week = SimulatedPlayer.Live(Habits.Regular, seed: 1, days: 7);

        Assert.Empty(week.Faults);
        Assert.InRange(week.Runs.Count, 4, 7);
        Assert.InRange(week.Runs[1].Seconds / week.Runs[0].Seconds, 0, .6);
        Assert.InRange(week.LongestRun, Hour, 3 * Hour);
        Assert.InRange(week.Runs.Skip(2).Average(run => run.Bosses.Count(boss => boss.IsDanger)), 0.5, 20);
        Assert.InRange(week.Runs.Skip(2).Average(run => run.Bosses.Count(boss => boss.IsLongAndHarmless)), 0, 2);
        Assert.InRange(week.Record, 330, 560);
        Assert.InRange(week.All(Happening.Night).Average(night => night.Amount), 7, 25);
        Assert.InRange(week.All(Happening.Mission).DistinctBy(mission => mission.Day).Count(), 5, 7);

        string[] lateFeatures = ["tournament", "events", "guilds", "blessings"];
        var openings = week.All(Happening.Feature).Where(opening => lateFeatures.Contains(opening.What)).ToList();
        Assert.Equal(lateFeatures, openings.Select(opening => opening.What));
        Assert.InRange(openings.DistinctBy(opening => opening.Day).Count(), 3, 4);
        Assert.NotNull(week.Find(Happening.NodeInReach, "Auto Play"));
        Assert.NotEmpty(week.All(Happening.Tournament));
    }
}
