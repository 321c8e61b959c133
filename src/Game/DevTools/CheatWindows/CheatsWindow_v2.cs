/*
 * Carries out the actions of the full cheat window, mostly with a step or mode number that the
 * button supplies. Simple values are changed in place, while gear, skill trees and offerings go
 * through private helpers that work on whole collections or check an index. Changes to gear, trees
 * and the multiplier end with ForgetItemValues, so that call must stay after the last write.
 * Evolution and level changes also restart the current level.
 */
namespace Vorniks;

/// <summary>The cheat window with every action.</summary>
public sealed partial class CheatsWindow_v2 : CheatsBase
{
    /// <summary>
    /// Switching the chatty minion off writes these values back. The layout also compares against
    /// the smaller one to tell whether the switch is on.
    /// </summary>
    const int UsualMinionPauseMin = 40, UsualMinionPauseMax = 80;

    public static CheatsWindow_v2 Instance => Registered<CheatsWindow_v2>();

    /// <summary>
    /// Modes 1 and -1 share an arm, since 5000 * mode carries the sign. The larger modes scale, so
    /// they leave 0 gold at 0. Dividing undoes only half of the matching multiplication: 1000 gold
    /// becomes 1e11 in mode 2, and mode -2 then makes it 2000. Unknown modes keep the total.
    /// </summary>
    public void OnDeltaGold(int mode) => Inventory.totalGold = mode switch
    {
        1 or -1 => Inventory.totalGold + 5000 * mode,
        2 => Inventory.totalGold * 1e8,
        3 => Inventory.totalGold * 5e8,
        -2 => Inventory.totalGold / 5e7,
        -3 => Inventory.totalGold / 2.5e8,
        _ => Inventory.totalGold,
    };

    /// <summary>
    /// Sign and size are worked out apart: mode -2 gives -1 * 500. Mode 0 and sizes above 3 add
    /// nothing.
    /// </summary>
    public void OnDeltaCredits(int mode) =>
        Inventory.totalCredits += Math.Sign(mode) * (Math.Abs(mode) switch { 1 => 50, 2 => 500, 3 => 5000, _ => 0 });

    public void OnDeltaPowerGems(int delta) => ChangeGems(GemType.Power, delta);
    public void OnDeltaSpecialGems(int delta) => ChangeGems(GemType.Special, delta);
    public void OnDropShards() => Inventory.TotalShards += 1000;
    public void OnAssignSkillPoints(int delta) => AssignSkillPoints(delta);
    public void OnVipPointsDecrease() => ChangeVipPoints(-10_000);
    public void OnOfferingIncrease(int tier) => ChangeOfferings(tier, 1);
    public void OnOfferingDecrease(int tier) => ChangeOfferings(tier, -1);
    public void OnSetTaps(long taps) => Game.NbTaps = taps;

    public void OnEvolutionDelta(int delta)
    {
        // This must come before the stage is changed, because the test looks for a player who is
        // still in stage 1 and about to leave it.
        if (delta > 0 && Game.evolutionStage == 1) Game.CarryRecordOutOfFirstStage(Game.DisplayLevel);
        // Stage 1 with a delta of -1 stays at 1, but the level still restarts and the stage is
        // still sent.
        Game.evolutionStage = Math.Max(1, Game.evolutionStage + delta);
        ResetCurrentLevel();
        Achievements.SendMaxStage(Game.evolutionStage);
    }

    public void OnBountyLevelDelta(int delta) => ChangeLevel(delta);

    public void OnMultiplierLevelDelta(int delta)
    {
        Inventory.doublePowerCount += delta;
        Inventory.ForgetItemValues();
    }

    public void OnSetAllLegendary() => ChangeAllGear(item => item.isLegendary = true);
    public void OnResetLegendary() => ChangeAllGear(item => item.isLegendary = false);
    public void OnResetAllBlessings() => ChangeAllGear(item => item.SetBlessing(null, false));

    public void UnlockRandomAvatar()
    {
        var category = (ProfileAvatar.Category)Chance.Rules.Range(1, 4);
        var locked = Graphics.avatars.GetAvatarsForCategory(category, true);
        // Pick needs at least one portrait to choose from, so an empty category ends here with
        // nothing given. Another press draws a category again.
        if (locked.Count == 0)
        {
            Log.Warning("[Cheats] No unlocked avatar for category : " + category);
            return;
        }
        var portrait = new BonusObject { bonusType = BonusType.ProfilePortrait, inventoryItemId = Chance.Rules.Pick(locked).id };
        Bonuses.Collect(portrait, onlyIfLocked: false, cleanupObject: true);
    }

