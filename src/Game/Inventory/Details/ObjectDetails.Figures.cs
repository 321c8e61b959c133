using static Vorniks.CurrentMode;

namespace Vorniks;

// Everything that can change while the window is open. The texts are updated only if a figure has changed.
partial class ObjectDetails
{
    Figures shownFigures;

    void ShowFigures(UpgradableObject item)
    {
        var figures = shownFigures = Figures.Of(item);
        levelLabel.Bind(Hunts.challengeModeOn ? "MAX_LEVEL" : "LEVEL_SHORT", figures.Level);
        valueLabel.Text = PowerText(item, Short(figures.Value));
        withoutSkillPoints.Active = !Skill.ArePointsInForce && Inventory.PointsFor(item.type) > 0;
        upgradeValueLabel.Active = figures.NextValue > 0;
        upgradeValueLabel.Bind("ITEM_NEXT_LEVEL_GAIN", Short(figures.NextValue - figures.Value));
        fillBar.Value = PerkTrack.GetFillBarAmount(item);
        foreach (var row in perkDetails) row.RefreshItem();

        ShowPrice(item, figures);
        UpdateElement(item);
        UpdateSetBonus(item);
    }

    void ShowPrice(UpgradableObject item, Figures figures)
    {
        (levelUpParent.Active, maxLevelMessage.Active) = (offersLevelUp && item.IsUpgradable(), offersLevelUp && !item.IsUpgradable());
        upgradeButton.Price!.Affordable = figures.IsAffordable;
        if (figures.IsFree) upgradeCostLabel.Text = Locale.GetString("FREE").ToUpperInvariant();
        else upgradeButton.Price.Value = figures.Cost;
    }

    void UpdateElement(UpgradableObject item)
    {
        var (first, second) = (item.itemElement, item.secondaryElement);
        secondElement.Active = second != ElementType.None;
        var firstGains = Gains(item, first);
        var secondGains = secondElement.Active && !firstGains && Gains(item, second);
        var note = secondElement.Active ? Percent(1)
            : firstGains ? Locale.GetString(Hunts.challengeModeOn ? "CHALLENGE_BONUS_ACTIVE" : "ELEMENT_BONUS_ACTIVE")
            : null;
        Describe(firstElement, first, note, ColourOf(firstGains));
        if (secondElement.Active) Describe(secondElement, second, Percent(item.SecondaryElementRatio), ColourOf(secondGains));
        valueLabel.Colour = ColourOf(firstGains || secondGains);
    }

    /// <summary>Green if the element gets a bonus against the current boss, red if a rule of the arena or a hunt gives it one.</summary>
    static Colour ColourOf(bool gains) => !gains ? Colour.White
        : Hunts.challengeModeOn || IsInArena ? CommonUtils.ColorRed
        : Theme.Good;

    /// <summary>True if this element of the item gets a bonus in the current fight. Hunts look only at an item's first element.</summary>
    static bool Gains(UpgradableObject item, ElementType element)
    {
        if (Hunts.challengeModeOn) return element == item.itemElement && Hunts.IsElementChallengeRuleActive(element, item.type);
        return Game.currentGameMode switch
        {
            GameMode.SinglePlayer => element != ElementType.Common && element == Game.currentLevel?.boss?.monsterElement,
            GameMode.Tournament => Arena.isElementRuleActive(element),
            _ => false,
        };
    }

    void UpdateSetBonus(UpgradableObject item)
    {
        setBonus.Active = item.tier >= 4;
        var bonus = item.GetSetBonus();
        setBonus.Label.Text = Locale.GetString(
            "NAMED_VALUE", Locale.GetString("ITEM_SET_BONUS"), bonus < .01 ? Locale.GetString("OFF") : Percent(bonus));
        setBonus.Label.Colour = bonus < .01 ? Theme.Muted : Theme.Good;
    }

    /// <summary>Returns a string such as "12.3K damage" or "12.3K life".</summary>
    public static string PowerText(UpgradableObject item, string amount) =>
        Locale.GetString(item is Armor ? "LIFE_AMOUNT" : "DAMAGE_AMOUNT", amount);

    /// <summary>Says what an item gains by being legendary. Blessings are not mentioned before the player can get them.</summary>
    public static void TellLegendaryGain(Label line, PoweredItem item) => line.Bind(
        Game.IsFeatureUnlocked("blessings") ? "LEGENDARY_GAIN" : "LEGENDARY_GAIN_EARLY", Percent(item.LegendaryFactor - 1));

    /// <summary>An element's name. "Common" becomes "Element: Common": alone it would read as a rarity in some languages.</summary>
    public static string ElementCaption(ElementType element)
    {
        var name = InventoryManager.ElementStringFromElementTypeLocalized(element);
        return element == ElementType.Common ? Locale.GetString("ELEMENT_NAMED", name) : name;
    }

    static void Describe(Chip chip, ElementType element, string? note, Colour colour)
    {
        var name = ElementCaption(element).ToUpperInvariant();
        chip.Icon.Sprite = Graphics.GetElementSprite(element);
        (chip.Label.Text, chip.Label.Colour) = (note == null ? name : Locale.GetString("WITH_NOTE", name, note), colour);
    }

    static string Short(double number) => CommonUtils.FormatNumber(number, roundSmallNumbers: true);

    // Rounded first: 0.35, stored as a float, would otherwise be shown as 34.
    internal static string Percent(double share) => Locale.PercentText($"{(long)Math.Round(share * 100, 4)}");

    readonly record struct Figures(int Level, double Value, double NextValue, double Cost, bool IsFree, bool IsAffordable)
    {
        public static Figures Of(UpgradableObject item) => new(
            item.currentLevel, item.GetCurrentPowerValue(), item.GetCurrentUpgradeValue(), item.upgradeCost,
            item.duplicates > 0, item.IsUpgradePossible());
    }
}
