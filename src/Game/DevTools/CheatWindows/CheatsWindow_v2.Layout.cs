/*
 * Builds the full cheat window as sections of captioned buttons, readouts and switches. Layout
 * joins the sections in the order in which they are listed, and each button calls a handler in the
 * other half of the class or in the base class. Readouts take functions rather than finished text,
 * so their values can be read again on a refresh. Some of the readout labels are also kept in
 * fields as the lines are built.
 */
namespace Vorniks;

partial class CheatsWindow_v2
{
    /// <summary>
    /// These are null until Layout has run, because the line methods assign them while they build
    /// the readouts.
    /// </summary>
    public Label evolutionLabel = null!, x2MultiplierLevelLabel = null!, bossHuntCupsLabel = null!, minimizeText = null!;
    public Label evolutionSkillTreePoints = null!, evolutionSkillTreeMutagen = null!, evolutionRedPills = null!;

    [Template("Hud/CheatsWindow_v2")]
    static Widget Layout(CheatsWindow_v2 screen) => screen.Frame("Cheats",
    [
        .. screen.RichesLines(), .. screen.ProgressLines(), .. screen.ItemLines(), .. screen.TimerLines(),
        .. screen.ArenaLines(screen.OnArenaRankDecrease, screen.OnArenaRankIncrease), .. screen.HuntLines(), screen.CupsLine(),
        .. screen.FlagLines(), .. screen.SaveLines(),
    ]);

    /// <summary>
    /// Modes numbers its captions by position, so their order must match the handler. For gold,
    /// "-5K" is at index 3 and gives 2 - 3 = -1, which takes away 5000; "/250M" at index 5 gives
    /// -3. The offering lines are made once for the tiers that exist at that moment. Handlers count
    /// tiers from 0 and captions from 1, so index 0 is shown as tier 1.
    /// </summary>
    Widget[] RichesLines() =>
    [
        Heading("Riches"),
        Modes("Gold", OnDeltaGold, "+5K", "x100M", "x500M", "-5K", "/50M", "/250M"),
        Modes("Credits", OnDeltaCredits, "+50", "+500", "+5K", "-50", "-500", "-5K"),
        Steps(Caption("Power gems"), OnDeltaPowerGems, -1, 1, 10, 100),
        Steps(Caption("Special gems"), OnDeltaSpecialGems, -1, 1, 10, 100),
        Steps(Caption("Points in each skill"), OnAssignSkillPoints, 1, 10, 100),
        Actions(("Energy", OnDropEnergy), ("Shards", OnDropShards), ("1 skill point", OnDropSkillPoint),
            ("100 skill points", OnDropSkillPoints), ("9,999 taps", () => OnSetTaps(9_999)),
            ("9,999,999 taps", () => OnSetTaps(9_999_999))),
        VipLine(OnVipPointsDecrease),
        .. Enumerable.Range(0, Inventory.totalCatalysts.Count).Select(tier => Line(
            Readout(() => $"Offerings of tier {tier + 1}: {Inventory.totalCatalysts[tier]}"),
            ("-", () => OnOfferingDecrease(tier)), ("+", () => OnOfferingIncrease(tier)))),
    ];

    /// <summary>
    /// Each assignment inside a Steps call stores the label and passes it on as the caption of the
    /// same line. The numbers after the handler are the amounts that its buttons send, so a handler
    /// must accept negative ones where -1 is listed.
    /// </summary>
    Widget[] ProgressLines() =>
    [
        Heading("Progress"),
        Steps(evolutionLabel = Readout(() => $"Evolution {Game.evolutionStage}"), OnEvolutionDelta, -1, 1, 10),
        LevelLine(OnBountyLevelDelta, -10, -1, 1, 10),
        Steps(x2MultiplierLevelLabel = Readout(() => $"x2 Mult: {Inventory.doublePowerCount}"), OnMultiplierLevelDelta, -1, 1, 10),
        FugitiveLine(),
        Steps(evolutionSkillTreePoints = Readout(() => $"Skill Points: {Inventory.evolutionPoints}"), OnSkillPointDelta, -1, 1, 10),
        Steps(evolutionSkillTreeMutagen = Readout(() => $"Mutagen Points: {Inventory.evolutionMutagenPoints}"),
            OnSkilMutagenDelta, -1, 1, 10),
        Steps(evolutionRedPills = Readout(() => $"Red Pills: {Inventory.evolutionRedPills}"), OnSkillRedPillDelta, -1, 1, 10),
        Actions(("Whole trees", OnUnlockAllSkills), ("Bare trees", OnResetAllSkills), ("Recharge abilities", OnRechargeAbilities),
            ("No tutorials", OnDisableTutorials), ("Tutorials done", OnCompleteTutorials)),
    ];

