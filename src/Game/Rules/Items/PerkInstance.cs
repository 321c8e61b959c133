namespace Vorniks;

/// <summary>What one item adds to one skill, from a level of the item on.</summary>
public sealed class PerkInstance
{
    public required Skill skill;
    public int unlockLevel;

    /// <summary>For a multiplying skill a fraction: 0.15 is 15 %.</summary>
    public double skillValue;

    /// <summary>Its column in the item's row, from 0. Columns may be empty, so this need not be its place among the item's perks.</summary>
    public int perkIndex;

    /// <summary>Whether it counts while the item is not worn. A gift is handed over once, and kept.</summary>
    public bool IsGlobal => !skill.isSkillLocal || skill.ItemId.StartsWith("giftOf", StringComparison.Ordinal);

    bool HasTexts => !string.IsNullOrEmpty(skill.perkName);

    // Some languages part the number from its sign.
    string NameTemplate => HasTexts ? Locale.GetString(skill.perkName).Replace("{0} %", "{0}%") : "";

    double ShownValue => skill.isSkillMultiplying ? skillValue * 100 : skillValue;

    // The screens show a value that ends the name apart from it.
    bool IsValueAtEnd => NameTemplate.EndsWith("}%", StringComparison.Ordinal);

    /// <summary>"+15%", with the sign that the name gives it. Empty when the name shows no percent.</summary>
    public string PerkInstanceValueString()
    {
        var name = NameTemplate;
        var sign = name.Contains("+{0}%") ? "+" : name.Contains("-{0}%") ? "-" : name.Contains("{0}%") ? "" : null;
        // Rounded first, or 0.29 * 100 = 28.999999999999996 would read 28.
        return sign == null ? "" : $"{sign}{(long)Math.Round(ShownValue, 9)}%";
    }

    public string PerkInstanceName()
    {
        var value = IsValueAtEnd ? "" : PerkInstanceValueString();
        return WithLineBreaks(NameTemplate.Replace("+{0}%", value).Replace("-{0}%", value).Replace("{0}%", value));
    }

    public string PerkInstanceValueAtEndOfNameString() => IsValueAtEnd ? PerkInstanceValueString() : "";

    public string PerkInstanceDescription() => HasTexts
        ? WithLineBreaks(Locale.GetString(skill.perkDescription, CommonUtils.FormatNumber(ShownValue, false)))
        : "";

    static string WithLineBreaks(string text) => text.Replace("\\n", "\n");
}
