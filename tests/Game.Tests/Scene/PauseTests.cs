namespace Vorniks.Tests;

public sealed class PauseTests : SceneTest
{
    [Fact]
    public void The_battle_stands_still_behind_a_window_and_goes_on_after_it()
    {
        List<bool> heard = [];
        Scene.OnPause += heard.Add;
        OpenWindow();
        var before = Fight();
        game.Play(seconds: 20);
        Assert.Equal(before, Fight());

        game.Tap("OK");
        game.Play(seconds: 8);
        Assert.NotEqual(before, Fight());
        Assert.Equal([true, false], heard.Take(2));

        static object Fight() => (Inventory.currentLife, Game.currentLevel!.monsterCursor, Game.timeMinions);
    }

    [Theory]
    [InlineData("minimised")]
    [InlineData("asleep")]
    public void An_absence_is_paid_once(string how)
    {
        var absence = TimeSpan.FromHours(3);
        var earned = Inventory.totalGold + Game.GetBonusForMinimizedTime(Clock.UtcNow - absence);
        if (how == "minimised") game.Leave(absence);
        else game.Clock.Advance(absence);
        game.Step(10);
        Assert.True(earned > 0);
        Assert.Equal(earned, Inventory.totalGold, earned / 1000);
        Assert.Equal(default, Game.minimizeDate);
    }

    [Fact]
    public void An_absence_that_is_not_paid_yet_outlasts_the_next_one()
    {
        OpenWindow();
        game.Leave(TimeSpan.FromHours(3));
        game.Play(seconds: 30);
        game.Leave(TimeSpan.FromHours(1));
        Assert.Equal(4 * 3600, Game.GetMinimizedTimeSeconds(), 1.0);
    }

    [Fact]
    public void Closing_a_minimised_game_keeps_the_moment_of_leaving()
    {
        var (rules, left) = (Game, Clock.UtcNow);
        game.World.Pause();
        game.Clock.Advance(TimeSpan.FromHours(3));
        game.World.Dispose();
        Assert.Equal(left, rules.minimizeDate);
    }

    [Theory]
    [InlineData(2, GameMode.Tournament)]
    [InlineData(3, GameMode.SinglePlayer)]
    public void An_arena_without_connection_sends_the_player_home_at_the_third_error(int errors, GameMode mode)
    {
        Arena.currentTournament = new() { tournamentModel = { bossModel = "raptor" } };
        Game._real_currentGameMode = GameMode.Tournament;
        Arena.consecutiveRefreshErrors = errors;
        game.Play(seconds: .5);
        // A tap that was meant for something below the window must not answer it.
        game.Tap(new Vector2(0, -11));
        game.Play(seconds: 1);
        Assert.Equal(GameMode.Tournament, Game.currentGameMode);
        if (game.CanTap("OK")) game.Tap("OK");
        Assert.Equal(mode, Game.currentGameMode);
    }

    [Fact]
    public void Questions_come_one_after_the_other_and_once()
    {
        Game.showRatingPrompt = Reminders.ShowNotificationPrompt = true;
        game.Step();
        Assert.Equal((false, true), (Game.showRatingPrompt, Reminders.ShowNotificationPrompt));
        game.Step(10);
        Assert.Equal(1, Game.ratingScreenShownTimes);
    }
}
