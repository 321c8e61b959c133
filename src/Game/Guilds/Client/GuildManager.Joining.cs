using System.Runtime.InteropServices;

namespace Vorniks;

// Finding, founding, joining and leaving guilds.
partial class GuildManager
{
    /// <summary>Joins within this many seconds count towards the limit.</summary>
    public const int intervalForMaxJoin = 86400;

    public readonly List<DateTime> lastJoinDates = [];

    /// <summary>True if the player looks at guilds found by searching, false for recommended ones.</summary>
    public bool joinFromSearch;

    public int maxJoinPerDay => Remote.GetGuildConfigParameter<int>("max_join_per_day");

    /// <summary>In credits.</summary>
    public static int CreationPrice => Remote.GetGuildConfigParameter<int>("creation_price");

    public static void PayForFounding(int price)
    {
        Inventory.totalCredits -= price;
        Analytics.SendCreditsSpendEvent(price, "create_guild", "create_guild", "guild", 1, 0);
    }

    public int GetNbJoinsLastDay()
    {
        var joins = 0;
        foreach (ref var date in CollectionsMarshal.AsSpan(lastJoinDates))
            if (WallTimer.Since(ref date).TotalSeconds < intervalForMaxJoin) joins++;
        return joins;
    }

    /// <summary>Returns a sentence like "You can join 3 guilds in 24 hours."</summary>
    public string DescribeJoinLimit() => maxJoinPerDay == 1
        ? Locale.GetString("JOIN_GUILD_ONCE", intervalForMaxJoin / 3600)
        : Locale.GetString("JOIN_GUILD_MULTIPLE", maxJoinPerDay, intervalForMaxJoin / 3600);

    /// <param name="onGuildsRetrieved">Gets null if the request fails.</param>
    public IEnumerator<Wait> FindGuild(string searchStr, Action<List<Guild>?>? onGuildsRetrieved) => Send(
        new("guilds/find?query=" + Uri.EscapeDataString(searchStr), "[FindGuild] Failed to search for guild: ")
        {
            Unreadable = "[FindGuild] Could not retrieve guilds.", LoggedOut = "[FindGuild] Not authenticated.",
        },
        reply => onGuildsRetrieved?.Invoke(ResultsOf(reply)),
        _ => onGuildsRetrieved?.Invoke(null));

    /// <param name="onRecommendationDone">Gets one page of guilds, the cursor of the next page, and true if there is no next page.</param>
    public IEnumerator<Wait> GetRecommendedGuilds(string cursorHash, Action<List<Guild>, string, bool>? onRecommendationDone) => Send(
        new("guilds/recommended?cursor=" + Uri.EscapeDataString(cursorHash), "[RecommendedGuilds] Failed to search for guild: ")
        {
            Unreadable = "[RecommendedGuilds] Could not retrieve guilds.", LoggedOut = "[RecommendedGuilds] Not authenticated.",
        },
        reply => onRecommendationDone?.Invoke(ResultsOf(reply), reply["next_cursor"].Text ?? cursorHash, reply["next_cursor"].IsNull),
        failure => onRecommendationDone?.Invoke([], cursorHash, failure == Failure.Unreadable));

    /// <param name="onGuildCreated">Must take the price and save the game.</param>
    public IEnumerator<Wait> CreateGuild(GuildData data, Action<Guild>? onGuildCreated) => Deal(
        Change("CreateGuild", "create", "create", FormOf(data)) with { Unreadable = "[CreateGuild] Error happened." },
        CreationPrice,
        reply =>
        {
            var guild = Enter(reply);
            settledReceipts.Add(guild.id);
            onGuildCreated?.Invoke(guild);
            Analytics.SendGuildUpdateEvent("created_guild");
        });

    public IEnumerator<Wait> UpdateGuild(Guild guild, GuildData newData, Action? onGuildEdited) => Send(
        Change("UpdateGuild", "update", "update", FormOf(newData)),
        reply =>
        {
            Reread(guild, reply.Need("guild"));
            onGuildEdited?.Invoke();
        });

    /// <param name="onGuildJoined">Gets the new guild, or null if the player has only applied, and whether the request succeeded.</param>
    public IEnumerator<Wait> JoinGuild(Guild guild, Action<Guild?, bool>? onGuildJoined) => Send(
        Change("JoinGuild", "join", "join", ("guild_id", guild.id)),
        reply =>
        {
            var joined = Join(reply);
            onGuildJoined?.Invoke(joined, true);
            Analytics.SendGuildUpdateEvent(joined == null ? "applied_guild" : joinFromSearch ? "found_guild" : "joined_guild");
        },
        _ => onGuildJoined?.Invoke(null, false));

    public IEnumerator<Wait> AutoJoinGuild(bool afterKicked) => Send(AutoJoin, reply =>
    {
        var joined = Join(reply);
        if (joined == null) Log.Info("[AutoJoinGuild] Assigned me to private guild.");
        else if (!afterKicked) StartRoutine(FirstTimeGuild.SpawnDelayed());
        Analytics.SendGuildUpdateEvent(joined == null ? "applied_guild" : "joined_guild");
    });

    public IEnumerator<Wait> LeaveGuild(Action? onGuildLeft) => Send(Change("LeaveGuild", "leave", "leave"), _ =>
    {
        SetActiveGuild(null, fromJoin: false);
        cachedStatus = "";
        onGuildLeft?.Invoke();
        Analytics.SendGuildUpdateEvent("left_guild");
    });

    /// <param name="failed">Called if the request fails, or if <paramref name="callback"/> throws an exception.</param>
    public IEnumerator<Wait> GetLeaderboard(bool local, Action<JsonData>? callback, Action? failed = null) => Send(
        new("guilds/leaderboard/" + (local ? "local" : "global"), "[GuildManager] Failed to fetch leaderboard: "),
        reply =>
        {
            try
            {
                callback?.Invoke(reply);
            }
            catch (Exception fault)
            {
                Log.Error($"[GetLeaderboard] Callback error with response: {reply} error is", fault);
                failed?.Invoke();
            }
        },
        _ => failed?.Invoke());

    Guild? Join(JsonData reply)
    {
        if (reply.NeedText("membership_status") != Active) return null;
        var guild = Enter(reply);
        lastJoinDates.Add(Clock.Now);
        return guild;
    }

    Guild Enter(JsonData reply)
    {
        var guild = Guild.Read(reply.Need("guild"));
        // A message that the player was removed from the last guild may still be waiting to be shown. It is out of date now.
        news?.Stop();
        SetActiveGuild(guild, fromJoin: true);
        cachedStatus = Active;
        return guild;
    }

    static Call AutoJoin => Change("AutoJoinGuild", "autojoin", "join") with { TellsOfSilence = false };

    static Call Change(string operation, string path, string verb, params (string, string)[] form) =>
        new("guilds/" + path, $"[{operation}] Failed to {verb} guild ")
        {
            Form = form, TellsOfSilence = true,
            Unreadable = $"[{operation}] Null response.", LoggedOut = $"[{operation}] Could not make request.",
        };

    static List<Guild> ResultsOf(JsonData reply) => [.. reply.NeedItems("results").Take(reply.NeedInt("count")).Select(Guild.Read)];

    static (string, string)[] FormOf(GuildData data) =>
    [
        ("name", data.name), ("description", data.description), ("is_private", data.isPrivate.ToString()),
        ("level_requirement", data.levelRequirement.ToString()), ("banner_id", data.bannerId), ("shield_id", data.shieldId),
        ("language", LanguageHelper.Get2LetterISOCodeFromSystemLanguage()),
    ];
}
