namespace Vorniks.Backend;

/// <summary>Every call that the game makes, and no others: method, path, access rule and handler.</summary>
static class Routes
{
    static readonly Dictionary<(string Method, string Path), Route> table = new Route[]
    {
        // Called only for the server's time, which is in the header "Date" of every answer
        Get("/", Access.Anybody, _ => Answer.Ok),

        // Players
        Post("/auth/login", Access.Anybody, PlayerCalls.Login),
        Post("/profile/update", Access.Token, PlayerCalls.UpdateProfile),

        // Cloud save and news
        Post("/cloud/account", Access.Token, CloudCalls.MakeAccount),
        Get("/cloud/account", CloudCalls.CodeHolder, CloudCalls.SignIn),
        Get("/cloud/save", CloudCalls.CodeHolder, CloudCalls.Download),
        Post("/cloud/save", CloudCalls.CodeHolder, CloudCalls.Upload) with { LargestBody = Call.LargestBody },
        Get("/news/", Access.Token, NewsCalls.Feed),

        // Guilds, gifts and chat
        Get("/guilds/current", GuildRights.AnyPlayer, GuildCalls.Current),
        Get("/guilds/find", GuildRights.Seeker, GuildCalls.Find),
        Get("/guilds/recommended", GuildRights.Seeker, GuildCalls.Recommended),
        Post("/guilds/create", GuildRights.Seeker, GuildCalls.Create),
        Post("/guilds/join", GuildRights.Seeker, GuildCalls.Join),
        Post("/guilds/autojoin", GuildRights.Seeker, GuildCalls.AutoJoin),
        Post("/guilds/leave", GuildRights.AnyPlayer, GuildCalls.Leave),
        Post("/guilds/update", GuildRights.Officer, GuildCalls.Update),
        Get("/guilds/admin/pending", GuildRights.AnyPlayer, OfficerCalls.Pending),
        Post("/guilds/admin/accept", GuildRights.Officer, OfficerCalls.Accept),
        Post("/guilds/admin/reject", GuildRights.Officer, OfficerCalls.Reject),
        Post("/guilds/admin/promote", GuildRights.Officer, OfficerCalls.Promote),
        Post("/guilds/admin/demote", GuildRights.Officer, OfficerCalls.Demote),
        Post("/guilds/admin/kick", GuildRights.Officer, OfficerCalls.Kick),
        Get("/guilds/leaderboard/global", GuildRights.Seeker, GuildBoard.Global),
        Get("/guilds/leaderboard/local", GuildRights.Seeker, GuildBoard.Local),
        Get("/guilds/gifts", GuildRights.AnyPlayer, Gifts.List),
        Get("/guilds/gifts/receipts", Access.Token, Receipts.List),
        Post("/guilds/gifts/create", GuildRights.Member, Gifts.Create),
        Post("/guilds/gifts/spend", GuildRights.Member, Gifts.Spend),
        Get("/guilds/chat", GuildRights.AnyPlayer, ChatCalls.Read),
        Post("/guilds/chat", GuildRights.AnyPlayer, ChatCalls.Write),

        // Boss hunts
        Get("/guilds/boss_hunt", GuildRights.AnyPlayer, HuntCalls.Current),
        Get("/guilds/boss_hunt/rewards", GuildRights.Member, HuntCalls.Tiers),
        Post("/guilds/boss_hunt/kill", GuildRights.Member, HuntCalls.Kill),
        Post("/guilds/boss_hunt/difficulty", GuildRights.Officer, HuntCalls.SetDifficulty),
        Post("/profile/boss_hunt/buy_fight", GuildRights.Member, HuntCalls.BuyFight),
        Post("/profile/boss_hunt/watch_ad", GuildRights.Member, HuntCalls.WatchAd),
        Post("/profile/blessing_rewards/claim", GuildRights.AnyPlayer, HuntRewards.Claim),

        // Arena
        Get("/current", Access.Anybody, ArenaCalls.Current),
        Get("/info", Access.Anybody, ArenaCalls.Info),
        Post("/join", Access.Token, ArenaCalls.Join),
        Post("/score", Access.Token, ArenaCalls.Score),

        // Live events
        Get("/events/current", Access.Anybody, EventCalls.Current),
        Get("/events/info", Access.Anybody, EventCalls.Info),
        Get("/events/leaderboard", Access.Anybody, EventCalls.Leaderboard),
        Get("/events/top", Access.Anybody, EventCalls.Top),

    }.ToDictionary(route => (route.Method, route.Path));

    public static Route? Find(Call call) => table.GetValueOrDefault((call.Method, call.Path));

    static Route Get(string path, Access access, Func<Request, Answer> handler) => new("GET", path, access, handler);
    static Route Post(string path, Access access, Func<Request, Answer> handler) => new("POST", path, access, handler);
}

sealed record Route(string Method, string Path, Access Access, Func<Request, Answer> Handler)
{
    public int LargestBody { get; init; } = Call.UsualBody;
}
