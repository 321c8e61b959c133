namespace Vorniks;

/// <summary>One row of the blessings table: a skill that a god can raise, and by how much.</summary>
public sealed class BlessingData
{
    /// <summary>The rarity, which is also the god who gives it. The saved game holds these numbers.</summary>
    public enum Type { Legendary, Epic, Uncommon, Invalid }

    /// <summary>In the order in which the table numbers its columns.</summary>
    public static readonly IReadOnlyList<Type> Rarities = [Type.Uncommon, Type.Epic, Type.Legendary];

    public readonly Dictionary<Type, double> values = [], weights = [];

    /// <summary>That of its skill. One skill may have a permanent blessing and another one.</summary>
    public required string id;

    public required Skill skill;

    /// <summary>It counts whether its item is worn or not.</summary>
    public bool permanent;

    /// <summary>The evolution stage from which it can be drawn.</summary>
    public int unlockStage;

    public static BlessingData? FromCSV(CSVData row)
    {
        var id = row.StringValue("Blessing");
        if (!Inventory.allSkills.TryGetValue(id, out var skill))
        {
            Log.Warning("[BlessingData] Cannot find skill " + id);
            return null;
        }
        var data = new BlessingData
        {
            id = id, skill = skill, permanent = row.IntValue("while_equipped") == 0, unlockStage = row.IntValue("stage"),
        };
        foreach (var (index, rarity) in Rarities.Index())
        {
            data.values[rarity] = row.DoubleValue($"value_at_rarity_{index + 1}");
            data.weights[rarity] = row.DoubleValue($"weight_{index + 1}");
        }
        return data;
    }

    public static string GodName(Type type) => type switch
    {
        Type.Legendary => Locale.GetString("BLESSING_GOD_LEGENDARY_SHORT"),
        Type.Epic => Locale.GetString("BLESSING_GOD_EPIC_SHORT"),
        Type.Uncommon => Locale.GetString("BLESSING_GOD_UNCOMMON_SHORT"),
        _ => "UNKNOWN",
    };

    public bool Supports(Type type) => weights.GetValueOrDefault(type) > 0;

    public bool IsUnlocked() => Game.evolutionStage >= unlockStage;
}
