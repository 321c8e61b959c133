namespace Vorniks;

/// <summary>For samples and tests: brings the running game into a tournament or an event.</summary>
public static class ArenaSetup
{
    /// <summary>A player who has unlocked the arena and live events.</summary>
    public static DescribedPlayer Contender(long cups = 0) => A.Player(level: 185).With(() =>
    {
        Game.nickname = "Pickle";
        Arena.arenaPoints = cups;
        Arena.currentArenaIndex = Arena.GetMaxUnlockedArenaTierIndex();
    });

    /// <summary>
    /// Puts the player into a running tournament that the back end does not know, and fakes the back end's answers about it.
    /// </summary>
    public static Tournament MakeUpTournament(int score = 0, params List<string> rules)
    {
        ScriptedServer.Instance.Answer("info", "{}");
        ScriptedServer.Instance.Answer("score", "{}");
        Arena.isConnectionEstablished = true;
        return Arena.currentTournament = new()
        {
            tournamentID = "made-up", bucketIndex = 1, status = TournamentStatus.Active, currentScore = score,
            startDate = Clock.Now, endDate = Clock.Now.AddHours(23), tournamentModel = { bossModel = "king", rulesList = rules },
            baseMonsterLife = Game.monsterLifeInitial, baseMonsterDPS = Game.monsterDPSInitial,
        };
    }

    /// <summary>Joins the back end's next tournament, lets this many minutes of it pass, and reports the score.</summary>
    public static Tournament JoinTournament(this Headless game, int score = 0, double minutes = 0)
    {
        game.PlayUntil(() => Arena.currentTournament != null && Login.isAuthenticated);
        if (Arena.currentTournament!.startDate > Clock.Now) game.PassTime(Arena.currentTournament.startDate - Clock.Now);
        Arena.JoinCurrentTournament();
        game.PlayUntil(() => !Arena.IsJoining);
        var joined = Arena.currentTournament!;
        game.PassTime(TimeSpan.FromMinutes(minutes));
        joined.currentScore = score;
        Arena.SendScore();
        game.Step(2);
        return joined;
    }

    /// <summary>Advances the clock until the results of the current tournament are available.</summary>
    public static void FinishTournament(this Headless game) => game.PassTime(Arena.currentTournament!.endDate.AddSeconds(10) - Clock.Now);

    /// <summary>Advances the clock until the results of the current event are available.</summary>
    public static void FinishEvent(this Headless game)
    {
        game.PassTime(Events.currentEvent!.endDate.AddSeconds(10) - Clock.Now);
        game.Step(10);
    }

    /// <summary>
    /// Advances the clock, and lets the arena and the live events poll the back end. Closes the window that welcomes the player back.
    /// </summary>
    public static void PassTime(this Headless game, TimeSpan span)
    {
        game.Clock.Advance(span);
        game.Step();
        Game.minimizeDate = default;
        if (Scene.goldPrompt is { } welcome && welcome.IsAlive()) Scene.DestroyModalWindow(welcome);
        game.Step();
        Arena.forceRefresh = Events.forceRefresh = true;
        game.Step(10);
    }
}