    public void OnSkillPointDelta(int delta) => Inventory.evolutionPoints += delta;
    public void OnSkilMutagenDelta(int delta) => Inventory.evolutionMutagenPoints += delta;
    public void OnSkillRedPillDelta(int delta) => Inventory.evolutionRedPills += delta;
    public void OnUnlockAllSkills() => SetAllNodes(owned: true);
    public void OnResetAllSkills() => SetAllNodes(owned: false);

    public void OnDropBountyChest()
    {
        // Each tier gets one chest, so an array of four tiers gains four chests.
        for (var i = 0; i < Inventory.guildChestNumberPerTier.Length; i++) Inventory.guildChestNumberPerTier[i] += 1;
        InventoryScreen.Instance.updateTabNotificationsPending = true;
    }

    public void OnResetBundles()
    {
        foreach (var bundle in Bundles.bundles)
        {
            bundle.isExpired = false;
            bundle.nbPurchases = 0;
            bundle.activationDate = default;
        }
    }

    public void OnFreeChestReset() => Bonuses.freeChestDate = Clock.Now;
    public void OnDailyAdsResetRefreshTimer() => DailyAds.bonusChangeDate = Clock.Now;
    public void OnGoldBoost2XRemoveTime() => Inventory.goldBoostExpiryDate = Earlier(Inventory.goldBoostExpiryDate, hours: 4);
    public void OnGoldBoost4XRemoveTime() => Inventory.goldBoost4ExpiryDate = Earlier(Inventory.goldBoost4ExpiryDate, hours: 4);
    /// <summary>
    /// Date cuts off the time of day before the 24 hours are taken away: Tuesday 18:00 becomes
    /// Monday 00:00. A date that is not set stays so.
    /// </summary>
    public void OnReturnPushReset() => Game.dailyBonusesNextDate = Earlier(Game.dailyBonusesNextDate.Date, hours: 24);
    public void OnMinimizeOffset() => Flags.minimizeDateOffset -= .5;

    /// <summary>
    /// The rank wraps round here: after LastArenaRank comes -1, which forces no rank, and one step
    /// below -1 is LastArenaRank again.
    /// </summary>
    public void OnArenaRankIncrease() => SetArenaEndRank(Flags.arenaEndRank >= LastArenaRank ? -1 : Flags.arenaEndRank + 1);
    public void OnArenaRankDecrease() => SetArenaEndRank(Flags.arenaEndRank <= -1 ? LastArenaRank : Flags.arenaEndRank - 1);

    public void OnBossHuntCupsDelta(int delta)
    {
        // Cups stop at 0, so 5 cups with a delta of -10 become 0.
        if (Hunts.currentBossHunt is { } hunt) hunt.currentCups = Math.Max(0, hunt.currentCups + delta);
    }

    public void OnBlessingsCheatToggle(bool active) => Flags.blessingAndLegendary = active;

    public void OnDisableTutorials()
    {
        // The flags are set before the cancel, so the running tutorial is stopped with tutorials
        // already disabled.
        Flags.skipTutorial = Flags.skipIntro = Flags.disableTutorials = true;
        Tutorials.CancelCurrentTutorial();
    }

    public void OnCompleteTutorials() => Tutorials.CompleteAllTutorials();

    public void OnChattyMinion(bool active)
    {
        // Both limits get the same value, so the pause no longer varies and is one longer than a
        // message lasts.
        Game.minionMessageIntervalMin = active ? Game.minionMessageDuration + 1 : UsualMinionPauseMin;
        Game.minionMessageIntervalMax = active ? Game.minionMessageDuration + 1 : UsualMinionPauseMax;
    }

    protected override void OnOpened()
    {
        Shared.Set(this);
        base.OnOpened();
    }

    static void ChangeOfferings(int index, int delta)
    {
        // A tier outside the list is ignored instead of throwing.
        if (index >= 0 && index < Inventory.totalCatalysts.Count) Inventory.totalCatalysts[index] += delta;
    }

    /// <summary>
    /// Covers the whole array, including locked and exclusive items, and forgets the item values
    /// once, after the last change.
    /// </summary>
    static void ChangeAllGear(Action<UpgradableObject> change)
    {
        foreach (var item in Inventory.allUpgradableObjectsArray) change(item);
        Inventory.ForgetItemValues();
    }

    static void SetAllNodes(bool owned)
    {
        // An owned node gets all its levels: one with 3 levels holds 3 points. Requirements are
        // not checked, and no evolution points are spent or given back.
        foreach (var node in Trees.allSkills.Values)
            (node.unlocked, node.allocatedPoints) = (owned, owned ? node.levels : 0);
        Inventory.ForgetItemValues();
    }
}
