namespace Vorniks;

partial class SkillTreeItem
{
    public readonly string nameLocaleID, descriptionLocaleID, levelUpLocaleID;

    public string GetName() => Locale.GetString(nameLocaleID);

    /// <summary>Describes what the node does now, or what its first point would do.</summary>
    public string GetDescription()
    {
        var (hero, value) = (Game.hero, Tidy(IsUnlocked() ? GetCurrentValue() : initialValue));
        (double First, double Second) figures = name switch
        {
            "Thunderbolt" => (hero.GetThunderboltCharges(), value),
            "On Steroids" => (value, hero.GetOnSteroidsDuration()),
            "Berserk" => (value, hero.GetMinBerserkHealthRatio()),
            "Last Stand" or "Heightened Senses" => (value, Math.Max(allocatedPoints, 1)),
            "Thorns" => (value, IdleMode.idleModeThreshold),
            _ => (value, 0),
        };
        var text = Locale.GetString(descriptionLocaleID, figures.First, figures.Second);
        if (!isGuildSkill || Guilds.activeGuild == null) return text;
        var bonus = Tidy(Guilds.GetCurrentGuildEvolutionBonus(name));
        return Locale.GetString("WITH_NOTE", text, Locale.GetString("CURRENT_GUILD_BONUS_VALUE", bonus));
    }

    /// <summary>
    /// Describes what the next point brings. Most texts name the increase; those about a tier or a threshold name the new value.
    /// </summary>
    public string GetLevelUpDescription() => Locale.GetString(levelUpLocaleID,
        Tidy(name is "Auto Play" or "Smith" or "Last Stand" or "Heightened Senses" ? GetCurrentValue() + increment : increment));

    // Without rounding, three steps of 0.1 would be shown as 0.30000000000000004.
    static double Tidy(double value) => Math.Round(value, 4);
}
