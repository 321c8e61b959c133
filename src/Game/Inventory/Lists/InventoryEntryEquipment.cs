using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>The row of a weapon, armour or minion. A tap equips the item; the button opens the details, where levels are bought.</summary>
public sealed partial class InventoryEntryEquipment : InventoryEntry
{
    double lastPowerValue, lastSpecialValue;
    int lastLevel;
    bool refreshAll, wasLegendary;
    Watched<(double Power, double Cost, bool Affordable, bool Worn, bool TierOpen, bool InHunt, Colour Element, Blessing?)> shown;

    public UpgradableObject targetObject => (UpgradableObject)Item;

    /// <summary>The icon of a perk. Tapping it explains the perk.</summary>
    public Pressable GetPerkIcon(int perk) => perkIcons[perk].Button;

    public void OnTap()
    {
        if (!Item.IsObjectCurrent()) EquipCurrentObject();
        else if (Item is Weapon) Game.hero.GraphicalObject?.ShootTestFire();
        else if (Item is Robot) Game.pet.GraphicalObject?.PlayAnimation("attack_animation");
    }

    public void OnUpgradeButton()
    {
        var details = Scene.objectDetailsWindow;
        details.SetTargetObject(targetObject);
        details.Show(showUpgradeButton: true);
        Sound.PlayInterfaceTapSound();
    }

    protected override void OnCreated() => Observe("gemsChanged", GemsChangedHandler);

    protected override void OnDisabled()
    {
        // Changes that happen while the list is hidden are not celebrated when it is shown again.
        (lastLevel, refreshAll) = (int.MaxValue, true);
        if (isUnlockedItem) powerIncreaseLabel.Active = false;
    }

    protected override void Refresh()
    {
        var item = targetObject;
        if (item.isLegendary != wasLegendary)
        {
            SetGameObject(item);
            return;
        }
        RefreshGems();

        // The details window covers the row, so what the player buys there is shown and celebrated when it closes.
        if (InventoryScreen.Instance.IsDetailsWindowOpen && !refreshAll) return;
        var state = (item.GetCurrentPowerValue(), item.upgradeCost, item.IsUpgradePossible(), item.IsObjectCurrent(), item.IsTierUnlocked(),
            Hunts.challengeModeOn, ElementColour(), item.blessing);
        if (shown.Changes(state) || refreshAll) RefreshAll();
        if (!InventoryScreen.Instance.IsDetailsWindowOpen) ReleaseSkillPoints();
    }

    void RefreshAll()
    {
        var item = targetObject;
        var power = item.GetCurrentPowerValue();
        if (item.currentLevel > lastLevel) Celebrate(power - lastPowerValue);
        else if (tierLockedParent.Active && item.IsTierEarned() && !refreshAll) CelebrateOpening();
        refreshAll = false;
        lastLevel = item.currentLevel;
        lastPowerValue = power;
        lastSpecialValue = item.GetSpecialGemIncrease();

        row.Selected = cell.Ticked = wornMarker.Active = item.IsObjectCurrent();
        numberLabel.Text = CommonUtils.FormatNumber(power, roundSmallNumbers: true);
        numberLabel.Colour = typeLabel.Colour = ElementColour();
        levelParent.Active = item.IsTierUnlocked();
        tierLockedParent.Active = !levelParent.Active;
        levelLabel.Bind("LEVEL_SHORT", item.currentLevel);
        levelBar.Value = (float)item.currentLevel / item.maxLevel;
        blessingBadge.Active = item.blessing != null;
        // The badge takes the place of the word "damage" or "life".
        typeLabel.Active = levelParent.Active && !blessingBadge.Active;
        blessingBadge.Show(item.blessing);
        ShowPerks(item);
        ShowButton(item);
    }

