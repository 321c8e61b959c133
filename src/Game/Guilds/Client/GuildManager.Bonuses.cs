namespace Vorniks;

// What the formulas of the battle ask for, all in percent.
partial class GuildManager
{
    /// <summary>Those of the last guild: they hold from the start of the game until the guild has been fetched.</summary>
    public Dictionary<ItemType, double>? cachedGuildBonuses;

    /// <summary><see cref="ItemType.Skill"/> for what is no kind of bonus.</summary>
    public static ItemType GuildBonusTypeFromString(string? rewardTypeString) => rewardTypeString switch
    {
        "tap_damage" => ItemType.Weapon,
        "life" => ItemType.Armor,
        "minion_damage" => ItemType.Robot,
        _ => ItemType.Skill,
    };

    public static string RewardStringFromItemType(ItemType iType) => iType switch
    {
        ItemType.Weapon => Locale.GetString("TAP_DMG"),
        ItemType.Armor => Locale.GetString("LIFE"),
        ItemType.Robot => Locale.GetString("MINION_DMG"),
        _ => "Unknown",
    };

    public double GetCurrentGuildBonus(ItemType type) =>
        activeGuild?.GetGuildBonusForType(type) ?? cachedGuildBonuses?.GetValueOrDefault(type) ?? 0;

    public double GetCurrentGuildEvolutionBonus(string bonusName) => activeGuild?.GetGuildEvolutionBonus(bonusName) ?? 0;

    /// <summary>Lets a point in the evolution tree count before the back end has heard of it.</summary>
    public void AdjustGuildBonusOptimistically(string bonusName, double adjustmentValue)
    {
        if (activeGuild?.guildEvolutionBonuses is not { } bonuses) return;
        bonuses[bonusName] = Math.Max(0, bonuses.GetValueOrDefault(bonusName) + adjustmentValue);
        Inventory.ForgetItemValues();
    }
}
