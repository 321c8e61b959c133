using Vorniks.Balance;

namespace Vorniks.Tests;

/// <summary>When one of these fails, "dotnet run --project tools/Balance" shows where the curve broke.</summary>
public sealed class PaceTests
{
    const double Minute = TimeSpan.SecondsPerMinute, Hour = TimeSpan.SecondsPerHour;

    // With some room beyond our goals, since any new roll of the dice in the rules makes it another game.
    [Fact]
    public void A_newcomer_is_never_bored_on_his_way_to_the_first_evolution()
    {
        var game = SimulatedPlayer.Play(Habits.Steady, seed: 1, atMost: TimeSpan.FromHours(4));

        Assert.Empty(game.Faults);
        Assert.InRange(game.FirstUpgrade, 0, 20);
        Assert.InRange(game.FirstBoss, 10, 3 * Minute);
        Assert.InRange(game.LongestWithoutNovelty, 0, 6 * Minute);
        Assert.InRange(game.LongestWithoutPurchase, 0, 10 * Minute);
        Assert.InRange(game.LongestOnOneLevel, 0, 25 * Minute);
        Assert.InRange(game.MayEvolve, 1.8 * Hour, 4 * Hour);
    }
}
