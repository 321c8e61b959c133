using Vorniks.Balance;

namespace Vorniks.Tests;

/// <summary>
/// If one of these tests fails, "dotnet run --project tools/Balance", also with the argument "days", shows where the curve broke.
/// </summary>
public sealed class PaceTests
{
    const double Minute = TimeSpan.SecondsPerMinute, Hour = TimeSpan.SecondsPerHour;

    // Any additional monster, or random number in the rules, changes the whole game. So the limits leave room beyond what was measured in
    // dozens of games with other random numbers.
    [Fact]
    public void A_newcomer_is_never_bored_on_the_way_to_the_first_evolution()
    {
        var game = SimulatedPlayer.Play(Habits.Steady, seed: 1, atMost: TimeSpan.FromHours(4));

        Check([game],
            ("seconds until the first upgrade", game.FirstUpgrade, 0, 20),
            ("seconds until the first boss is beaten", game.FirstBoss, 10, 3 * Minute),
            ("new things in the first hour", game.Moments.Count(moment => moment.IsNovelty && moment.Seconds <= Hour), 28, 60),
            ("minutes without a new thing, in the first hour", game.LongestWithoutNovelty / Minute, 0, 15),
            ("minutes without an upgrade", game.LongestWithoutPurchase / Minute, 0, 10),
            ("minutes on one level", game.LongestOnOneLevel / Minute, 0, 45),
            ("share of the bosses that are a danger", ShareOfDangers(game.BossesOfFirstHour), .15, 1),
            ("defeats", game.Defeats, 0, 60),
            ("defeats by one boss", game.All(Happening.Revenge).Select(revenge => revenge.Amount).DefaultIfEmpty().Max(), 0, 40),
            ("hours until the first evolution", game.MayEvolve / Hour, 1.25, 3.5));
    }

    // In some games, good luck makes the whole first hour easy. So the median of five games counts.
    [Fact]
    public void Bosses_stay_a_danger_to_a_player_who_takes_every_gift()
    {
        var games = Enumerable.Range(1, 5).AsParallel()
            .Select(seed => SimulatedPlayer.Play(Habits.Eager, seed, atMost: TimeSpan.FromHours(1))).ToArray();

        Check(games,
            ("share of the bosses that are a danger", Median(games, game => ShareOfDangers(game.BossesOfFirstHour)), .3, 1),
            ("easy bosses in a row", Median(games, game => BossFight.LongestEasyRow(game.BossesOfFirstHour)), 0, 9));
    }

    [Fact]
    public void A_week_of_three_sittings_a_day_opens_the_whole_game_step_by_step()
    {
        var week = SimulatedPlayer.Live(Habits.Regular, seed: 1, days: 7);
        string[] lateFeatures = ["tournament", "events", "guilds", "blessings"];
        var openings = week.All(Happening.Feature).Where(opening => lateFeatures.Contains(opening.What)).ToList();
        var (first, second) = (week.Runs.ElementAtOrDefault(0)?.Seconds, week.Runs.ElementAtOrDefault(1)?.Seconds);

        Check([week],
            ("evolutions", week.Runs.Count, 4, 7),
            ("length of the second run, as a share of the first", second / first ?? double.NaN, 0, .6),
            ("hours of the longest run", week.LongestRun / Hour, 1, 3),
            // Bosses that are a danger are too rare after the first run to be counted in a single week.
            ("share of the player's life that a boss takes", Average(week.Bosses, boss => 1 - boss.LifeLeft), .065, .16),
            ("long and harmless bosses in a run, from the third on",
                Average(week.Runs.Skip(2), run => run.Bosses.Count(boss => boss.IsLongAndHarmless)), 0, 2),
            ("highest level", week.Record, 300, 500),
            ("minutes of play that a night is worth", Average(week.All(Happening.Night), night => night.Amount), 7, 25),
            ("days with a mission", week.All(Happening.Mission).DistinctBy(mission => mission.Day).Count(), 5, 7),
            ("days on which late features open", openings.DistinctBy(opening => opening.Day).Count(), 3, 4),
            ("day on which auto-play can be had", week.Find(Happening.NodeInReach, "Auto Play")?.Day ?? double.NaN, 1, 7),
            ("tournaments", week.All(Happening.Tournament).Count(), 1, 7));
        Assert.Equal(lateFeatures, openings.Select(opening => opening.What));
    }

    static double ShareOfDangers(IEnumerable<BossFight> bosses) => Average(bosses, boss => boss.IsDanger ? 1 : 0);

    static double Median(Timeline[] games, Func<Timeline, double> figure) => games.Select(figure).Order().ElementAt(games.Length / 2);

    static double Average<T>(IEnumerable<T> all, Func<T, double> figure) => all.Select(figure).DefaultIfEmpty(double.NaN).Average();

    /// <summary>Lists all figures that are out of range, because one alone rarely explains what is wrong.</summary>
    static void Check(Timeline[] games, params IEnumerable<(string What, double Measured, double Least, double Most)> figures)
    {
        var misses = figures.Where(figure => !(figure.Measured >= figure.Least && figure.Measured <= figure.Most))
            .Select(figure => FormattableString.Invariant(
                $"{figure.What}: measured {figure.Measured:0.###}, expected {figure.Least:0.###} to {figure.Most:0.###}"));
        var faults = string.Join('\n', games.SelectMany(game => game.Faults).Concat(misses));
        Assert.True(faults == "", faults);
    }
}
