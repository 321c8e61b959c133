using System.Globalization;

namespace Vorniks;

// Texts that contain the current value of a skill or an artefact.
partial class CommonUtils
{
    public static string GetDescriptionForSkill(Skill skill) =>
        GetDescriptionForSkillDescription(skill.skillDescription, skill.valueInSkillTree(), skill.isSkillMultiplying);

    public static string GetDescriptionForSkillTreeEntry(SkillTreeEntry skillTreeEntry) => GetDescriptionForSkillDescription(
        skillTreeEntry.skill.skillDescription, skillTreeEntry.value, skillTreeEntry.skill.isSkillMultiplying);

    public static string GetDescriptionForAbility(Ability ability, double value) =>
        GetDescriptionForSkillDescription(ability.skill.perkDescription, value, skillMultiplying: false);

    /// <param name="skillDescription">A key of the locale table.</param>
    public static string GetDescriptionForSkillDescription(string skillDescription, double value, bool skillMultiplying) =>
        ReplaceValuePlaceholderWithValue(Locale.GetString(skillDescription), value, skillMultiplying);

    /// <param name="valueIsRatio">If true, 0.25 is written as 25.</param>
    public static string ReplaceValuePlaceholderWithValue(string? sourceString, double value, bool valueIsRatio) =>
        Filled(sourceString ?? "", FormatNumber(valueIsRatio ? value * 100 : value, false));

    /// <param name="level">Used instead of the artefact's current level.</param>
    public static string GetDescriptionForArtefact(Artefact artefact, bool shortDesc, int? level = null) => Filled(
        Locale.GetString(shortDesc ? artefact.shortDescription : artefact.itemDescription),
        FormatArtefactValue(artefact, artefact.ValueAt(level ?? artefact.currentLevel)));

    /// <summary>Shows a third decimal for artefacts that grow by less than 0.01 per level.</summary>
    public static string FormatArtefactValue(Artefact artefact, double value) =>
        value.ToString(Math.Abs(artefact.incrementValue) < .01f ? "0.###" : "0.##", CultureInfo.InvariantCulture);

    static string Filled(string template, string value) =>
        string.Format(CultureInfo.InvariantCulture, template, value).Replace("\\n", "\n");
}
