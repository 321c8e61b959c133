namespace Vorniks;

// The design tables from which chests are filled.
partial class BonusManager
{
    const string TableFolder = "GameDesign/Inventory/";
    static readonly int[] Slots = [1, 2, 3];

    /// <summary>One for each slot of each kind of chest, by name: "free_item_2".</summary>
    public readonly Dictionary<string, DropItem> chestItemChances = [];

    /// <summary>What the player's first chests hold, by their number from 1.</summary>
    Dictionary<int, FixedDrop[]> hardcodedBountyChests = [], hardcodedArenaChests = [];

    /// <summary>The weights of the offerings' tiers, by the highest tier of the player's items.</summary>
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

    /// <param name="Value">The id of an item, or the type of a gem in words.</param>
    sealed record FixedDrop(BonusType Type, string Value);
}
