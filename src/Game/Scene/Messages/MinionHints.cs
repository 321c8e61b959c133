using System.Runtime.CompilerServices;

namespace Vorniks;

/// <summary>The minion's hints for new players who level their equipment unevenly, and so earn few skill points.</summary>
static class MinionHints
{
    /// <summary>Each row is a chain of skills. The minion may mention the first one that the player does not have yet.</summary>
    static readonly string[][] AbilityChains = [["Focus", "Nuke"], ["Heal", "Shield"], ["Overdrive", "autoAttackHeroSkill", "Rage"]];

    static readonly string[] AboutPoints =
        ["MINION_HINT_SKILL_POINTS_1", "MINION_HINT_SKILL_POINTS_2", "MINION_HINT_SKILL_POINTS_3", "MINION_HINT_SKILL_POINTS_4"];

    /// <summary>One of the hints that suit the player, in turn; null if there is none.</summary>
    public static string? ForThePlayer(int turn)
    {
        var spread = Inventory.GetMaxLevelDifference();
        var stage = Game.evolutionStage;
        var level = Game.DisplayLevel;
        var aboutPoints = (stage == 1 && spread >= 3 && level <= 99) || (stage <= 3 && spread >= 5 && level < 400) ? AboutPoints.Length
            : spread >= 10 && stage <= 10 ? 1 : 0;
        var (skills, aboutSkills) = (new InlineArray3<Skill>(), 0);
        if (spread >= 3 && stage == 1)
            foreach (var chain in AbilityChains)
                if (FirstLacking(chain) is { } next && next.GetNumberOfPointsToUnlock() >= 2) skills[aboutSkills++] = next;
        if (aboutPoints + aboutSkills == 0) return null;

        turn %= aboutPoints + aboutSkills;
        return turn < aboutPoints ? Locale.GetString(AboutPoints[turn]) : About(skills[turn - aboutPoints]);
    }

    static Skill? FirstLacking(string[] chain)
    {
        foreach (var id in chain)
            if (Inventory.allSkills.TryGetValue(id, out var skill) && !skill.IsSkillUnlockedInTree()) return skill;
        return null;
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
