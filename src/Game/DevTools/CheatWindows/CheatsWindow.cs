/*
 * Binds argument-free button handlers to fixed amounts and lists the buttons in one column of
 * sections. Handlers either change a manager's value themselves or pass a signed step to a helper
 * in the base class. The window registers itself when it opens, and Instance relies on that; Show
 * then refreshes the readouts.
 */
namespace Vorniks;

/// <summary>The short cheat window: fewer actions than <see cref="CheatsWindow_v2"/>, in fixed steps.</summary>
public sealed class CheatsWindow : CheatsBase
{
    /// <summary>
    /// Throws if no window of this type is registered, so it can only be used once OnOpened has
    /// run.
    /// </summary>
    public static CheatsWindow Instance => Registered<CheatsWindow>();

    public void OnDropGold() => Inventory.totalGold += 5000;
    public void OnDropGoldBig() => Inventory.totalGold *= 5e8;
    public void OnDropCredits() => Inventory.totalCredits += 200;
    public void OnDropPowerGems() => ChangeGems(GemType.Power, 10);
    public void OnDropSpecialGems() => ChangeGems(GemType.Special, 10);
    public void OnAssignSkillPoints() => AssignSkillPoints(100);
    public void OnDropBountyChest() => AddChest(ref Inventory.bountyChestNumber);
    public void OnBountyLevelIncrease() => ChangeLevel(1);
    public void OnBountyLevelDecrease() => ChangeLevel(-1);
    public void OnVipPointsDecrease() => ChangeVipPoints(-100);
    /// <summary>
    /// The rank stops at both ends here: at LastArenaRank another press changes nothing, and -1
    /// means that no rank is forced.
    /// </summary>
    public void OnArenaRankIncrease() => SetArenaEndRank(Math.Min(LastArenaRank, Flags.arenaEndRank + 1));
    public void OnArenaRankDecrease() => SetArenaEndRank(Math.Max(-1, Flags.arenaEndRank - 1));
    /// <summary>
    /// The date is set, not shifted: it becomes 30 seconds from now whatever it was before.
    /// </summary>
    public void OnDailyAdsAdvanceTimer1Min() => DailyAds.bonusActivateDate = Clock.Now.AddSeconds(30);

    protected override void OnOpened()
    {
        // Registration comes before the base method fills the list of saved games, so Instance
        // already works during that step.
        Shared.Set(this);
        base.OnOpened();
    }

    [Template("Hud/CheatsWindow")]
    static Widget Layout(CheatsWindow screen) => screen.Frame("Cheats, in short", screen.Lines());

    /// <summary>
    /// The level line hands over a signed step, and its sign picks the handler: -1 calls
    /// OnBountyLevelDecrease, so level 30 becomes 29. The size of the step is ignored, so steps
    /// other than -1 and 1 would still move one level.
    /// </summary>
    Widget[] Lines() =>
    [
        Heading("Riches"),
        Actions(("Gold", OnDropGold), ("Much gold", OnDropGoldBig), ("Credits", OnDropCredits), ("Energy", OnDropEnergy),
            ("Power gems", OnDropPowerGems), ("Special gems", OnDropSpecialGems), ("1 skill point", OnDropSkillPoint),
            ("100 skill points", OnDropSkillPoints), ("Assign 100 each", OnAssignSkillPoints)),
        VipLine(OnVipPointsDecrease),
        Heading("Items and chests"),
        Actions(("Everything", OnUnlockInventory), ("Plain gear", OnUnlockItems), ("Exclusive gear", OnUnlockExclusiveItems),
            ("Artefacts", OnUnlockArtefacts), ("Bounty chest", OnDropBountyChest), ("Gold chest", OnDropGoldChest),
            ("Silver chest", OnDropSilverChest), ("Legendary chest", OnDropLegendaryChest), ("Mystery chest", OnDropMysteryChest)),
        Heading("Progress and timers"),
        LevelLine(step => (step > 0 ? (Action)OnBountyLevelIncrease : OnBountyLevelDecrease)(), -1, 1),
        FugitiveLine(),
        Actions(("New specials", OnResetStoreOffer), ("Reset offers", OnResetOffers), ("Recharge abilities", OnRechargeAbilities),
            ("Videos: next day", OnDailyAdsNextDay), ("Videos: end bonus", OnDailyAdsResetTimer),
            ("Videos: 1 h on", OnDailyAdsAdvanceTimer), ("Videos: in 30 s", OnDailyAdsAdvanceTimer1Min)),
        Flag("Fast alien", () => Flags.fastAlien, OnFastAlienToggle),
        Flag("Nuke kills", () => Flags.nukeKills, OnNukeKillsToggle),
        .. ArenaLines(OnArenaRankDecrease, OnArenaRankIncrease),
        .. HuntLines(),
        .. SaveLines(),
    ];

    /// <summary>
    /// Opens only creates and activates the window; Show is still needed to hide the save list and
    /// fill in the readouts.
    /// </summary>
    [Sample("Cheats: the short window")]
    static void Short() => A.Player(level: 30).Opens<CheatsWindow>().Show();
}
