namespace Vorniks;

/// <summary>What the minion tells a young player whose gear is levelled unevenly, and so earns few skill points.</summary>
static class MinionHints
{
    /// <summary>Of each, the first skill that the player lacks is worth a word.</summary>
    static readonly string[][] AbilityChains = [["Focus", "Nuke"], ["Heal", "Shield"], ["Overdrive", "autoAttackHeroSkill", "Rage"]];

    public static List<string> ForThePlayer()
    {
        var (game, inventory) = (GameManager.Instance, InventoryManager.Instance);
        var (spread, stage, level) = (inventory.GetMaxLevelDifference(), game.evolutionStage, game.DisplayLevel);
        var aboutPoints = (stage == 1 && spread >= 3 && level <= 99) || (stage <= 3 && spread >= 5 && level < 400) ? 4
            : spread >= 10 && stage <= 10 ? 1 : 0;
        List<string> hints = [.. Enumerable.Range(1, aboutPoints).Select(number => Locale.GetString($"MINION_HINT_SKILL_POINTS_{number}"))];
        if (spread < 3 || stage != 1) return hints;

        foreach (var chain in AbilityChains)
        {
            var next = chain.Select(inventory.allSkills.GetValueOrDefault).FirstOrDefault(skill => skill?.IsSkillUnlockedInTree() == false);
            if (next?.GetNumberOfPointsToUnlock() >= 2) hints.Add(About(next));
        }
        return hints;
    }

    static string About(Skill skill)
    {
        var key = skill.GetSkillType() switch
        {
            SkillType.Attack => "MINION_HINT_ABILITY_TAP",
            SkillType.Defense => "MINION_HINT_ABILITY_LIFE",
            _ => "MINION_HINT_ABILITY_MINION",
        };
        var name = Locale.GetString(skill.isSkillAbility ? skill.ItemId.ToUpperInvariant() : skill.skillName);
        return Locale.GetString(key, skill.GetNumberOfPointsToUnlock(), name.ToUpperInvariant());
    }
}
