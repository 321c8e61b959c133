using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A game with the real back end, for a player who has unlocked guilds.</summary>
public abstract class GuildTest : GameTest
{
    protected GuildTest() => _ = Server;

    protected static ScriptedServer Server => ScriptedServer.Instance;
    protected static Guild Home => Guilds.activeGuild!;
    protected static double Credits => Inventory.totalCredits;

    protected static DescribedPlayer Veteran(string name = "Ann", double credits = 1000) =>
        A.Player(credits: credits, level: 240, stage: 2).InPeace().With(() => Game.nickname = name);

    protected static JsonData Json(string text) => JsonData.Parse(text, out _)!.Value;

    protected void StartWithoutGuild(double credits = 1000)
    {
        Start(Veteran(credits: credits));
        game.PlayUntil(Guilds.IsReady);
    }

    protected void Refresh()
    {
        game.World.Enter();
        Guilds.RefreshGuild();
        game.Step(4);
    }

    /// <summary>Restarts the game from its last save, as after a crash.</summary>
    protected void RestartAndLogIn()
    {
        var logins = Server.Calls("auth/login").Count;
        Assert.True(Saves.saveRoller.WaitForWriter());
        GameStateManager.ReloadGame();
        game.PlayUntil(() => Server.Calls("auth/login").Count > logins);
        game.Play(seconds: .5);
    }

    /// <summary>Returns the game of another player who has joined the same guild. The test's own game stays the current one.</summary>
    protected HeadlessGame Mate(string name = "Bo")
    {
        var mate = game.Companion(Veteran(name).With(() => Guilds.unlocked = false));
        mate.PlayUntil(Guilds.IsReady);
        GuildHudStack.CloseAll();
        Refresh();
        return mate;
    }

    protected void Found(string name, params string[] choices)
    {
        CreateGuildScreen.Spawn(null, null);
        Tap("Name of the guild");
        game.Type(name);
        Tap([.. choices, "Start it"]);
    }
}
