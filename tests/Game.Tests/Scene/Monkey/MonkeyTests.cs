using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>
/// Whatever is done to the real screens, no error is logged and the battle can be had back.
/// For a long hunt set VORNIKS_MONKEY_SEEDS to the number of games for each player.
/// </summary>
public sealed class MonkeyTests
{
    const int Rounds = 4, DeedsInARound = 50, TriesToGetOut = 200;

    static readonly string[] Players =
        ["newcomer", "learner", "outmatched", "hunter", "veteran", "idler", "contender", "winner", "medallist", "member", "slayer", "spoiled"];

    static GameManager Rules => GameManager.Instance;
    static GameplayScene Scene => GameplayScene.Instance;
    static InventoryManager Inventory => InventoryManager.Instance;
    static Monster? Foe => Rules.currentLevel?.GetCurrentMonster();
    static bool IsCovered => Scene.ModalWindowActive() || Scene.IsHeaderShown || Scenes.Root.FindBelow<Intro>() != null;
    static bool IsFighting => !IsCovered && !Rules.StartGameTutorialInProgress && Foe is { IsDead: false, IsInitializing: false };

    public static IEnumerable<object[]> Games()
    {
        var seeds = int.Parse(Environment.GetEnvironmentVariable("VORNIKS_MONKEY_SEEDS") ?? "1");
        return Players.SelectMany(player => Enumerable.Range(1, seeds).Select(seed => new object[] { player, seed }));
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void Nothing_breaks_and_the_battle_goes_on(string player, int seed)
    {
        using var game = new HeadlessGame(Describe(player), setup => setup with { Seed = seed });
        var monkey = new Monkey(game, seed * Players.Length + Players.IndexOf(player));
        for (var round = 0; round < Rounds; round++)
        {
            if (player == "hunter" && FugitiveManager.Instance.CanPlay()) Rules.PlaySpecialEvent();
            if (player is "slayer" or "spoiled") JoinHunt(game, round, player);
            if (player == "member") GameplayScene.Instance.OnGuildButton();
            if (round == 0 && player is ("contender" or "winner" or "medallist")) EnterContest(game, player);
            for (var deed = 0; deed < DeedsInARound; deed++)
            {
                monkey.Act();
                game.Draw();
                Check(game.Log.All(line => line.Level != LogLevel.Error), "an error was logged");
                Check(Inventory.totalGold >= 0 && Inventory.totalCredits >= 0 && Inventory.skillPoints >= 0, "he is in debt");
            }
            game.Send(InputEvent.Release(default, finger: 2));
            Check(Reaches(() => IsFighting), "there is no way back to a fight");
            Check(Foe!.GraphicalObject is { Object.ActiveInHierarchy: true }, "the monster cannot be seen");
            Check(Reaches(() => IsFighting && !Rules.hero.heroUpdateBlocked), "the hero stays down");
            Check(Reaches(() => !IsCovered && BeatFoe()), "the monster does not fall");
            Check(Reaches(() => IsFighting), "no monster follows");
            Check(!Scene.blockBLupdate, "the missions are held back");
        }

        bool Reaches(Func<bool> goal)
        {
            for (var tries = 0; tries < TriesToGetOut; tries++)
            {
                for (var step = 0; step < 10; step++, game.Step())
                    if (goal()) return true;
                if (IsCovered) monkey.SeekWayOut();
                else if (Rules.StartGameTutorialInProgress) game.Tap(Foe?.GraphicalObject?.GetHitPoint() ?? default);
            }
            return false;
        }

        void Check(bool holds, string fault)
        {
            if (holds) return;
            var errors = game.Log.Where(line => line.Level == LogLevel.Error).Take(1).Select(line => $"{line.Text}\n{line.Cause}");
            var report = $"After {monkey.Diary}: {fault}.\nIn view: {string.Join(" | ", game.Labels.Select(label => label.ShownText))}\n"
                + string.Concat(errors);
            game.TakeErrors();
            Assert.Fail(report);
        }
    }

    /// <summary>In the fight of a tournament, before its results, or before those of an event.</summary>
    static void EnterContest(HeadlessGame game, string player)
    {
        game.JoinTournament(score: player == "contender" ? 0 : 200, minutes: 35);
        if (player == "contender") Rules.PlayTournament();
        else game.FinishTournament();
        if (player == "medallist") game.FinishEvent();
        if (player == "medallist") GameEventsManager.Instance.OnEventsPressed();
        else Scene.OpenTournament();
    }

    /// <summary>On the hunt's tab or in its fight, near its last lives; or after its end, with a chest to open.</summary>
    static void JoinHunt(HeadlessGame game, int round, string player)
    {
        var hunts = ChallengeManager.Instance;
        if (round == 0)
        {
            game.PlayUntil(() => hunts.currentBossHunt != null);
            GuildHudStack.CloseAll();
            if (player == "spoiled") game.WinHunt();
            else game.PassHuntTime(hours: 36);
        }
        GuildScreen.Spawn(GuildManager.Instance.activeGuild, "battle");
        if (round % 2 == 0) GuildScreen.GetSubScreen<ChallengeScreen>()?.OnFightButton();
    }

    static bool BeatFoe()
    {
        Foe?.Hit(0, HitType.KillingBlow);
        return Foe is null or { IsDead: true } or { IsInitializing: true };
    }

    static DescribedPlayer Describe(string player) => player switch
    {
        "newcomer" => A.Player(tutorialsDone: false),
        "learner" => A.Player(gold: 1e7, credits: 500, level: 12, items: [("Generic Weapon 1", 30)], skillPoints: 30, tutorialsDone: false),
        "outmatched" => A.Player(gold: 1e4, bounty: 14, missionsAhead: true).With(() => Rules.monsterIndexSinglePlayer = 18),
        "hunter" => A.Player(gold: 1e6, level: 22, items: [("Generic Weapon 1", 20), ("Generic Armor 1", 20)]),
        "contender" or "winner" or "medallist" => ArenaSetup.Contender(cups: 25),
        "member" or "slayer" or "spoiled" => A.Player(credits: 3000, level: 240, stage: 2).With(() => GuildManager.Instance.unlocked = false),
        "veteran" => A.RichPlayer().With(Monkey.LearnAllAbilities),
        _ => A.Player(gold: 1e12, credits: 3000, level: 60, stage: 4, items: [("Generic Weapon 1", 60), ("Generic Armor 1", 60)])
            .With(Monkey.LearnAllAbilities).With(LearnAllNodes),
    };

    static void LearnAllNodes()
    {
        foreach (var node in EvolutionSkillTreeManager.Instance.allSkills.Values) (node.unlocked, node.allocatedPoints) = (true, 1);
    }
}
