namespace Vorniks.Backend;

/// <summary>The circles of callers within a guild. Each first brings the caller's guild up to now.</summary>
static class GuildRights
{
    /// <summary>For polls, which answer a stranger with empty data: a refusal would open a window in his game.</summary>
    public static readonly Access AnyPlayer = Access.Token.And(request =>
    {
        if (MemberTable.Caller(request) is { } caller) GuildLife.CatchUp(request, caller.GuildId);
    });

    /// <summary>One who looks at other guilds, and so needs the world to have some.</summary>
    public static readonly Access Seeker = AnyPlayer.And(HunterGuilds.FoundOnce);

    public static readonly Access Member = AnyPlayer.And(request => _ = request.Member);

    /// <summary>Or the leader.</summary>
    public static readonly Access Officer = AnyPlayer.And(request =>
    {
        if (!request.Member.IsInCharge) throw new Refusal(GuildError.NotAllowed);
    });
}

static class GuildRequests
{
    extension(Request request)
    {
        /// <summary>The caller as a member of his guild, read anew each time.</summary>
        public Member Member => MemberTable.Caller(request) ?? throw new Refusal(GuildError.NoGuild);
    }
}
