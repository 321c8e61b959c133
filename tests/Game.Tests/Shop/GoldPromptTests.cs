/*
 * Checks that gold earned while the player was away is paid exactly once, however its prompt or
 * the game is closed. BackAfterANight makes a save, lets five hours pass and starts again, then
 * hands over the game with the prompt open and the sum it holds back. Other tests open the prompt
 * directly with round figures.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class GoldPromptTests : SaveFolderTest
{
    static double Gold => Inventory.totalGold;

    [Fact]
    public void The_counter_rises_when_the_gold_is_taken_and_it_is_taken_once()
    {
        using var game = BackAfterANight(out var earned);
        Assert.Equal(0, Scene.labelGold.Value);

        // The scene is stopped so that the total can be compared exactly. Three ways of closing
        // the prompt follow one another, and only the first may pay.
        Scene.Enabled = false;
        game.Tap("Take it");
        game.Back();
        Scene.goldPrompt!.Hide();
        game.Play(seconds: 5);
        Assert.Equal((earned, false), (Gold, Scene.goldPrompt.IsAlive()));

        Scene.Enabled = true;
        game.Step();
        Assert.Equal(earned, Scene.labelGold.Value);
    }

    [Theory]
    [InlineData("quit", 0)]
    [InlineData("kill", 0)]
    [InlineData("kill", 45)]
    [InlineData("minimise and kill", 0)]
    [InlineData("take, save and kill", 0)]
    public void However_the_game_ends_with_the_prompt_open_the_night_is_paid_once(string how, double seconds)
    {
        var first = BackAfterANight(out var earned);
        first.Play(seconds);
        if (how == "minimise and kill") first.World.Pause();
        if (how == "take, save and kill")
        {
            first.Tap("Take it");
            Saves.SaveToFile(false);
        }
        // Only "quit" closes the game in the regular way; the other cases abandon it, so nothing
        // more can be saved.
        if (how == "quit") first.Dispose();
        else first.World.Abandon();

        using var game = Start();
        game.PlayUntil(() => Game.minimizeDate == default);
        // The 2% leave room for gold earned in play. A second payment would double the sum.
        Assert.InRange(Gold, earned, earned * 1.02);
    }

    [Theory]
    [InlineData(GoldPrompt.IdleGoldMode.WatchAd, 0, 100)]
    [InlineData(GoldPrompt.IdleGoldMode.WatchAd, 2, 200)]
    [InlineData(GoldPrompt.IdleGoldMode.VIP, 1, 200)]
    public void A_video_or_VIP_multiplies_once(GoldPrompt.IdleGoldMode mode, int videos, double paid)
    {
        using var game = Start(A.Player());
        Scene.Enabled = false;
        Scene.ShowGoldPrompt(mode, 100, multiplier: 2, energy: 3, shards: 4, levels: 0);
        // Two videos still pay 100 x 2 = 200, not 400, and a video adds nothing to the doubling of
        // a VIP.
        for (var i = 0; i < videos; i++) Scene.goldPrompt!.OnAdWatched();
        game.Play(seconds: 1);
        // The prompt of a VIP closes by itself.
        if (mode != GoldPrompt.IdleGoldMode.VIP) game.Back();
        game.Play(seconds: 4);

        Assert.Equal((paid, 3.0, 4.0, false), (Gold, Inventory.TotalEnergy, Inventory.TotalShards, Scene.goldPrompt.IsAlive()));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1234, true)]
    public void The_report_of_a_VIP_goes_on_after_three_seconds_and_has_no_heading_for_levels_alone(int energy, bool hasHeading)
    {
        using var game = Start(A.Player());
        Scene.ShowGoldPrompt(GoldPrompt.IdleGoldMode.VIP, 100, multiplier: 2, energy, shards: 0, levels: 5);
        // Still open after 2.5 seconds, gone after 4.
        game.Play(seconds: 2.5);
        Assert.Equal((true, true, hasHeading), (game.CanTap("Take it"), game.Sees("+5 lvl"), game.Sees("Also found")));
        Assert.Equal(hasHeading, game.Sees("+1,234"));
        game.Play(seconds: 1.5);
        Assert.False(Scene.goldPrompt.IsAlive());
    }

    HeadlessGame BackAfterANight(out double earned)
    {
        Start(A.Player(level: 30)).Dispose();
        clock.Advance(TimeSpan.FromHours(5));
        var game = Start();
        game.PlayUntil(() => Scene.goldPrompt.IsAlive());
        game.Play(seconds: 1);
        earned = Scene.goldPrompt!.HeldBack;
        Assert.True(earned > 0);
        return game;
    }
}
