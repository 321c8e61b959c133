namespace Vorniks;

/// <summary>
/// The drop table of one chest slot. Rolls are counted in cycles, and in each cycle, a kind of reward drops as often as its chance says: at
/// 10 %, once in 10 rolls. After that, it does not drop again until the next cycle. If it is still missing when the cycle is about to end,
/// the last rolls are forced to give it.
/// </summary>
public sealed class DropItem
{
    const int Drops = 0, Rolls = 1;

    /// <summary>In percent. If two kinds must drop in the same roll, the first of them does.</summary>
    public readonly OrderedDictionary<BonusType, double> dropChances = [];

    /// <summary>The number of drops and of rolls in each kind's current cycle. Saved games contain them.</summary>
    public readonly Dictionary<BonusType, int[]> dropHistory = [];

    public void AddChance(BonusType type, double chance) => (dropChances[type], dropHistory[type]) = (chance, [0, 0]);

    public static int GetRollsToReset(double chance) => (int)chance switch
    {
        0 when chance > 0 => (int)(100 / chance),
        var whole when whole % 10 == 0 => 10,
        var whole when whole % 25 == 0 => 8,
        var whole when whole % 5 == 0 => 20,
        _ => 100,
    };

    public static int GetDropsInACycle(double chance) => (int)Math.Round(GetRollsToReset(chance) * chance / 100);
    public static int GetRollsLeftToReset(double chance, int rollsSoFar) => GetRollsToReset(chance) - rollsSoFar;
    public static int GetLeftToDrop(double chance, int dropsSoFar) => GetDropsInACycle(chance) - dropsSoFar;

    /// <summary>Returns <see cref="BonusType.Invalid"/> if the table has no chances.</summary>
    public BonusType GetNextDrop()
    {
        if (dropChances.Count == 0) return BonusType.Invalid;
        var drop = Choose();
        dropHistory[drop][Drops]++;
        foreach (var type in dropChances.Keys)
        {
            dropHistory[type][Rolls]++;
            if (RollsLeft(type) <= 0 && DropsLeft(type) <= 0) Array.Clear(dropHistory[type]);
        }
        return drop;
    }

    /// <summary>Makes a kind drop within this many rolls. Returns false, and changes nothing, if the table does not contain it.</summary>
    public bool GuaranteeBonus(BonusType type, int nbRolls)
    {
        if (!dropChances.TryGetValue(type, out var chance)) return false;
        foreach (var (other, cycle) in dropHistory)
            if (other != type) Array.Clear(cycle);

        var history = dropHistory[type];
        var drops = GetDropsInACycle(chance);
        var rolls = GetRollsToReset(chance);
        var endsInTime = nbRolls >= RollsLeft(type);
        if (endsInTime && DropsLeft(type) >= 1) return true;
        if (nbRolls >= rolls) Array.Clear(history);
        else if (endsInTime) history[Drops] = Math.Max(0, drops - 1);
        else (history[Drops], history[Rolls]) = (Chance.Rules.Range(0, drops), rolls - nbRolls);
        return true;
    }

    BonusType Choose()
    {
        OrderedDictionary<BonusType, double> candidates = [];
        foreach (var (type, chance) in dropChances)
        {
            if (DropsLeft(type) < 1) continue;
            if (DropsLeft(type) >= RollsLeft(type)) return type;
            candidates[type] = chance;
        }
        if (candidates.Count == 0) Log.Info("DropItem:GetNextDrop - no more items to drop according to history");
        return CommonUtils.GetObjectFromChancesInDictionary(candidates.Count > 0 ? candidates : dropChances);
    }

    int DropsLeft(BonusType type) => GetLeftToDrop(dropChances[type], dropHistory[type][Drops]);
    int RollsLeft(BonusType type) => GetRollsLeftToReset(dropChances[type], dropHistory[type][Rolls]);
}
