/*
 * Controls the item details window. SetTargetObject fills in what depends on the choice of item,
 * and Show, which must come after it, decides whether a level-up is offered, draws the figures and
 * plays the opening clip. From then on OnFrame compares the item's figures with those last shown
 * and redraws them on a difference, so LevelUp does not update the labels itself. Newly unlocked
 * perks arrive separately, as notifications.
 */
namespace Vorniks;

/// <summary>Shows everything about one weapon, armour or minion, and lets the player level it up.</summary>
public sealed partial class ObjectDetails : Component
{
    public UpgradableObject? targetObject;

    bool offersLevelUp;

    public bool IsAnimating => window.IsAnimating || animator.IsPlaying;

    public void SetTargetObject(UpgradableObject obj)
    {
        targetObject = obj;
        window.Title.Key = obj.itemName;
        itemDescription.Label.Key = obj.itemDescription;
        stars.Count = obj.tier;
        ShowRarity(obj);
        for (var i = 0; i < MostPerks; i++) perkDetails[i].SetTargetObject(obj, i);
        // The figures compared in OnFrame do not include the blessing, so the row asks for a
        // redraw through this callback.
        blessingPanel.Populate(obj, () => ShowFigures(obj));
        blessingPanel.SetBlocked(!obj.IsUnlocked);

        var isLocked = !obj.IsTierUnlocked();
        // A locked tier takes precedence over challenge mode: its message and highlight colour are
        // used even when both apply.
        notice.Active = Hunts.challengeModeOn || isLocked || obj.IsMaxTier();
        notice.Colour = isLocked ? Theme.Highlight : Theme.Caption.Colour;
        if (isLocked) notice.Compose(() => Inventory.TierLockedMessage(obj));
        else notice.Bind(Hunts.challengeModeOn ? "ITEMS_AT_MAX_LEVEL" : "NO_MAX_LEVEL", obj.tier);
    }

    /// <param name="showUpgradeButton">False only shows the item, as in a shop.</param>
    public void Show(bool showUpgradeButton)
    {
        if (targetObject == null) return;
        Scene.SetCoinsVisible(false, false);

        // Must be set before ShowFigures, because ShowPrice reads it to choose between the upgrade
        // button and the top-level message.
        offersLevelUp = showUpgradeButton && !Hunts.challengeModeOn;
        closeButton.Active = !offersLevelUp;
        ShowDescription(false);
        (unlockButton.Active, legendaryButton.Active) = (Cheats.Instance.unlockArtefactButton, Cheats.Instance.blessingAndLegendary);
        purse.Value = Inventory.totalGold;
        ShowFigures(targetObject);
        window.Show();
        animator.Play(ShowClip);
    }

    /// <summary>Closes the window.</summary>
    public void OnTap()
    {
        window.Hide();
        Sound.PlayInterfaceTapSound();
        Scene.perkDescription.Hide();

        // Players who came here without the pointing hand have learned about perks, too.
        if (perkDetails[0].Perk != null) Lesson.CompleteIfPending(Lesson.Perks);
    }

    /// <summary>
    /// Zero means that there is no first perk to point at, either because no item is set or because
    /// it has no perks.
    /// </summary>
    public Vector2 GetFirstPerkPosition() => perkDetails[0].Perk == null ? Vector2.Zero : perkDetails[0].IconPosition;

    public void OnUpgradeButton()
    {
        if (targetObject is not { } item) return;
        // The functions hold the local item, so the purchase stays with the item it was begun for
        // even if targetObject changes meanwhile.
        new GoldPurchase("LEVELUP", "equipmentUpgrade", () => GoldForNextLevel(item), () => LevelUp(item), VisitStore).Begin();
    }

    protected override void OnCreated()
    {
        InventoryScreen.Instance.objectDetailsWindow = this;
        Observe("perkUnlocked", PerkUnlockedHandler);
    }

    protected override void OnFrame(float seconds)
    {
        if (targetObject == null) return;
        purse.Value = Inventory.totalGold;
        // Records compare by value, so a redraw needs a change in one of the six figures. A change
        // of anything else must call ShowFigures itself.
        if (Figures.Of(targetObject) != shownFigures) ShowFigures(targetObject);

        // While the perk tooltip is in front, the window itself does not react to the back key.
        if (Input.BackPressed && Scene.perkDescription.Object.Active && Input.TakeBack()) OnTap();
    }

    /// <summary>
    /// Null means that no level can be bought; 0 means that a duplicate makes it free. With an
    /// upgrade cost of 500, an item with two duplicates gives 0 and one without gives 500.
    /// </summary>
    static double? GoldForNextLevel(UpgradableObject item) =>
        !item.IsUnlocked || !item.IsUpgradable() ? null : item.duplicates > 0 ? 0 : item.upgradeCost;

    void LevelUp(UpgradableObject item)
    {
        item.Upgrade(silent: false);
        Analytics.SendItemUpgradedEvent(item);
        ShowDescription(false);
        showcase.Cheer();
        levelLabel.Pop(1.4f);
        valueLabel.Pop();
    }

    void VisitStore()
    {
        OnTap();
        InventoryScreen.Instance.ShowCredits("objectDetails");
    }

    void ShowPerk(int perkIndex) => perkDetails[perkIndex].PlayShowAnimation();

    void PerkUnlockedHandler(Notification note)
    {
        // Perks of other items are announced too, so the sender must be the item on show.
        if (!window.Active || note.sender != targetObject) return;
        if (note.data?.GetValueOrDefault("perkProperties") is not PerkInstance perk) return;
        if (Array.Find(perkDetails, row => row.Perk == perk) is not { } unlocked) return;
        // OnFrame may not have redrawn the row yet, and the check mark must be active for the clip
        // to show it.
        unlocked.RefreshItem();
        unlocked.PlayLevelUpAnimation();
        Sound.PlayPerkUnlockedSound();
    }

    void OnItemTap() => ShowDescription(!itemDescription.Active);

    void ShowDescription(bool shown)
    {
        (itemDescription.Active, facts.Opacity) = (shown, shown ? 0 : 1);
        itemDescription.PopIn();
    }

    void OnUnlockButton()
    {
        // Works as a toggle: an unlocked item is reset, a locked one is collected. Without a
        // target, the else branch does nothing.
        if (targetObject is { IsUnlocked: true })
        {
            targetObject.ResetObjectStatus();
            NotificationCenter.PostNotification("objectUnlocked", targetObject);
        }
        else targetObject?.Collect();
    }

    void OnLegendaryButton()
    {
        if (targetObject == null) return;
        targetObject.isLegendary = !targetObject.isLegendary;
        // Being legendary is not among the compared figures, so the picture and the note are
        // refreshed here.
        ShowRarity(targetObject);
    }

    void ShowRarity(UpgradableObject item)
    {
        showcase.Show(item);
        legendaryNote.Active = item.isLegendary;
        // The cast runs even while the note is hidden, so each item passed in must be a
        // PoweredItem.
        TellLegendaryGain(legendaryNote, (PoweredItem)item);
    }
}