    void ShowPerks(UpgradableObject item)
    {
        for (var i = 0; i < perkIcons.Length; i++)
        {
            var (button, icon) = perkIcons[i];
            button.Active = i < item.GetNumberOfUnlockedPerks();
            if (button.Active) icon.Sprite = Graphics.GetSkillSprite(item.perks[i].skill.iconFileName);
        }
    }

    void ShowButton(UpgradableObject item)
    {
        challengeInfoParent.Active = Hunts.challengeModeOn;
        levelupInfoParent.Active = !challengeInfoParent.Active;

        var (isPossible, rises) = (item.IsUpgradePossible(), item.upgradeCost >= 0);
        ShowNextLevel(rises ? item.upgradeCost : null, isPossible);
        gainLabel.Active = rises;
        gainLabel.Text = ObjectDetails.PowerText(item, Signed(item.GetCurrentUpgradeValue() - lastPowerValue, isExact: false));
        gainLabel.Colour = isPossible ? Theme.Good : Theme.Muted;
    }

    /// <summary>
    /// Green if the item's element gets a bonus against the current boss, red if a rule of the arena or a hunt gives it one.
    /// </summary>
    Colour ElementColour()
    {
        // Checked first, because there is no current level between two fights of a hunt.
        if (Hunts.challengeModeOn) return Marked(Hunts.IsElementChallengeRuleActive(Item.itemElement, Item.type), CommonUtils.ColorRed);
        if (Game.currentLevel?.boss is not { } boss) return Colour.White;
        return IsBounty
            ? Marked(Item.IsElementSynergic(boss.monsterElement), CommonUtils.ColorGreen)
            : Marked(IsInArena && Arena.isElementRuleActive(Item.itemElement), CommonUtils.ColorRed);

        static Colour Marked(bool isFavoured, Colour colour) => isFavoured ? colour : Colour.White;
    }

    void ReleaseSkillPoints()
    {
        if (targetObject.skillPointsToCollect < 1) return;
        var reward = Bonuses.ConstructSkillPointsBonusObject(targetObject.skillPointsToCollect);
        targetObject.skillPointsToCollect = 0;

        // The points are granted at once and only their picture flies, so that no save contains the level without its points.
        Bonuses.Collect(reward, onlyIfLocked: false, cleanupObject: false);
        Bonuses.SpawnBonus(reward, Object.Position, launchCollect: true, putInCoinRoot: false);
    }

    void EquipCurrentObject()
    {
        if (!Item.IsUnlocked) return;
        Sound.PlayInterfaceTapSound();
        if (!targetObject.IsTierUnlocked())
        {
            var message = Inventory.TierLockedMessage(targetObject);
            Scene.confirmationWindow.ShowWithTitle(Locale.GetString("TIER_LOCKED"), message, infoOnly: true);
            return;
        }
        targetObject.Equip();
        Refresh();
        row.Pop(1.03f);
        cell.Pop();
        wornMarker.PopIn();
        sparks.Burst(10);
    }

    void CelebrateOpening()
    {
        cell.PopIn();
        levelParent.PopIn();
        sparks.Burst(30);
    }

    void Celebrate(double gain)
    {
        cell.Pop();
        levelLabel.Pop(1.5f);
        sparks.Burst(16);
        ShowDifference(Signed(gain, isExact: false), gain > 0);
    }

    void ShowDifference(string text, bool isGain)
    {
        var label = powerIncreaseLabel;
        label.CancelTweens();
        (label.Text, label.Colour) = (text, isGain ? Theme.Good : Theme.Bad);
        (label.Active, label.Opacity) = (true, 1);
        label.PopIn();
        label.FadeTo(0, .3f).After(.7f).Then(label, static faded => faded.Active = false);
        numberLabel.Pop(1.3f);
    }

    /// <param name="isExact">True shows decimals, because a gem may add very little. False rounds like the number in the row.</param>
    static string Signed(double difference, bool isExact = true) =>
        (difference > 0 ? "+" : "") + CommonUtils.FormatNumber(difference, roundSmallNumbers: !isExact);
}
