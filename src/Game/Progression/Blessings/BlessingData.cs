namespace Vorniks;

/// <summary>One row of the blessings table: a skill that a god can raise, and by how much.</summary>
public sealed class BlessingData
{
    /// <summary>The rarity, which also stands for the god who gives the blessing. Saved games store these numbers.</summary>
    public enum Type { Legendary, Epic, Uncommon, Invalid }

    /// <summary>The rarities in the order of the table's numbered columns.</summary>
    public static readonly IReadOnlyList<Type> Rarities = [Type.Uncommon, Type.Epic, Type.Legendary];

    public readonly Dictionary<Type, double> values = [], weights = [];

    /// <summary>The skill's id. A skill may have two blessings: a permanent one, and one that counts only while its item is worn.</summary>
    public required string id;

    public required Skill skill;

    /// <summary>True if the blessing counts even while its item is not worn.</summary>
    public bool permanent;

    /// <summary>The evolution stage from which the blessing can be drawn.</summary>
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