    /// <summary>
    /// "Guild chests" calls this window's OnDropBountyChest, which adds a chest to each guild tier.
    /// The short window's method of the same name raises bountyChestNumber instead.
    /// </summary>
    Widget[] ItemLines() =>
    [
        Heading("Items and chests"),
        Actions(("Everything", OnUnlockInventory), ("Plain gear", OnUnlockItems), ("Exclusive gear", OnUnlockExclusiveItems),
            ("Artefacts", OnUnlockArtefacts), ("All legendary", OnSetAllLegendary), ("None legendary", OnResetLegendary),
            ("No blessings", OnResetAllBlessings), ("A portrait", UnlockRandomAvatar), ("Guild chests", OnDropBountyChest),
            ("Gold chest", OnDropGoldChest), ("Silver chest", OnDropSilverChest), ("Legendary chest", OnDropLegendaryChest),
            ("Mystery chest", OnDropMysteryChest)),
    ];

    /// <summary>
    /// The minimize offset only goes down: two presses from 0 give -1 hour, which moves the time at
    /// which the player left further back.
    /// </summary>
    Widget[] TimerLines() =>
    [
        Heading("Store and timers"),
        Actions(("New specials", OnResetStoreOffer), ("Reset offers", OnResetOffers), ("Reset bundles", OnResetBundles),
            ("Free chest now", OnFreeChestReset), ("Gold x2: 4 h on", OnGoldBoost2XRemoveTime),
            ("Gold x4: 4 h on", OnGoldBoost4XRemoveTime), ("Videos: next day", OnDailyAdsNextDay),
            ("Videos: end bonus", OnDailyAdsResetTimer), ("Videos: 1 h on", OnDailyAdsAdvanceTimer),
            ("Videos: change now", OnDailyAdsResetRefreshTimer), ("Daily bonus now", OnReturnPushReset)),
        Line(minimizeText = Readout(() => $"Minimize offset {Flags.minimizeDateOffset}h"), ("-0.5", OnMinimizeOffset)),
    ];

    /// <summary>
    /// The hunt is looked up each time the readout runs, so the text follows a hunt that starts or
    /// ends later. While it says "N/A", the buttons do nothing.
    /// </summary>
    Row CupsLine() => Steps(
        bossHuntCupsLabel = Readout(() => Hunts.currentBossHunt is { } hunt ? $"Current BH Cups: {hunt.currentCups}" : "N/A"),
        OnBossHuntCupsDelta, -10, 10, 100);

    /// <summary>
    /// Each switch needs a way to read its state and a way to set it. The chatty minion has no
    /// flag, so its state is worked out from the longest pause: below 40 counts as on. The usual 80
    /// therefore reads as off, and a message duration of 5 gives a pause of 6, which reads as on. A
    /// duration of 39 or more would read as off even after switching on.
    /// </summary>
    Widget[] FlagLines() =>
    [
        Heading("Switches"),
        Flag("Fast alien", () => Flags.fastAlien, OnFastAlienToggle),
        Flag("Nuke kills", () => Flags.nukeKills, OnNukeKillsToggle),
        Flag("Buttons for blessings", () => Flags.blessingAndLegendary, OnBlessingsCheatToggle),
        Flag("Chatty minion", () => Game.minionMessageIntervalMax < UsualMinionPauseMin, OnChattyMinion),
        Flag("Buttons that give items", () => Flags.unlockArtefactButton, on => Flags.unlockArtefactButton = on),
        Flag("All features open", () => Flags.unlockAllFeatures, on => Flags.unlockAllFeatures = on),
        Flag("Three monsters a bounty", () => Flags.fewMonsters, on => Flags.fewMonsters = on),
        Flag("Automatic shots", () => Flags.autoAttack, on => Flags.autoAttack = on),
        Flag("Fugitives without a wait", () => Flags.fugitiveAlwaysUnlocked, on => Flags.fugitiveAlwaysUnlocked = on),
        Flag("Test event, after a reload", () => Flags.testEventActive, on => Flags.testEventActive = on),
    ];

    /// <summary>Adds six buttons, which call the action with 1, 2, 3, -1, -2 and -3. The action decides what each number means.</summary>
    Grid Modes(string caption, Action<int> change, params string[] keys) =>
        Actions([.. keys.Select((key, i) => ($"{caption} {key}", (Action)(() => change(i < 3 ? i + 1 : 2 - i))))]);

    [Sample("Cheats: the full window")]
    static void Full() => A.Player(level: 30).Opens<CheatsWindow_v2>().Show();

    /// <summary>
    /// The full window has to be opened first, because Instance throws until a window has
    /// registered itself.
    /// </summary>
    [Sample("Cheats: saved games")]
    static void Saves()
    {
        Full();
        Instance.OnLoadSpecialSavegame();
    }
}
