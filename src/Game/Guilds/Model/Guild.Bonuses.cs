namespace Vorniks;

// The bonuses that a guild gives its members, all in percent.
partial class Guild
{
    /// <summary>The bonuses won in boss hunts, by the kind of equipment.</summary>
    public Dictionary<ItemType, double>? guildBonuses;

    /// <summary>The bonuses from the members' evolution trees, by the name of the node.</summary>
    public Dictionary<string, double>? guildEvolutionBonuses;

    public double GetGuildBonusForType(ItemType itemType) => guildBonuses?.GetValueOrDefault(itemType) ?? 0;

    public double GetGuildEvolutionBonus(string bonusName) => guildEvolutionBonuses?.GetValueOrDefault(bonusName) ?? 0;

    void ReadBonuses(JsonData data)
    {
        if (data["bonuses"] is { IsObject: true } won)
        {
            guildBonuses ??= [];
            foreach (var (kind, percent) in NumbersOf(won))
                if (GuildManager.GuildBonusTypeFromString(kind) is not ItemType.Skill and var type) guildBonuses[type] = percent;
        }
        if (data["skill_tree_bonuses"] is { IsObject: true } learned) guildEvolutionBonuses = NumbersOf(learned).ToDictionary();
    }

    static IEnumerable<(string Name, double Value)> NumbersOf(JsonData map) =>
        from member in map.Members where member.Value.Number != null select (member.Name, member.Value.Number.GetValueOrDefault());
}
