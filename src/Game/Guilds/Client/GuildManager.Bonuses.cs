namespace Vorniks;

// The guild's bonuses for the formulas of the battle, all in percent.
partial class GuildManager
{
    /// <summary>
    /// The bonuses of the player's last known guild. They apply from the start of the game until the guild has been fetched.
    /// </summary>
    public Dictionary<ItemType, double>? cachedGuildBonuses;

    /// <summary>Returns <see cref="ItemType.Skill"/> if the text is not a known kind of bonus.</summary>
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

    /// <summary>Makes a point that was spent in the evolution tree count at once, before the back end knows about it.</summary>
    public void AdjustGuildBonusOptimistically(string bonusName, double adjustmentValue)
    {
        if (activeGuild?.guildEvolutionBonuses is not { } bonuses) return;
        bonuses[bonusName] = Math.Max(0, bonuses.GetValueOrDefault(bonusName) + adjustmentValue);
        Inventory.ForgetItemValues();
    }
}
