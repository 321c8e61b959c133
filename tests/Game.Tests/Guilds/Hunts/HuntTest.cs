namespace Vorniks.Tests;

/// <summary>A guild member who has the hunt's tab open, with the real back end.</summary>
public abstract class HuntTest : GuildTest
{
    protected const string Poll = "guilds/boss_hunt", Kill = "guilds/boss_hunt/kill";

    protected HuntTest()
    {
        Veteran(credits: 170).PlaysInHunt(game);
        OpenTab();
    }

    protected static BossHunt Hunt => Hunts.currentBossHunt!;
    protected static Monster? Boss => Game.currentGameMode == GameMode.BossChallenge ? Game.currentLevel?.GetCurrentMonster() : null;
    protected static bool IsOnTab => GuildScreen.GetSubScreen<ChallengeScreen>() is { Object.ActiveInHierarchy: true };

    protected void OpenTab()
    {
        GuildScreen.Spawn(Home, "battle");
        game.Step(4);
    }

    protected void WearDownToLastLife()
    {
        game.PassHuntTime(hours: 36);
        game.Backend.Inspect(world => world.Db.Run($"UPDATE hunts SET lives_left = 1"));
        game.PassHuntTime(hours: 0);
    }

    protected void Win(string button)
    {
        Tap(button);
        Slay();
    }

    protected void Slay()
    {
        game.PlayUntil(() => Boss is { IsInitializing: false });
        Boss!.Hit(0, HitType.KillingBlow);
        game.PlayUntil(() => IsOnTab);
        game.Play(seconds: .5);
    }

    protected void Restart()
    {
        Assert.True(Saves.saveRoller.WaitForWriter());
        GameStateManager.ReloadGame();
        game.Step(2);
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false } && Hunts.currentBossHunt != null);
        game.PassTime(TimeSpan.Zero);
    }

    protected void AssertSees(params string[] texts) => Assert.All(texts, text =>
        Assert.True(game.Sees(text), string.Join(" | ", game.Labels.Select(label => label.ShownText))));
}
