namespace Vorniks.Backend;

/// <summary>The access rules for calls about guilds. Each first brings the caller's guild up to date.</summary>
static class GuildRights
{
    /// <summary>For polls. A player without a guild gets empty data, because a refusal would open a window in the game.</summary>
    public static readonly Access AnyPlayer = Access.Token.And(request =>
    {
        if (MemberTable.Caller(request) is { } caller) GuildLife.CatchUp(request, caller.GuildId);
    });

    /// <summary>For calls that show other guilds, so the hunters' guilds are founded first if the world has none.</summary>
    public static readonly Access Seeker = AnyPlayer.And(HunterGuilds.FoundOnce);

    public static readonly Access Member = AnyPlayer.And(request => _ = request.Member);

    /// <summary>An officer or the leader.</summary>
    public static readonly Access Officer = AnyPlayer.And(request =>
    {
        if (!request.Member.IsInCharge) throw new Refusal(GuildError.NotAllowed);
    });
}

static class GuildRequests
{
    extension(Request request)
    {
        /// <summary>The caller's guild membership, read from the database each time.</summary>
        public Member Member => MemberTable.Caller(request) ?? throw new Refusal(GuildError.NoGuild);
    }
}
