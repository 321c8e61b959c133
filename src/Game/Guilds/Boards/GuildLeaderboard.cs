/*
 * Keeps one kind of guild ranking and fetches it again when it has grown old. Refresh starts the
 * request and sets isUpdating; a reply goes to OnLeaderboardRetrieved, which replaces the entries
 * and raises onLeaderboardUpdated. A failure just clears isUpdating, so listeners hear nothing and
 * the old entries stay.
 */
namespace Vorniks;

/// <summary>The best guilds and, if the player's own guild is further down, its neighbours.</summary>
public sealed class GuildLeaderboard
{
    /// <summary>
    /// In seconds.
    /// </summary>
    public const float updateCooldown = 300;

    /// <summary>How many of the best guilds are listed if the player's own is further down.</summary>
    public const int ShortTop = 5;

    public readonly Guild.LeaderboardType type;
    public DateTime lastUpdated;
    public bool isUpdating, isGuildRanked, inTop10;
    public List<GuildLeaderboardEntry> entries = [];

    public GuildLeaderboard(Guild.LeaderboardType type)
    {
        this.type = type;
        Refresh();
    }

    public event Action? onLeaderboardUpdated;

    /// <summary>
    /// Returns at once, perhaps with old entries while a request runs. A failed request leaves
    /// lastUpdated as it was, so the next call may try again without waiting.
    /// </summary>
    public GuildLeaderboard Get()
    {
        if (!isUpdating && GuildManager.SecondsSince(lastUpdated) >= updateCooldown) Refresh();
        return this;
    }

    public void Refresh()
    {
        if (!Enum.IsDefined(type))
        {
            Log.Warning("[GuildLeaderboard] Unhandled type of leaderboard: " + type);
            return;
        }
        // Set before the routine starts: if the request ended at once, setting it afterwards would
        // leave it on for good.
        isUpdating = true;
        Guilds.StartRoutine(Guilds.GetLeaderboard(type == Guild.LeaderboardType.Local, OnLeaderboardRetrieved, () => isUpdating = false));
    }

    public void OnLeaderboardRetrieved(JsonData reply)
    {
        var payload = reply.Need("payload");
        var isRanked = payload.NeedFlag("guild_in_leaderboard");
        // Read only for a ranked guild; && skips the flag otherwise.
        var isOnTop = isRanked && payload.NeedFlag("in_top10");
        var rows = payload.NeedItems("top10");
        // With two neighbours on either side, a guild ranked 57th gives the ranks 1 to 5 and 55 to
        // 59.
        if (isRanked && !isOnTop)
            rows = [.. rows.Take(ShortTop), .. payload.NeedItems("above"), payload.Need("me"), .. payload.NeedItems("below")];

        entries = [.. rows.Select(GuildLeaderboardEntry.Make)];
        (isGuildRanked, inTop10) = (isRanked, isOnTop);
        // Entries, flags and ranks are in place before the event is raised, because listeners read
        // them from this object.
        entries.ForEach(UpdateCurrentGuildRank);
        lastUpdated = Clock.Now;
        isUpdating = false;
        onLeaderboardUpdated?.Invoke();
    }

    void UpdateCurrentGuildRank(GuildLeaderboardEntry entry)
    {
        // The rank is written to the active guild itself, as the entry holds a separate Guild read
        // from the reply.
        if (Guilds.activeGuild is not { } own || own.id != entry.guild.id) return;
        if (type == Guild.LeaderboardType.Local) own.localRank = entry.rank;
        else own.globalRank = entry.rank;
    }
}

public sealed record GuildLeaderboardEntry(Guild guild, int rank)
{
    public static GuildLeaderboardEntry Make(JsonData row)
    {
        var guild = Guild.Read(row.Need("guild"));
        guild.OverrideTotalPower(row.NeedInt("score"));
        return new(guild, row.NeedInt("rank"));
    }
}
