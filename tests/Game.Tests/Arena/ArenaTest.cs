namespace Vorniks.Tests;

/// <summary>A player who may enter the arena and live events, with the real back end.</summary>
public abstract class ArenaTest : GameTest
{
    protected ArenaTest(long cups = 0)
    {
        _ = Server;
        Start(ArenaSetup.Contender(cups).InPeace());
        game.Step(10);
    }

    protected static ScriptedServer Server => ScriptedServer.Instance;
    protected static Tournament Held => Arena.currentTournament!;

    protected void Tap(SceneObject target) => game.TapAndWait(target);

    /// <summary>Restarts the game from its last save, as if the program had been killed.</summary>
    protected void Restart()
    {
        Assert.True(Saves.saveRoller.WaitForWriter());
        GameStateManager.ReloadGame();
        game.Step(2);
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false });
        game.PassTime(TimeSpan.Zero);
        game.Step(10);
    }

    /// <summary>Causes a mishap that must neither cost the player a prize nor grant it twice.</summary>
    protected void Suffer(string mishap, params string[] calls)
    {
        switch (mishap)
        {
            case "kill":
                Restart();
                break;
            case "a year away":
                game.PassTime(TimeSpan.FromDays(365));
                break;
            case "clock put back":
                Saves.SaveToFile(false);
                game.PassTime(TimeSpan.FromDays(-2));
                game.Play(seconds: 1);
                game.PassTime(TimeSpan.Zero);
                break;
            default:
                foreach (var call in calls)
                {
                    if (mishap == "no connection") Server.Fail(call);
                    else Server.Answer(call, "", status: 503);
                }
                for (var i = 0; i < 4; i++) game.PassTime(TimeSpan.FromSeconds(1));
                foreach (var call in calls) Server.Forget(call);
                game.PassTime(TimeSpan.Zero);
                break;
        }
    }

    protected static TheoryData<string, int> MishapsAt(int moments)
    {
        TheoryData<string, int> cases = [];
        foreach (var mishap in (string[])["kill", "a year away", "clock put back", "no connection", "busy"])
            for (var moment = 0; moment < moments; moment++) cases.Add(mishap, moment);
        return cases;
    }
}
