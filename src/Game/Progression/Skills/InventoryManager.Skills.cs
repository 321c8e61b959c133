/*
 * Fills allSkills from the "perks" table, adds a bonus skill for each branch, and builds skillTree
 * from the "skills" table. LoadSkillObjects has to run before LoadSkillTree, which looks skills up
 * by id and throws if the bonus skill of a branch is missing. Each tree entry is registered twice:
 * with its skill, whose value counts the unlocked entries, and in its branch, which the screens
 * read.
 */
namespace Vorniks;

// Reads the skills, and the branches of the skill-point tree, from the tables.
partial class InventoryManager
{
    /// <summary>All skills by id.</summary>
    public readonly Dictionary<string, Skill> allSkills = [];

    /// <summary>The branches by <see cref="SkillType"/>, each from its root upwards.</summary>
    public readonly List<SkillTreeEntry>[] skillTree = [[], [], []];

    public BlessingManager blessings { get; } = new();

    void LoadSkillObjects()
    {
        foreach (var row in Rows("perks"))
        {
            var skill = ReadSkill(row);

            // The formulas look skills up by string literals, and an interned string is found without comparing its characters.
            allSkills[string.Intern(skill.ItemId)] = skill;
        }
        AddBonusSkill(SkillType.Attack, "SKILL_DAMAGE_BONUS", "SKILL_DAMAGE_BONUS_DESCRIPTION", "icon_tapDmg");
        AddBonusSkill(SkillType.Defense, "SKILL_LIFE_BONUS", "SKILL_LIFE_BONUS_DESCRIPTION", "icon_armor_all");
        AddBonusSkill(SkillType.AutoAttack, "SKILL_DAMAGE_BONUS", "SKILL_DAMAGE_BONUS_DESCRIPTION", "icon_all_minions");
        blessings.LoadBlessings();
    }

    static Skill ReadSkill(CSVData row) => new()
    {
        ItemId = row["perkName"] ?? "",
        isSkillLocal = row.BoolValue("globalVSequipped"),
        isSkillMultiplying = IsMultiplyingSkill(row["perkName"]),
        iconFileName = row["icon"] ?? "",
        skillName = row["name_skill"] ?? "",
        skillDescription = row["description_skill"] ?? "",
        perkName = row["name_perk"] ?? "",
        perkDescription = row["description_perk"] ?? "",
    };

    /// <summary>
    /// These skills start at 1 and are multiplied by their sources, so tree entries of 0.1 and 0.2
    /// give 1.1 * 1.2 = 1.32. Other ids, and a missing one, start at 0 and would give 0.3.
    /// </summary>
    static bool IsMultiplyingSkill(string? id) => id is
        "tapDamageValue" or "weaponDamageEquipped" or "arenaDmg" or "bossHuntDmg" or
        "lifeValue" or "lifeValueEquipped" or "arenaLife" or "bossHuntLife" or
        "autoAttackValue" or "autoAttackValueEquipped" or "arenaAutoAttackValue";

    /// <summary>
    /// The branch's name serves as the id: LoadSkillTree finds the root by it, and Skill tells the
    /// life bonus from the damage bonuses by it.
    /// </summary>
    void AddBonusSkill(SkillType branch, string nameKey, string descriptionKey, string icon) => allSkills[branch.ToString()] = new()
    {
        ItemId = branch.ToString(),
        isSkillBonusValue = true,
        skillName = nameKey,
        skillDescription = descriptionKey,
        iconFileName = icon,
    };

    void LoadSkillTree()
    {
        foreach (var branch in Enum.GetValues<SkillType>())
            AddToSkillTree(new(allSkills[branch.ToString()], branch, skillIndex: 0, value: 0, pointsToUnlock: 1));

        foreach (var row in Rows("skills"))
        {
            // A row whose perk is unknown is left out, and so leaves a gap in its branch.
            if (!allSkills.TryGetValue(row["perkName"] ?? "", out var skill)) continue;
            skill.type = ItemType.Skill;
            var (branch, points) = ((SkillType)row.IntValue("branch"), row.IntValue("pointsToUnlock"));
            // Index 0 belongs to the root, so position 0 in the table becomes index 1.
            AddToSkillTree(new(skill, branch, row.IntValue("position") + 1, row.DoubleValue("value"), points));
            Game.maxNumberSkillPoints = Math.Max(Game.maxNumberSkillPoints, points);
        }
        // The screens use skillIndex as the place in this list, so the positions of a branch must
        // have no gaps or duplicates. The entry lists inside the skills stay in table order.
        foreach (var branch in skillTree) branch.Sort((a, b) => a.skillIndex.CompareTo(b.skillIndex));
    }

    void AddToSkillTree(SkillTreeEntry entry)
    {
        entry.skill.AddSkillEntryInTree(entry);
        skillTree[(int)entry.skillType].Add(entry);
    }
}
