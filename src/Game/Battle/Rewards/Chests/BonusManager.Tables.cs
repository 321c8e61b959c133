namespace Vorniks;

// Loads the design tables that define the content of chests.
partial class BonusManager
{
    const string TableFolder = "GameDesign/Inventory/";
    static readonly int[] Slots = [1, 2, 3];

    /// <summary>The drop table of each slot of each kind of chest, by names like "free_item_2".</summary>
    public readonly Dictionary<string, DropItem> chestItemChances = [];

    /// <summary>The fixed content of the player's first chests, by the chest's number, which starts at 1.</summary>
    Dictionary<int, FixedDrop[]> hardcodedBountyChests = [], hardcodedArenaChests = [];

    /// <summary>The weight of each tier of offerings, by the highest tier that the player has ever unlocked.</summary>
    readonly Dictionary<int, Dictionary<int, double>> offeringTierChances = [];

    Dictionary<int, double> OfferingTiers => offeringTierChances[Inventory.GetMaxUnlockedTierEver()];

    public void LoadChestData()
    {
        chestItemChances.Clear();
        foreach (var row in CSVLoader.LoadMultiple(TableFolder + "chestItemChances"))
        {
            var table = chestItemChances[row.StringValue("rewardItemName")] = new DropItem();
            foreach (var column in row.GetKeys())
            {
                var type = BonusTypeFromBonusString(column);
                if (type != BonusType.Invalid && row.DoubleValue(column) != 0) table.AddChance(type, row.DoubleValue(column));
            }
        }
        LoadHardcodedChests();
    }

    public void LoadHardcodedChests() =>
        (hardcodedBountyChests, hardcodedArenaChests) = (FixedChests("chests"), FixedChests("arenaChests"));

    public void LoadOfferingTierData()
    {
        const string Unlocked = "tier_unlocked";
        foreach (var row in CSVLoader.LoadMultiple(TableFolder + "offeringTierChances"))
            offeringTierChances[row.IntValue(Unlocked)] =
                row.GetKeys().Where(column => column != Unlocked).ToDictionary(column => column.IntValue(), row.DoubleValue);
    }

    Dictionary<int, FixedDrop[]> FixedChests(string table)
    {
        Dictionary<int, FixedDrop[]> chests = [];
        foreach (var row in CSVLoader.LoadMultiple(TableFolder + table))
            chests[row.IntValue("chestIndex")] =
                [.. Slots.Select(slot => new FixedDrop(BonusTypeFromBonusString(row[$"drop{slot}Type"]), row[$"drop{slot}Value"] ?? ""))];
        return chests;
    }

    /// <param name="Value">The id of an item, or the name of a gem's type.</param>
    sealed record FixedDrop(BonusType Type, string Value);
}
