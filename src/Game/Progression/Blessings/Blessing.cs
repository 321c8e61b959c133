namespace Vorniks;

/// <summary>A bonus on an item that raises one skill. Compare blessings by reference: two items may have equal ones.</summary>
public sealed class Blessing(BlessingData data, BlessingData.Type type)
{
    public readonly BlessingData data = data;
    public readonly BlessingData.Type type = type;

    public string id => data.id;

    /// <summary>
    /// The amount that the blessing adds to its skill. If the skill is a factor, this is the fraction by which the factor is raised.
    /// </summary>
    public double Value => data.values[type];

    public Sprite? SkillIcon => Graphics.GetSkillSprite(data.skill.iconFileName, bigSprite: true);

    /// <summary>The value as the player sees it: in percent if the skill is a factor.</summary>
    public double Figure => data.skill.isSkillMultiplying ? Value * 100 : Value;

    /// <summary>True if the short description contains the figure. For some blessings, only the long one does.</summary>
    public bool NamesFigure => GetShortDescription().Any(char.IsAsciiDigit);

    string ShownValue => CommonUtils.FormatNumber(Figure, roundSmallNumbers: false);

    /// <summary>Finds a blessing by the values in a saved game. Null if the game has no such blessing.</summary>
    public static Blessing? Find(string id, BlessingData.Type type, bool global) =>
        BlessingData.Rarities.Contains(type) && Inventory.blessings.GetById(id, global) is { } data
            ? new(data, type)
            : null;

    public static string GetRarityString(BlessingData.Type type)
    {
        return type switch
        {
            BlessingData.Type.Legendary => Coloured("#FF9256FF", "BLESSING_LEGENDARY"),
            BlessingData.Type.Epic => Coloured("#E067FFFF", "BLESSING_EPIC"),
            BlessingData.Type.Uncommon => Coloured("#3198FFFF", "BLESSING_UNCOMMON"),
            _ => "Error! Contact Dev!",
        };

        static string Coloured(string colour, string key) => $"<color={colour}>{Locale.GetString(key).ToUpperInvariant()}</color>";
    }

    /// <summary>The god's face, with a globe beside it for a global blessing.</summary>
    public static Sprite? GetSprite(BlessingData.Type god, bool isGlobal) => Graphics.GetBlessingSprite(
        BlessingData.Rarities.Contains(god)
            ? $"blessing_{god.ToString().ToLowerInvariant()}_thumb{(isGlobal ? "_global" : "")}"
            : "blessing_none_thumb");

    public void Register() => data.skill.AddSkillAsBlessing(this);

    public void Unregister() => data.skill.RemoveSkillAsBlessing(this);

    /// <param name="item">An item to treat as if it were worn; null for the gear that the player wears now.</param>
    public bool AppliesToCurrentSetup(UpgradableObject? item)
    {
        if (data.permanent) return true;
        if (item != null && id == "setBonus") return item.blessing == this && item.IsObjectCurrent();
        foreach (var slot in InventoryManager.EquipmentTypes)
            if ((slot == item?.type ? item : Inventory.GetCurrentObjectOfType(slot))?.blessing == this) return true;
        return false;
    }

    public string GetShortDescription() => Locale.GetString(data.skill.perkName, ShownValue).Replace('\n', ' ');

    public string GetEffectDescription() => Locale.GetString(data.skill.perkDescription, ShownValue).Replace("\\n", " ");
}
