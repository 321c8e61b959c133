/*
 * Fills the artefact window and carries out level-ups. SetArtefact chooses the artefact, Show
 * decides whether a level-up is offered, and both call UpdateLevel, which derives level, price and
 * visibility from the current state. OnUpgradeButton pays with energy if there is enough, and
 * otherwise offers to cover the gap with credits. Both ways end in LevelUp, which refreshes the
 * window.
 */
namespace Vorniks;

/// <summary>Shows everything about one artefact, and lets the player level it up for energy.</summary>
public sealed partial class ArtefactDetails : Component
{
    Artefact? artefact;
    /// <summary>
    /// Kept from the last Show, because UpdateLevel also runs after upgrades and has to know which
    /// price to display.
    /// </summary>
    bool offersLevelUp;

    /// <summary>An artefact that has not been found yet is shown as it would be at level 1.</summary>
    public void SetArtefact(Artefact obj)
    {
        artefact = obj;
        (window.Title.Key, descriptionLabel.Key) = (obj.itemName, obj.longDescription);
        stars.Count = obj.tier;
        fillBar.Colour = Theme.TierColour(obj.tier);
        showcase.Show(obj);
        artefactCondition.Active = obj.ItemId == "kb_artefact";
        artefactCondition.Text = "*" + Locale.GetString("KB_ARTEFACT_CONDITION");
        UpdateLevel(obj);
    }

    /// <param name="showUpgradeButton">False only shows the artefact, as in a shop.</param>
    public void Show(bool showUpgradeButton)
    {
        if (artefact == null) return;
        Scene.SetCoinsVisible(false, false);
        Lesson.CompleteIfPending(Lesson.Artefacts);

        offersLevelUp = showUpgradeButton;
        (closeButton.Active, unlockButton.Active) = (!showUpgradeButton, Cheats.Instance.unlockArtefactButton);
        // SetArtefact has already called this, but with the previous value of offersLevelUp.
        UpdateLevel(artefact);
        window.Show();
    }

    /// <summary>Closes the window.</summary>
    public void OnTap()
    {
        window.Hide();
        Sound.PlayInterfaceTapSound();
    }

    /// <summary>
    /// Does nothing for an artefact that is missing, locked or at its top level.
    /// </summary>
    public void OnUpgradeButton()
    {
        if (artefact is not { IsUnlocked: true, IsAtMaxLevel: false } item) return;
        if (item.IsUpgradePossible()) LevelUp(item, ownEnergy: item.UpgradeEnergyCost);
        else Scene.getEnergyForCredits.Show(MissingEnergy(item), ConfirmationWindow.OnYes(() => UpgradeWithCredits(item)));
    }

    protected override void OnCreated() => InventoryScreen.Instance.artefactDetailsWindow = this;

    /// <summary>
    /// With a cost of 100 and 60 energy, 40 is missing; with 130 energy the result is 0, not -30.
    /// </summary>
    static double MissingEnergy(Artefact item) => Math.Max(0, item.UpgradeEnergyCost - Inventory.TotalEnergy);

    void UpgradeWithCredits(Artefact item)
    {
        new CreditPurchase(Price, Grant, VisitStore).Buy();

        // Computed anew at each call, so it follows the current energy and level. Null stands for
        // an artefact that can't rise further.
        double? Price() => item.IsAtMaxLevel ? null : Game.GetCreditsEquivalentForEnergyAmount(MissingEnergy(item));

        void Grant(double credits)
        {
            // Read before the total is raised. With a cost of 100 and 60 energy this gives 60;
            // afterwards nothing would be missing, and it would give 100.
            var ownEnergy = item.UpgradeEnergyCost - MissingEnergy(item);

            // Sets the total instead of adding what is missing: the sum could be rounded to slightly less than the price.
            if (MissingEnergy(item) > 0) Inventory.TotalEnergy = item.UpgradeEnergyCost;
            if (credits > 0)
                Analytics.SendCreditsSpendEvent((long)credits, "upgradeWithCredits", "artefactUpgrade", "inventory", 1, 0);
            LevelUp(item, ownEnergy);
        }
    }

    /// <summary>
    /// ownEnergy is only the part the player had, without what credits bought, and goes to
    /// analytics alone. The upgraded event is sent after Upgrade, so that it describes the artefact
    /// in its new state.
    /// </summary>
    void LevelUp(Artefact item, double ownEnergy)
    {
        Analytics.SendEnergySpendEvent((int)ownEnergy, item.ItemId);
        item.Upgrade();
        UpdateLevel(item);
        Analytics.SendArtefactUpgradedEvent(item);
        showcase.Cheer();
        levelLabel.Pop(1.4f);
        effectLabel.Pop(1.08f);
    }

    void VisitStore()
    {
        OnTap();
        InventoryScreen.Instance.ShowCredits("artefactWindow");
    }

    void UpdateLevel(Artefact item)
    {
        // A locked artefact at level 0 counts as level 1 here, so its price is that of the step
        // from level 1.
        var level = Math.Max(1, item.currentLevel);
        var (rises, cost) = (level < item.maxLevel, item.UpgradeEnergyCostAt(level));
        fillBar.Value = (float)level / item.maxLevel;
        levelLabel.Bind("LEVEL_SHORT", $"{level}/{item.maxLevel}");
        effectLabel.Text = CommonUtils.GetDescriptionForArtefact(item, shortDesc: false, level);
        (levelUpParent.Active, maxLevelMessage.Active) = (rises && offersLevelUp, !rises);
        ShowOutlook(item, rises);

        purse.Value = Inventory.TotalEnergy;
        nextLevelPrice.Active = rises && !offersLevelUp;
        // Both tags get the price, though at most one of them is visible.
        foreach (var price in (PriceTag[])[upgradeButton.Price!, nextLevelPrice])
            (price.Value, price.Affordable) = (cost, cost <= Inventory.TotalEnergy);
    }

    void ShowOutlook(Artefact item, bool rises)
    {
        var isSurprise = item.ItemId == "minus_plus_dmg_artefact";
        (upgradeEffectLabel.Active, maxEffectLabel.Active) = (rises, rises && !isSurprise);
        var next = Locale.GetString("NEXT_LEVEL", CommonUtils.FormatArtefactValue(item, item.incrementValue));
        var top = Locale.GetString("MAX_LEVEL_EFFECT", CommonUtils.FormatArtefactValue(item, item.ValueAt(item.maxLevel)));
        upgradeEffectLabel.Text = isSurprise ? Locale.GetString("NEXT_LEVEL_SURPISE") : InUnit(next);
        maxEffectLabel.Text = Locale.GetString("IN_BRACKETS", InUnit(top));

        // " %" is removed before "%", so that "5 %" becomes "5" without a trailing space.
        string InUnit(string text) => item.IsArtefactEffectInPercent() ? text : text.Replace(" %", "").Replace("%", "");
    }

    /// <summary>
    /// Works as a switch: an unlocked artefact is reset, a locked one is collected. Show reveals
    /// the button only if the cheat setting is on.
    /// </summary>
    void OnUnlockButton()
    {
        if (artefact == null) return;
        if (artefact.IsUnlocked)
        {
            artefact.ResetObjectStatus();
            NotificationCenter.PostNotification("objectUnlocked", artefact);
        }
        else artefact.Collect();
        UpdateLevel(artefact);
    }
}
