using Skills = System.Collections.Generic.IReadOnlyDictionary<string, Vorniks.Skill>;

namespace Vorniks;

/// <summary>Creates items from the rows of the tables in GameDesign/Inventory.</summary>
static class ItemRows
{
    const int FirstGemValueColumn = 2, OwnLines = 4, CommonLines = 10;

    public static Weapon Weapon(CSVData row, Skills skills) => Equipment(new Weapon(), "WEAPON", row, skills);
    public static Armor Armor(CSVData row, Skills skills) => Equipment(new Armor(), "ARMOR", row, skills);

    public static Robot Robot(CSVData row, Skills skills)
    {
        var robot = Equipment(new Robot(), "MINION", row, skills);
        var texts = row.IntValue("textIndex");
        robot.AttackInterval = row.DoubleValue("fire_speed");
        robot.textEquipped = $"MINION_TEXT_EQUIPPED_{texts}";
        robot.textRandom =
        [
            .. Enumerable.Range(0, OwnLines).Select(i => $"MINION_TEXT_RANDOM_{i}_{texts}"),
            .. Enumerable.Range(0, CommonLines).Select(i => $"MINION_TEXT_COMMON_{i}"),
        ];
        return robot;
    }

    public static Artefact Artefact(CSVData row) => new()
    {
        ItemId = Text(row, "objectID"),
        itemName = Text(row, "Name"),
        itemDescription = Text(row, "description"),
        shortDescription = Text(row, "description_short"),
        longDescription = Text(row, "long_description"),
        iconFileName = Text(row, "icon"),
        isElementalArtefact = row.BoolValue("is_elemental"),
        tier = row.IntValue("rarity"),
        obsolete = row.IntValue("obsolete"),
        initialValue = row.DoubleValue("value_initial"),
        incrementValue = row.DoubleValue("value_increment"),
    };

    /// <summary>The power gem and the special gem of a level. Their values are read by position, whatever the columns are called.</summary>
    public static Gem[] Gems(CSVData row)
    {
        Gem[] pair = [new(GemType.Power, row.IntValue("level")), new(GemType.Special, row.IntValue("level"))];
        string[] columns = [.. row.GetKeys()];
        if (columns.Length < FirstGemValueColumn + pair.Length * InventoryManager.EquipmentTypes.Length)
            throw new InvalidDataException($"The gems table needs eight columns, but level {pair[0].level} has {columns.Length}.");

        var column = FirstGemValueColumn;
        foreach (var type in InventoryManager.EquipmentTypes)
            foreach (var gem in pair) gem.SetValueForItemType(row.DoubleValue(columns[column++]), type);
        return pair;
    }

    static T Equipment<T>(T item, string textPrefix, CSVData row, Skills skills) where T : UpgradableObject
    {
        item.ItemId = Text(row, "objectID");
        item.itemName = $"{textPrefix}_NAME_{row.IntValue("textIndex")}";
        item.itemDescription = $"{textPrefix}_DESCRIPTION_{row.IntValue("textIndex")}";
        item.tier = row.IntValue("tier");
        item.premium = OptionalNumber(row, "premium") != 0;
        item.currentLevel = 1;
        item.multiplier = row.DoubleValue("multiplier") is not 0 and var multiplier ? multiplier : 1;

        item.modelName = Text(row, "objectModel");
        if (row.ContainsKey("objectSkin")) item.skinName = Text(row, "objectSkin");
        item.skeletonIndex = (int)OptionalNumber(row, "skeletonIndex");

        var secondaryPercent = row.ContainsKey("element2") ? Math.Max(0, OptionalNumber(row, "element2_ratio")) : 0;
        item.itemElement = (ElementType)row.IntValue("element");
        item.secondaryElement = secondaryPercent > 0 ? (ElementType)row.IntValue("element2") : ElementType.None;
        item.SecondaryElementRatio = secondaryPercent / 100;

        AddPerks(item, row, skills);
        return item;
    }

    static void AddPerks(UpgradableObject item, CSVData row, Skills skills)
    {
        var unlockLevels = Game.PerkUnlockLevelsForTier(item.tier)
            ?? throw new InvalidDataException($"\"{item.ItemId}\" has the tier {item.tier}, which does not exist.");
        for (var index = 0; index < unlockLevels.Length; index++)
        {
            var number = $"{index + 1:D2}";
            if (!row.ContainsKey("perkName" + number) || Text(row, "perkName" + number) is not { Length: > 0 } name) continue;
            if (!skills.TryGetValue(name, out var skill))
            {
                Log.Error($"Skill name {name} invalid, check CSV!");
                continue;
            }

            var value = row.DoubleValue("perkValue" + number);
            if (value == 0 && skill.isSkillMultiplying) value = Game.perkValueMultiplier;
            if (string.IsNullOrEmpty(skill.itemName)) skill.itemName = skill.ItemId;

            // Empty perk columns are skipped: the first perk that exists gets the first unlock level, the second perk the next one.
            item.perks.Add(new() { skill = skill, unlockLevel = unlockLevels[item.perks.Count], skillValue = value, perkIndex = index });
            skill.giveSkillAsPerkFromItem(item);
        }
    }

    static string Text(CSVData row, string column) => row[column] ?? "";
    static double OptionalNumber(CSVData row, string column) => row.ContainsKey(column) ? row.DoubleValue(column) : 0;
}
