using System.Text.RegularExpressions;

namespace Vorniks;

/// <summary>The value that an item adds to a skill once the item has reached a certain level.</summary>
public sealed partial class PerkInstance
{
    public required Skill skill;
    public int unlockLevel;

    /// <summary>A fraction if the skill multiplies: 0.15 is 15 %.</summary>
    public double skillValue;

    /// <summary>
    /// Which perk column of the item table the perk comes from, counting from 0. Columns may be empty, so the perk's index among the item's
    /// perks can differ.
    /// </summary>
    public int perkIndex;

    /// <summary>Whether the perk counts even while the item is not worn. Gifts do, because they are given once and kept.</summary>
    public bool IsGlobal => !skill.isSkillLocal || skill.ItemId.StartsWith("giftOf", StringComparison.Ordinal);

    bool HasTexts => !string.IsNullOrEmpty(skill.perkName);

    string NameTemplate => HasTexts ? Locale.GetString(skill.perkName) : "";

    double ShownValue => skill.isSkillMultiplying ? skillValue * 100 : skillValue;

    // If the name ends with the value, the screens show the value separately.
    bool IsValueAtEnd => NameTemplate.EndsWith('%');

    /// <summary>The value as text, such as "+15%". The sign comes from the perk's name. Empty if the name contains no percentage.</summary>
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

    // Some languages put a space between the number and the percent sign.
    [GeneratedRegex(@"[-+]?\{0\} ?%")]
    private static partial Regex ValuePlace();
}
