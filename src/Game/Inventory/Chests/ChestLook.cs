namespace Vorniks;

/// <summary>How a kind of chest looks on screen.</summary>
/// <param name="Light">The colour of the light that pours out of the open chest.</param>
sealed record ChestLook(string NameKey, string Rig, Colour Light)
{
    /// <param name="guildTier">From 0.</param>
    public static ChestLook Of(BonusType type, int guildTier) => type switch
    {
        BonusType.BountyChest => new("CHEST_NAME_BOUNTY", "chest_bounty", Theme.Radiance),
        BonusType.FreeChest => new("CHEST_NAME_FREE", "chest_free", Theme.Good),
        BonusType.ArenaBronzeChest => new("CHEST_NAME_BRONZE", "chest_bronze", Theme.Radiance),
        BonusType.ArenaSilverChest => new("CHEST_NAME_SILVER", "chest_silver", Theme.Neon),
        BonusType.ArenaGoldChest => new("CHEST_NAME_GOLD", "chest_gold", Theme.Highlight),
        BonusType.MysteryChest => new("MYSTERY_CHEST", "chest_mystery", Theme.TierColour(4)),
        BonusType.LegendaryChest => new("LEGENDARY_CHEST", "chest_legendary", Theme.Legendary),
        BonusType.GuildChest => new("CHEST_NAME_GUILD", $"chest_guild_{guildTier + 1}", Theme.TierColour(guildTier + 1)),
        _ => throw new ArgumentException($"{type} is not a chest that opens on screen."),
    };
}
