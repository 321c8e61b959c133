using System.Text.RegularExpressions;

namespace Vorniks;

/// <summary>What one item adds to one skill, from a level of the item on.</summary>
public sealed partial class PerkInstance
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

    string NameTemplate => HasTexts ? Locale.GetString(skill.perkName) : "";

    double ShownValue => skill.isSkillMultiplying ? skillValue * 100 : skillValue;

    // The screens show a value that ends the name apart from it.
    bool IsValueAtEnd => NameTemplate.EndsWith('%');

    /// <summary>"+15%", with the sign that the name gives it. Empty when the name shows no percent.</summary>
    public string PerkInstanceValueString() => ValuePlace().Match(NameTemplate).Value.Replace("{0}", ShownValue < 1
        ? CommonUtils.FormatNumber(ShownValue, false)
        // Rounded first, or 0.29 * 100 = 28.999999999999996 would read 28.
        : $"{(long)Math.Round(ShownValue, 9)}");

    public string PerkInstanceName() =>
        WithLineBreaks(ValuePlace().Replace(NameTemplate, IsValueAtEnd ? "" : PerkInstanceValueString()));

    public string PerkInstanceValueAtEndOfNameString() => IsValueAtEnd ? PerkInstanceValueString() : "";

    public string PerkInstanceDescription() => HasTexts
        ? WithLineBreaks(Locale.GetString(skill.perkDescription, CommonUtils.FormatNumber(ShownValue, false)))
        : "";

    static string WithLineBreaks(string text) => text.Replace("\\n", "\n");

    // Some languages part the number from its sign.
    [GeneratedRegex(@"[-+]?\{0\} ?%")]
    private static partial Regex ValuePlace();
}
