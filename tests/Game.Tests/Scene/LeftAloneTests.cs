using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>An idle game goes on while nobody is there, and keeps its questions for the one who comes back.</summary>
public sealed class LeftAloneTests : HudTest
{
    [Theory]
    [InlineData("cloud save"), InlineData("offer"), InlineData("rating"), InlineData("guild")]
    public void What_opens_by_itself_waits_until_somebody_taps(string prompt)
    {
        Fights(Veteran(level: 160).Learning());
        game.Play(seconds: 20);
        switch (prompt)
        {
            case "cloud save": CloudSaveManager.Instance.promptShown1 = false; break;
            case "offer":
                StoreManager.Instance.GetStarterPackOffer()!.promptShown = false;
                Rules.timeMinions = TimeSpan.SecondsPerHour;
                break;
            case "rating": Rules.showRatingPrompt = true; break;
            case "guild": GuildManager.Instance.StartRoutine(FirstTimeGuild.SpawnDelayed()); break;
        }
        var fought = Rules.StageTime;
        game.Play(seconds: 60);
        Assert.False(Scene.ModalWindowActive(), Sight.Report(game));
        Assert.True(Rules.StageTime > fought + 30 || Rules.StageTime < fought);

        // Under a finger that goes on tapping it would be answered unseen.
        for (var tap = 0; tap < 40; tap++, game.Step(7))
        {
            game.Tap(Scene.monsterPosition.Position + Vector2.UnitY);
            Assert.False(Scene.ModalWindowActive());
        }
        game.PlayUntil(Scene.ModalWindowActive, atMostSeconds: 5);
    }

    [Theory]
    [InlineData("rating"), InlineData("guild")]
    public void The_first_click_of_one_who_comes_back_does_what_he_wants(string prompt)
    {
        Fights(Veteran(level: 160).Learning());
        game.Play(seconds: 20);
        if (prompt == "rating") Rules.showRatingPrompt = true;
        else GuildManager.Instance.StartRoutine(FirstTimeGuild.SpawnDelayed());
        var tab = Scene.inventoryScreen.weaponsButton.WorldBounds.Centre;
        game.Send(InputEvent.Press(tab));
        game.Step(6);
        game.Send(InputEvent.Release(tab));
        game.Play(seconds: 2);
        Assert.Equal((true, false), (Scene.inventoryScreen.Visible, Scene.ModalWindowActive()));

        game.Back();
        game.PlayUntil(Scene.ModalWindowActive, atMostSeconds: 5);
    }

    [Theory]
    [InlineData(300, true)]
    [InlineData(5, false)]
    public void After_a_long_wait_behind_a_window_the_minion_tells_how_to_spare_it(int seconds, bool tells)
    {
        Fights(A.Player(missionsAhead: true));
        Rules.maxBountyLevelReached = 3;
        game.PlayUntil(() => MissionCompleteScreen.Instance != null);
        game.Play(seconds);
        game.Tap("COLLECT");
        game.Play(seconds: 5);
        Assert.Equal(tells, game.Sees("Auto-continue"));
    }
}
