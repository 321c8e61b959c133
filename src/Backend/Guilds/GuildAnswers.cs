using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorniks.Backend;

/// <summary>A guild as the game reads it.</summary>
sealed record GuildView(
    string Id, string Name, string Description, string? DescriptionKey, string BannerId, string ShieldId, bool IsPrivate,
    int LevelRequirement, List<MemberView> Members, bool AlreadyApplied, Dictionary<string, double> SkillTreeBonuses)
{
    public int BossHuntsCount { get; init; }
    public int WonBossHuntsCount { get; init; }

    /// <summary>All three values are always sent, because the game keeps its old value if one is missing.</summary>
    public BonusView Bonuses { get; init; } = new(0, 0, 0);

    public static GuildView Of(Request request, Guild guild)
    {
        var members = MemberTable.Of(request, guild.Id);
        var hasApplied = request.Db.Number($"SELECT 1 FROM applications WHERE player = {request.Player.Id} AND guild = {guild.Id}") != null;
        var view = new GuildView(
            Guild.PublicId(request.Realm, guild.Id), guild.Name, guild.Description, guild.DescriptionKey, guild.Banner, guild.Shield,
            guild.IsPrivate, guild.LevelRequirement, [.. members.Select(member => MemberView.Of(request, member))], hasApplied,
            SumOfNodes(members));
        return view.WithHunts(request, guild.Id, members);
    }

    // Hunters have no evolution trees.
    static Dictionary<string, double> SumOfNodes(List<Member> members) => members
        .Where(member => member.Player != null)
        .SelectMany(member => JsonElement.Parse(member.Player!.GuildBonuses).EnumerateObject())
        .AggregateBy(node => node.Name, 0.0, (sum, node) => sum + node.Value.GetDouble())
        .ToDictionary();
}

/// <summary>The bonuses that a guild has won in its hunts, in percent.</summary>
sealed record BonusView(double TapDamage, double Life, double MinionDamage);

sealed record MemberView(
    long Id, string PlayerId, string Name, string AvatarArmourId, string LastActive, int MaxLevel, bool IsLeader, bool IsOfficer)
{
    /// <summary>In the last seven days.</summary>
    public int RecentKillsCount { get; init; }

    /// <inheritdoc cref="RecentKillsCount"/>
    public int RecentCupsCount { get; init; }

    /// <summary>0 unless an evolution has made the player an alpha.</summary>
    public int AlphaTier { get; init; }

    public static MemberView Of(Request request, Member member) => new(
        member.Id, member.UserId, member.Name, member.Player?.Avatar ?? member.Hunter!.Value.Avatar,
        Dates.Http(member.Player?.LastSeen ?? member.Hunter!.Value.LastSeen(request.Now)), member.Level(request),
        member.Role == Role.Leader, member.Role == Role.Officer)
    { AlphaTier = member.Player?.AlphaTier ?? 0 };
}

sealed record MembershipView(string MembershipStatus, GuildView? Guild = null, bool? IsFirstContact = null);

sealed record GuildListView(int Count, List<GuildView> Results, string? NextCursor = null);

sealed record ApplicantsView(int Count, List<MemberView> Members);

sealed record GuildBoardView(GuildBoardPayload Payload);

sealed record GuildBoardPayload(
    bool GuildInLeaderboard, bool InTop10, List<GuildBoardRow> Top10, List<GuildBoardRow> Above, GuildBoardRow? Me,
    List<GuildBoardRow> Below);

sealed record GuildBoardRow(int Rank, int Score, GuildView Guild);

[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.SnakeCaseLower, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(MembershipView)), JsonSerializable(typeof(GuildListView))]
[JsonSerializable(typeof(ApplicantsView)), JsonSerializable(typeof(GuildBoardView))]
sealed partial class GuildJson : JsonSerializerContext;
