namespace Vorniks;

/// <summary>The order of an item list. It sorts nothing yet.</summary>
public sealed class InventoryScrollViewSorter
{
    /// <summary>The numbers stand in saved games.</summary>
    public enum SortMode { Power, Cost, Element, Rarity, Count }
}
