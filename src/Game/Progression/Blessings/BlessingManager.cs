namespace Vorniks;

/// <summary>Holds all blessings, draws them at random, and knows their prices.</summary>
public sealed class BlessingManager
{
    /// <summary>All blessings, in the order of the table.</summary>
    public readonly List<BlessingData> blessings = [];

    /// <summary>The blessing that a god has offered and the player has not answered yet. It is paid for, so it is saved.</summary>
    public BlessingOffer? openOffer;

    // Prices in shards by item tier, used if there is no live value.
    readonly Dictionary<BlessingData.Type, List<double>> costs = BlessingData.Rarities.ToDictionary(god => god, _ => new List<double>());

    public static bool IsGodUnlocked(BlessingData.Type god, UpgradableObject item) => god switch
    {
        BlessingData.Type.Uncommon => Game.IsFeatureUnlocked("blessings"),
        BlessingData.Type.Epic => Game.IsFeatureUnlocked("epicItems"),
        BlessingData.Type.Legendary => item.isLegendary && Game.IsFeatureUnlocked("epicItems"),
        _ => false,
    };

    /// <param name="tier">The item's tier. Tiers beyond the table cost as much as the table's last one.</param>
    public static double GetBlessingShardPrice(BlessingData.Type type, int tier, bool isReroll)
    {
        if (!Inventory.blessings.costs.TryGetValue(type, out var prices))
        {
            Log.Warning("[BlessingManager] Unhandled type of blessing: " + type);
            return double.MaxValue;
        }
        var fallback = prices[Math.Clamp(tier, 1, prices.Count) - 1];
        var price = Remote.GetBlessingParameter($"tier{tier}_price_{type.ToString().ToLowerInvariant()}", fallback);
        if (!isReroll) return price;
        var discount = Modifiers.NodeValue("Reduced Reroll cost") + Inventory.GetCurrentValueForArtefact("reroll_cost");
        return price - price * Math.Min(discount, 100) / 100;
    }

    public void LoadBlessings()
    {
        blessings.AddRange(CSVReadAction.FromResource("GameDesign/blessings").data.Select(BlessingData.FromCSV).OfType<BlessingData>());
        foreach (var row in CSVReadAction.FromResource("GameDesign/blessing_cost").data)
        {
            costs[BlessingData.Type.Uncommon].Add(row.DoubleValue("reroll_common"));
            costs[BlessingData.Type.Epic].Add(row.DoubleValue("reroll_epic"));
            costs[BlessingData.Type.Legendary].Add(row.DoubleValue("reroll_legendary"));
        }
    }

    public BlessingData? GetById(string id, bool isGlobal)
    {
        var found = blessings.Find(data => data.id == id && data.permanent == isGlobal);
        if (found == null) Log.Warning("[BlessingManager] Cannot find blessing with id: " + id);
        return found;
    }

    /// <summary>The blessings that this god can give at the player's stage.</summary>
    public List<BlessingData> GetCandidates(BlessingData.Type type) => blessings.FindAll(data => data.Supports(type) && data.IsUnlocked());

    /// <summary>Draws a blessing at random, by weight. Null if there is nothing left to draw.</summary>
    public BlessingData? Roll(BlessingData.Type type, ICollection<BlessingData>? toExclude)
    {
        if (blessings.Count == 0)
        {
            Log.Warning("[BlessingManager] No blessings loaded.");
            return null;
        }
        var candidates = GetCandidates(type).FindAll(data => toExclude?.Contains(data) != true);
        double draw = Chance.Rules.Range(0f, (float)candidates.Sum(data => data.weights[type]));
        foreach (var data in candidates)
        {
            // The random number can be as high as the sum of all weights. Then the last candidate wins.
            if (draw < data.weights[type] || data == candidates[^1]) return data;
            draw -= data.weights[type];
        }
        Log.Warning("[BlessingManager] Weighted random draw failed. Shouldn't happen.");
        return null;
    }

    public List<BlessingData> GetUnlockedForStage(int stage) => blessings.FindAll(data => data.unlockStage == stage);

    /// <summary>The blessings that an evolution from one stage to another has unlocked.</summary>
    public List<BlessingData> GetUnlockedOnMultipleEvolve(int startStage, int endStage) =>
        blessings.FindAll(data => startStage < data.unlockStage && data.unlockStage <= endStage);
}
