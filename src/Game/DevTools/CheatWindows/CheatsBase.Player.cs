/*
 * Holds the player-related actions that the cheat windows share: gold aside, they change stock,
 * unlocks, offers, timers and the level directly in the managers. Public methods are button
 * handlers, while the protected helpers take a signed amount, so that each window can choose its
 * own steps. A level change outside the arena ends in ResetCurrentLevel, which starts
 * single-player play afresh.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

// Cheats for the player's possessions and progress.
partial class CheatsBase
{
    public void OnDropEnergy() => Inventory.TotalEnergy += 1000;
    public void OnDropSkillPoint() => Inventory.skillPoints += 1;
    public void OnDropSkillPoints() => Inventory.skillPoints += 100;
    public void OnVipPointsIncrease() => ChangeVipPoints(100);

    /// <summary>
    /// Arriving at day 1, or pressing again on it, also clears the event date. Day 2 becomes 1 and
    /// resets; day 5 becomes 4 and keeps its date.
    /// </summary>
    public void OnFugitiveDayDecrease()
    {
        Fugitives.currentDay = Math.Max(1, Fugitives.currentDay - 1);
        if (Fugitives.currentDay == 1) OnResetFugitive();
    }

    public void OnFugitiveDayIncrease() => Fugitives.currentDay = Math.Min(FugitiveManager.Days, Fugitives.currentDay + 1);
    public void OnResetFugitive() => Fugitives.nextEventDate = default;

    /// <summary>
    /// The plain items come last, so the call ends with the first weapon, armor and robot selected,
    /// whatever was selected before.
    /// </summary>
    public void OnUnlockInventory()
    {
        OnUnlockExclusiveItems();
        OnUnlockArtefacts();
        OnUnlockItems();
    }

    public void OnUnlockItems()
    {
        Unlock(premium: false);
        Inventory.SetCurrentObject(Inventory.weapons[0]);
        Inventory.SetCurrentObject(Inventory.armors[0]);
        Inventory.SetCurrentObject(Inventory.robots[0]);
    }

    public void OnUnlockExclusiveItems() => Unlock(premium: true);

    public void OnUnlockArtefacts()
    {
        foreach (var artefact in Inventory.artefacts.Where(artefact => !artefact.IsUnlocked)) artefact.Collect();
    }

    public void OnDropGoldChest() => AddChest(ref Inventory.arenaGoldChestNumber);
    public void OnDropSilverChest() => AddChest(ref Inventory.arenaSilverChestNumber);
    public void OnDropLegendaryChest() => AddChest(ref Inventory.legendaryChestNumber);
    public void OnDropMysteryChest() => AddChest(ref Inventory.mysteryChestNumber);

    public void OnResetStoreOffer() => Store.dailySpecials.offerExpiryDate = DateTime.MinValue;

    public void OnResetOffers()
    {
        foreach (var offer in Store.specialOffers.Values)
        {
            offer.activationDate = default;
            offer.purchased = false;
            offer.promptShown = false;
        }
    }

    public void OnDailyAdsNextDay()
    {
        DailyAds.RefreshBonus();
        DailyAds.ActivateBonus();
    }

    public void OnDailyAdsResetTimer()
    {
        // Remove returns false if the current bonus has no entry, so the notification is posted
        // only when a timer has really gone.
        if (Bonuses.timedBonusExpiryDates.Remove(DailyAds.currentDailyBonus))
            NotificationCenter.PostNotification("timedBoostChanged");
    }

    public void OnDailyAdsAdvanceTimer()
    {
        var ends = Bonuses.timedBonusExpiryDates;
        // Earlier returns a new date, so it must be written back. An end at 15:00 becomes 14:00; a
        // missing entry is not created.
        if (ends.TryGetValue(DailyAds.currentDailyBonus, out var end)) ends[DailyAds.currentDailyBonus] = Earlier(end, hours: 1);
        DailyAds.bonusActivateDate = Earlier(DailyAds.bonusActivateDate, hours: 1);
    }

    public void OnRechargeAbilities()
    {
        foreach (var ability in Inventory.abilities.Where(ability => ability.IsUnlocked)) ability.BonusRecharge();
    }

    public void OnFastAlienToggle(bool active)
    {
        Flags.fastAlien = active;
        // This runs on switching off as well as on, so the countdown left over from the other
        // setting is dropped.
        Game.timeToNextBonusMonster = Game.bonusMonsterFrequency;
    }

    public void OnNukeKillsToggle(bool active) => Flags.nukeKills = active;

    protected static void ChangeVipPoints(int delta) => Vip.currentVipPoints = Math.Max(0, Vip.currentVipPoints + delta);

    /// <summary>
    /// If GetGem returns null, nothing is changed and no stack is created.
    /// </summary>
    protected static void ChangeGems(GemType type, int delta) => Inventory.GetGem(type, 1)?.stackSize += delta;

    protected static void AssignSkillPoints(int delta)
    {
        // Raises every skill by the same amount without spending Inventory.skillPoints.
        for (var i = 0; i < Inventory.skillPointsAssigned.Length; i++) Inventory.skillPointsAssigned[i] += delta;
        Inventory.ForgetItemValues();
    }

    /// <summary>
    /// The counter comes by reference, so the inventory's own field changes. A property could not
    /// be passed here.
    /// </summary>
    protected static void AddChest(ref ProtectedLong stock)
    {
        stock += 1;
        InventoryScreen.Instance.updateTabNotificationsPending = true;
    }

    /// <summary>Moves a date back by some hours, unless it is not set.</summary>
    protected static DateTime Earlier(DateTime date, int hours) => date == DateTime.MinValue ? date : date.AddHours(-hours);

    /// <summary>Changes the player's bounty level or, in the arena, the score.</summary>
    protected static void ChangeLevel(int delta)
    {
        if (IsInArena)
        {
            // In the arena the bounty level stays as it is and no level restarts. Without a
            // current tournament nothing happens.
            Arena.currentTournament?.currentScore += delta;
            return;
        }
        // Level 5 with a delta of -10 becomes 1. The level restarts even if the number stays the
        // same.
        Game.BountyLevel = Math.Max(1, Game.BountyLevel + delta);
        ResetCurrentLevel();
    }

    /// <summary>
    /// The remembered locations and the bounty in progress are dropped, and the old level is
    /// cleaned up, before PlaySinglePlayer starts play again.
    /// </summary>
    protected static void ResetCurrentLevel()
    {
        Game.currentSinglePlayerLocation = null;
        Game.currentTournamentLocation = null;
        Game.singlePlayerBountyInProgress = null;
        Game.currentLevel?.CleanupLevel();
        Game.UpdateMonsterIndexForCurrentGameType(0);
        Game.startGameTutorial = null;
        Game.PlaySinglePlayer();
    }

    /// <summary>
    /// The two values of premium split the array, so each call leaves the other group untouched and
    /// both together cover all of it.
    /// </summary>
    static void Unlock(bool premium)
    {
        foreach (var item in Inventory.allUpgradableObjectsArray.Where(item => item.premium == premium)) item.IsUnlocked = true;
    }
}
