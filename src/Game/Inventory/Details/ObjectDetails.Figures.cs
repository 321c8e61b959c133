namespace Vorniks;

// What changes while the window is open. The texts are written anew only when a figure has moved.
partial class ObjectDetails
{
    Figures shownFigures;

    void ShowFigures(UpgradableObject item)
    {
        var figures = shownFigures = Figures.Of(item);
        levelLabel.Bind(InBossHunt ? "MAX_LEVEL" : "LEVEL_SHORT", figures.Level);
        valueLabel.Text = PowerText(item, Short(figures.Value));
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
        var game = GameManager.Instance;
        var boss = game.currentGameMode == GameMode.SinglePlayer ? game.currentLevel?.boss?.monsterElement : null;
        bool Suits(ElementType element) => element != ElementType.Common && element == boss;
        bool HuntNames(ElementType element) => ChallengeManager.Instance.IsElementChallengeRuleActive(element, item.type);

        Colour? firstColour, secondColour = null;
        secondElement.Active = second != ElementType.None;
        if (secondElement.Active)
        {
            Colour? ColourOf(ElementType element) => game.currentGameMode switch
            {
                GameMode.SinglePlayer when Suits(element) => Theme.Good,
                GameMode.Tournament when MultiplayerManager.Instance.isElementRuleActive(element) => Theme.Bad,
                GameMode.BossChallenge when element == first && HuntNames(element) => Theme.Bad,
                _ => null,
            };
            firstColour = ColourOf(first);
            if (firstColour == null) secondColour = ColourOf(second);
            Describe(firstElement, first, "100%", firstColour);
            Describe(secondElement, second, Percent(item.SecondaryElementRatio), secondColour);
        }
        else
        {
            (var noteKey, firstColour) = InBossHunt && HuntNames(first) ? ("CHALLENGE_BONUS_ACTIVE", Theme.Bad)
                : !InBossHunt && Suits(first) ? ("ELEMENT_BONUS_ACTIVE", Theme.Good)
                : default((string?, Colour?));
            Describe(firstElement, first, noteKey == null ? null : Locale.GetString(noteKey), firstColour);
        }
        valueLabel.Colour = firstColour ?? secondColour ?? Colour.White;
    }

    void UpdateSetBonus(UpgradableObject item)
    {
        setBonus.Active = item.tier >= 4;
        var bonus = item.GetSetBonus();
        setBonus.Label.Text = Locale.GetString(
            "NAMED_VALUE", Locale.GetString("ITEM_SET_BONUS"), bonus < .01 ? Locale.GetString("OFF") : Percent(bonus));
        setBonus.Label.Colour = bonus < .01 ? Theme.Muted : Theme.Good;
    }

    /// <summary>"12.3K damage" or "12.3K life".</summary>
    public static string PowerText(UpgradableObject item, string amount) =>
        Locale.GetString(item is Armor ? "LIFE_AMOUNT" : "DAMAGE_AMOUNT", amount);

    /// <summary>On its own, "Common" would read as a rarity.</summary>
    public static string ElementCaption(ElementType element)
    {
        var name = InventoryManager.ElementStringFromElementTypeLocalized(element);
        return element == ElementType.Common ? Locale.GetString("ELEMENT_NAMED", name) : name;
    }

    static void Describe(Chip chip, ElementType element, string? note, Colour? colour)
    {
        var name = ElementCaption(element).ToUpperInvariant();
        chip.Icon.Sprite = GraphicsManager.Instance.GetElementSprite(element);
        (chip.Label.Text, chip.Label.Colour) = (note == null ? name : $"{name} ({note})", colour ?? Colour.White);
    }

    static string Short(double number) => CommonUtils.FormatNumber(number, roundSmallNumbers: true);

    // Rounded first, or 0.35 kept as a float would read 34.
    static string Percent(double share) => $"{(long)Math.Round(share * 100, 4)}%";

    readonly record struct Figures(int Level, double Value, double NextValue, double Cost, bool IsFree, bool IsAffordable)
    {
        public static Figures Of(UpgradableObject item) => new(
            item.currentLevel, item.GetPowerWhenWorn(), item.GetCurrentUpgradeValue() * item.GemGainWhenWorn, item.upgradeCost,
            item.duplicates > 0, item.IsUpgradePossible());
    }
}
