namespace Vorniks;

/// <summary>The player's guild and what it gives. Nobody is in one yet.</summary>
public sealed class GuildManager : Manager<GuildManager>
{
    /// <summary>The seconds within which joins count towards the limit.</summary>
    public const int intervalForMaxJoin = 86400;

    public bool unlocked;
    public string cachedStatus = "", lastGuildName = "", lastGuildId = "";
    public int totalSuccesfulGuildHunts;
    public readonly List<DateTime> lastJoinDates = [];
    public readonly List<GiftEntry> issuedGifts = [];

    // From the saved game, for the time until the guild has been fetched.
    public Dictionary<ItemType, double>? cachedGuildBonuses;
    public readonly List<BossHuntReward> pendingRewards = [];
    public DateTime lastMessageStamp;

    public readonly GuildNotifications notifications = new();
    public Guild? activeGuild;

    /// <summary>False for a banned player.</summary>
    public bool ShouldDisplayGuildButton() => true;

    /// <summary>Signed in, and the first answer about guilds has come.</summary>
    public bool IsReady() => false;

    /// <summary>In percent.</summary>
    public double GetCurrentGuildBonus(ItemType type) => 0;

    /// <summary>In percent.</summary>
    public double GetCurrentGuildEvolutionBonus(string name) => 0;

    public void AdjustGuildBonusOptimistically(string bonusName, double adjustmentValue) { }

    /// <summary>A gift that was bought on this device.</summary>
    public sealed class GiftEntry
    {
        public long giftId;
        public DateTime issued;
        public double price;
    }
}
