/*
 * Orders inventory entries and supplies the label and icon of the chosen order. Compare puts
 * unlocked items first, then hands upgradable objects to the comparison for sortMode; artefacts go
 * by tier and text in every mode. Ties in cost, element or rarity fall through to CompareByPower,
 * which ends with ItemId in descending order.
 */
namespace Vorniks;

/// <summary>The order of an item list. Items that the player owns come first in every mode.</summary>
public sealed class InventoryScrollViewSorter : IComparer<InventoryEntry>
{
    /// <summary>Saved games store these numbers.</summary>
    public enum SortMode { Power, Cost, Element, Rarity, Count }

    /// <summary>
    /// Indexed by the number of the SortMode, so the entries must keep the order of the enum and
    /// cover each mode before Count.
    /// </summary>
    static readonly (string Key, string Icon)[] Looks =
        [("POWER", "icon_critChance"), ("COST", "icon_pocketMoney"), ("ELEMENT", "icon_setBonus"), ("RARITY", "icon_gem")];

    /// <summary>An invalid number, such as a damaged save may contain, sorts by power.</summary>
    public SortMode sortMode { get; set => field = value is >= 0 and < SortMode.Count ? value : SortMode.Power; }

    public string GetSorterLabel() => Locale.GetString("SORTED_BY", Locale.GetString(Looks[(int)sortMode].Key)).ToUpperInvariant();

    public Sprite? GetSprite() => Graphics.GetSkillSprite(Looks[(int)sortMode].Icon);

    /// <summary>
    /// Calling CompareTo on b puts true before false. A null entry or item, or an artefact paired
    /// with an upgradable object, throws.
    /// </summary>
    public int Compare(InventoryEntry? x, InventoryEntry? y) => (x?.Item, y?.Item) switch
    {
        (UpgradableObject a, UpgradableObject b) => Then(b.IsUnlocked.CompareTo(a.IsUnlocked), sortMode switch
        {
            SortMode.Cost => CompareByCost(a, b),
            SortMode.Element => CompareByElement(a, b),
            SortMode.Rarity => CompareByRarity(a, b),
            _ => CompareByPower(a, b),
        }),
        (Artefact a, Artefact b) => Then(b.IsUnlocked.CompareTo(a.IsUnlocked), Then(b.tier.CompareTo(a.tier), CompareByText(a, b))),
        _ => throw new ArgumentException("Different types in comparer."),
    };

    /// <summary>Items of unlocked tiers come first. Gems don't count, because they can be moved to another item.</summary>
    public static int CompareByPower(UpgradableObject a, UpgradableObject b) => Then(
        a.tier == b.tier ? 0 : b.IsTierUnlocked().CompareTo(a.IsTierUnlocked()),
        Then(b.GetCurrentPowerValueNoGems().CompareTo(a.GetCurrentPowerValueNoGems()), string.CompareOrdinal(b.ItemId, a.ItemId)));

    /// <summary>
    /// A negative cost goes last instead of counting as the cheapest: 50, -1 and 20 sort as 20, 50,
    /// -1.
    /// </summary>
    static int CompareByCost(UpgradableObject a, UpgradableObject b) =>
        Then((a.upgradeCost < 0).CompareTo(b.upgradeCost < 0), Then(a.upgradeCost.CompareTo(b.upgradeCost), CompareByPower(a, b)));

    static int CompareByElement(UpgradableObject a, UpgradableObject b) => Then(a.itemElement - b.itemElement, CompareByRarity(a, b));

    static int CompareByRarity(UpgradableObject a, UpgradableObject b) =>
        Then(b.tier.CompareTo(a.tier), Then(b.isLegendary.CompareTo(a.isLegendary), CompareByPower(a, b)));

    /// <summary>
    /// Compares the translated texts, so the order within a tier depends on the language.
    /// </summary>
    static int CompareByText(Artefact a, Artefact b) => Then(
        string.Compare(Locale.GetString(a.shortDescription), Locale.GetString(b.shortDescription), StringComparison.OrdinalIgnoreCase),
        string.CompareOrdinal(a.ItemId, b.ItemId));

    /// <summary>
    /// Both arguments are computed before the call, so a tie-break runs even when order already
    /// decides.
    /// </summary>
    static int Then(int order, int tieBreak) => order != 0 ? order : tieBreak;
}
