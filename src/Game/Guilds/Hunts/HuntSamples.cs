namespace Vorniks;

public static class HuntSamples
{
    /// <summary>
    /// Starts the game as this player, who must have unlocked guilds, and waits for the first hunt of the player's new guild.
    /// </summary>
    public static BossHunt PlaysInHunt(this DescribedPlayer player, Headless? game = null)
    {
        game ??= Sample.Game;
        player.PlaysInGuild(game);
        game.PlayUntil(() => Hunts.currentBossHunt != null);
        return Hunts.currentBossHunt!;
    }

    /// <summary>Advances the clock, and then polls the guild and the hunt.</summary>
    public static void PassHuntTime(this Headless game, double hours)
    {
        game.PassTime(TimeSpan.FromHours(hours));
        Guilds.RefreshGuild();
        Guilds.RefreshBossHunt(forceRefresh: true);
        game.Step(10);
    }

    /// <summary>Reports a won fight to the back end without fighting it.</summary>
    public static void ReportKill(this Headless game)
    {
        Hunts.BossKilled();
        game.Step(4);
    }

    /// <summary>
    /// Wins a hunt that has just begun: the computer's hunters take most of the lives, and free fights take the last ones.
    /// </summary>
    public static void WinHunt(this Headless game)
    {
        game.PassHuntTime(hours: 34);
        while (Hunts.currentBossHunt!.status == BossHuntStatus.Active)
        {
            game.ReportKill();
            game.PassHuntTime(hours: Hunts.currentBossHunt.timer.IsFightDue ? 0 : 2);
        }
    }

    [Sample("Hunt: just begun")]
    static void Begun() => After(hours: 0);

    [Sample("Hunt: half way")]
    static void HalfWay() => After(hours: 20);

    [Sample("Hunt: waiting for a free fight")]
    static void Waiting()
    {
        After(hours: 33);
        Sample.Game.ReportKill();
    }

    [Sample("Hunt: won")]
    static void Won()
    {
        After(hours: 0);
        Sample.Game.WinHunt();
    }

    [Sample("Hunt: lost")]
    static void Lost() => After(hours: 49);

    [Sample("Hunt: the longest rules")]
    static void LongestRules()
    {
        After(hours: 10);
        Cheats.Instance.localChallengeTier = Hunts.currentBossHunt!.tier = 5;
        Hunts.currentChallengeId = "mixed_wash";
        Sample.Game.ReportKill();
    }

    [Sample("Hunt: gear that is not admitted", false), Sample("Hunt: the choice of gear", true)]
    static void Refused(bool isAccepted)
    {
        After(hours: 0);
        foreach (var id in (string[])["Fire Armor 2", "Fire Minion 2"]) PlayerSetup.Give(id, level: 1);
        Sample.Game.Tap("Fight");
        Sample.Game.Play(seconds: .5);
        if (isAccepted) Sample.Game.Tap("OK");
    }

    [Sample("Hunt: without gear of its tier")]
    static void Misfits()
    {
        After(hours: 0);
        Hunts.currentChallenge!.tier = Hunts.currentBossHunt!.tier = 3;
        NotificationCenter.PostNotification(ChallengeManager.Changed, Hunts);
        Sample.Game.Tap("Fight");
    }

    [Sample("Hunt: no answer")]
    static void NoAnswer()
    {
        After(hours: 0);
        ScriptedServer.Instance.Fail("guilds/boss_hunt");
        Hunts.OnGuildExit();
        GuildScreen.Spawn(Guilds.activeGuild, "battle");
        Sample.Game.Play(seconds: 11);
    }

    [Sample("Hunt: a win that nobody has heard of")]
    static void UnreportedWin()
    {
        After(hours: 10);
        foreach (var path in (string[])["guilds/boss_hunt", "guilds/boss_hunt/kill"]) ScriptedServer.Instance.Fail(path);
        Sample.Game.ReportKill();
    }

    [Sample("Hunt: after a victory")]
    static void Victory()
    {
        After(hours: 10);
        Sample.Game.ReportKill();
    }

    [Sample("Hunt: after a defeat")]
    static void Defeated()
    {
        Hunts.bossLifeAfterDefeat = 63.2;
        After(hours: 10);
        PlayerSetup.Give("0:3", level: 20);
        Array.Fill(Inventory.skillPointsAssigned, 20);
        NotificationCenter.PostNotification(ChallengeManager.Changed, Hunts);
    }

    [Sample("Hunt: difficulty")]
    static void Difficulty()
    {
        Lost();
        ChangeDifficultyPanel.Spawn(allRewardsMode: false);
    }

    [Sample("Hunt: cups")]
    static void Cups()
    {
        Lost();
        CupRewardsInfo.Spawn();
    }

    [Sample("Hunt: contributors")]
    static void Contributors()
    {
        HalfWay();
        ChallengeContributorsList.Spawn(Hunts.currentBossHunt!.currentWins!, cupContribution: false);
    }

    static void After(double hours)
    {
        A.Player(credits: 1400, level: 240, stage: 2).With(() => Game.nickname = "Zorbo").PlaysInHunt();
        Sample.Game.PassHuntTime(hours);
        GuildScreen.Spawn(Guilds.activeGuild, "battle");
    }
}
