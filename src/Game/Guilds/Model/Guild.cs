namespace Vorniks;

/// <summary>A guild as the back end describes it. For the player's own guild, every refresh updates the same object.</summary>
public sealed partial class Guild
{
    public enum MemberRole { Invalid, Tapper, Officer, Leader }
    public enum Privacy { Private, Open }
    public enum LeaderboardType { Global, Local }

    public const int maxMemberCount = 30;
    public const int LongestName = 24, LongestDescription = 200;

    public string id = "", name = "", description = "", bannerId = "", shieldId = "";
    public Privacy privacy;
    public int levelRequirement;
    public bool alreadyApplied;

    /// <summary>The guild's ranks; 0 until it has appeared on a leaderboard.</summary>
    public long localRank, globalRank;
    public long bossHuntsWon, bossHuntsTotal;

    /// <summary>The members' best levels, added up.</summary>
    public int totalPower;
    public GuildMember? localPlayer;

    /// <summary>The highest level first.</summary>
    public List<GuildMember> members = [];

    /// <summary>The players who have asked to join. Only officers and the leader get this list.</summary>
    public readonly List<GuildMember> pendingRequests = [];
    public ChatChannel? chat;

    readonly Dictionary<LeaderboardType, GuildLeaderboard> leaderboards = [];

    public event Action? onMembersChanged, onPendingRequestChanged;

    public int memberCount => members.Count;

    public static Guild Read(JsonData data)
    {
        var guild = new Guild();
        guild.FromJSON(data);
        return guild;
    }

    public static string RoleAsString(MemberRole role) => role switch
    {
        MemberRole.Tapper => Locale.GetString("GUILD_ROLE_TAPPER"),
        MemberRole.Officer => Locale.GetString("GUILD_ROLE_OFFICER"),
        MemberRole.Leader => Locale.GetString("GUILD_ROLE_LEADER"),
        _ => "Invalid",
    };

    /// <summary>A guild that needs no back end, for samples.</summary>
    public static Guild? Hardcode()
    {
        try
        {
            return Read(JsonData.Parse(Resources.Text("GameDesign/guildTest") ?? "", out _).GetValueOrDefault().Need("guild"));
        }
        catch (Exception fault)
        {
            Log.Error($"Could not load sample guild: {fault.Message}\nStack:\n{fault.StackTrace}");
            return null;
        }
    }

    /// <summary>Optional values that are missing from the answer stay as they were.</summary>
    public void FromJSON(JsonData data)
    {
        id = data.NeedText("id");
        bannerId = data.NeedText("banner_id");
        shieldId = data.NeedText("shield_id");
        name = OutsideText.Plain(data.NeedText("name"), LongestName);
        description = OutsideText.Plain(
            OutsideText.Translated(data["description_key"].Text) ?? data.NeedText("description"), LongestDescription);
        privacy = data.NeedFlag("is_private") ? Privacy.Private : Privacy.Open;
        levelRequirement = data.NeedInt("level_requirement");
        bossHuntsTotal = data["boss_hunts_count"].Long ?? bossHuntsTotal;
        bossHuntsWon = data["won_boss_hunts_count"].Long ?? bossHuntsWon;
        if (!data["members"].IsNull) ParseMembers(data.NeedItems("members"));
        alreadyApplied = data["already_applied"].Flag ?? alreadyApplied;
        ReadBonuses(data);
    }

    /// <summary>Opens the chat, unless it is already open.</summary>
    public void Initialize() => chat ??= new(id, Guilds.lastMessageStamp);

    public void ParseMembers(IEnumerable<JsonData> array)
    {
        members = [.. array.Select(ReadMember).OrderDescending()];
        totalPower = (int)Math.Min(int.MaxValue, members.Sum(member => (long)member.maxLevel));
        localPlayer = GetSelf() ?? localPlayer;
        onMembersChanged?.Invoke();
    }

    public void ParsePendingRequests(JsonData reply)
    {
        var applicants = reply.NeedItems("members").Take(reply.NeedInt("count")).Select(ReadMember).ToList();
        pendingRequests.Clear();
        pendingRequests.AddRange(applicants);
        RaisePendingRequestChanged();
    }

    public GuildMember? GetLeader() => members.Find(member => member.role == MemberRole.Leader);
    public GuildMember? GetSelf() => GetMemberById(Arena.userID);
    public GuildMember? GetMemberById(string? playerId) => members.Find(member => member.userID == playerId);

    /// <summary>Returns the leaderboard. If it is new or out of date, it is also fetched from the back end.</summary>
    public GuildLeaderboard GetLeaderboard(LeaderboardType type) =>
        leaderboards.TryGetValue(type, out var board) ? board.Get() : leaderboards[type] = new(type);

    public void OverrideTotalPower(int power) => totalPower = power;

    internal void RaisePendingRequestChanged() => onPendingRequestChanged?.Invoke();

    GuildMember ReadMember(JsonData data)
    {
        var member = new GuildMember(this);
        member.FromJSON(data);
        return member;
    }
}
