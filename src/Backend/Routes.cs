namespace Vorniks.Backend;

/// <summary>Every call that the game makes, and no others: method, path, who may, handler.</summary>
static class Routes
{
    static readonly Dictionary<(string Method, string Path), Route> table = new Route[]
    {
        // Players
        Post("/auth/login", Who.Anybody, PlayerCalls.Login),
        Post("/profile/update", Who.Token, PlayerCalls.UpdateProfile),

        // Cloud save and news
        Post("/cloud/account", Who.Token, CloudCalls.MakeAccount),
        Get("/cloud/account", CloudCalls.CodeHolder, CloudCalls.SignIn),
        Get("/cloud/save", CloudCalls.CodeHolder, CloudCalls.Download),
        Post("/cloud/save", CloudCalls.CodeHolder, CloudCalls.Upload) with { LargestBody = Call.LargestBody },
        Get("/news/", Who.Token, NewsCalls.Feed),

        // Guilds, gifts and chat

        // Boss hunts

        // Arena
        Get("/current", Who.Anybody, ArenaCalls.Current),
        Get("/info", Who.Anybody, ArenaCalls.Info),
        Post("/join", Who.Token, ArenaCalls.Join),
        Post("/score", Who.Token, ArenaCalls.Score),

        // Live events
        Get("/events/current", Who.Anybody, EventCalls.Current),
        Get("/events/info", Who.Anybody, EventCalls.Info),
        Get("/events/leaderboard", Who.Anybody, EventCalls.Leaderboard),
        Get("/events/top", Who.Anybody, EventCalls.Top),

    }.ToDictionary(route => (route.Method, route.Path));

    public static Route? Find(Call call) => table.GetValueOrDefault((call.Method, call.Path));

    static Route Get(string path, Who who, Func<Request, Answer> handler) => new("GET", path, who, handler);
    static Route Post(string path, Who who, Func<Request, Answer> handler) => new("POST", path, who, handler);
}

sealed record Route(string Method, string Path, Who Who, Func<Request, Answer> Handler)
{
    public int LargestBody { get; init; } = 8 << 10;
}
