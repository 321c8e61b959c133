namespace Vorniks;

/// <summary>One stage of a boss hunt.</summary>
public sealed class ChallengeModel
{
    const int RuleSlots = 4;

    public string challengeID = "";

    /// <summary>The locale key of the stage's title.</summary>
    public string challengeName = "BOSS_FIGHT";

    /// <summary>The boss's life, as the number of seconds that the player needs to kill the boss with average gear.</summary>
    public double bossLife;

    /// <summary>The number of seconds that the boss needs to kill a hero in average armour.</summary>
    public double heroLife;

    /// <summary>The most and the fewest lives that the boss has left in this stage.</summary>
    public int rangeStart, rangeEnd;

    /// <summary>The tier of equipment that the stage admits; 0 admits any.</summary>
    public int tier;

    /// <summary>The value of each rule by the rule's id, in the order in which the player reads them.</summary>
    public Dictionary<string, double> rules = [];

    public void FromCSV(CSVData row)
    {
        challengeID = row.StringValue("challenge_id");
        (heroLife, bossLife) = (row.DoubleValue("hero_life"), row.DoubleValue("boss_life"));
        rules = [];
        for (var slot = 1; slot <= RuleSlots; slot++)
            if (row.Cell($"rule_{slot}") is string { Length: > 0 } rule) rules[rule] = row.DoubleValue($"rule_param_{slot}");
        tier = row.IntValue("tier");
        challengeName = row.StringValue("description");
    }

    /// <summary>Set <see cref="tier"/> first, because the boss's life depends on it.</summary>
    public void FromJSON(JsonData data)
    {
        challengeID = data.NeedText("id");
        (rangeStart, rangeEnd) = (data.NeedInt("range_start"), data.NeedInt("range_end"));
        (heroLife, bossLife) = (data.NeedInt("hero_life"), data.NeedInt("boss_life"));
        if (heroLife <= 0 || bossLife <= 0) throw new InvalidDataException($"Stage {challengeID} must give both hero and boss some life.");
        var difficulty = Kestrune.KSUtils.GetValue(Remote.GuildBossDifficulty, $"tier_{tier}", 1.0);
        if (difficulty > 0) bossLife *= difficulty;

        challengeName = data["description"].Text ?? "BOSS_FIGHT";
        rules = [];
        foreach (var rule in data.NeedItems("rules")) rules[rule.NeedText("name")] = rule["value"].Number ?? 0;
    }

    public List<UpgradableObject> GetChallengeItems(ItemType type) =>
        [.. Inventory.getUnlockedObjectsOfType(type, true).Where(item => tier == 0 || item.tier == tier)];
}
