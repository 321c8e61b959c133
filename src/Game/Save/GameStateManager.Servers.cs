namespace Vorniks;

// Adapts a saved game when the player changes between servers, or between a server and the back end inside the game.
partial class GameStateManager
{
    const string ServerKey = "userServer";

    /// <summary>The keys whose values only make sense to the server with which the game was saved.</summary>
    static readonly string[] KeysOfServer =
    [
        "userID", "userToken", "currentTournament", "gameEventCachedID", "previousEventID", "guilds_unlocked", "guild_cachedStatus",
        "guild_lastActive", "guild_lastGuildId", "guild_last_msg", "guild_last_reward", "guild_unseen_rewards", "bossHuntInProgress",
        "nbFights", "unconfirmedWin", "priceOfOpenPurchase", "boughtBeforeOpenPurchase", "idOfOpenPurchase", "cloudSaveEnabled",
    ];

    /// <summary>
    /// If the game was saved with another server, moves that server's values to the preferences, and brings back those of the current
    /// server, where a prize may be waiting. The saved game must not contain the values of other servers: it may be uploaded to a server's
    /// cloud, whose operator could then use the player's identity on the others.
    /// </summary>
    static void FollowToServer(SaveMap save)
    {
        var last = save.Get(ServerKey).AsString() ?? "";
        if (last == RequestWrapper.Server) return;
        SaveMap left = [];
        foreach (var key in KeysOfServer)
        {
            if (save.TryGet(key, out var value)) left.Set(key, value);
            save.Remove(key);
        }
        Preferences.SetText(PlaceOf(last), Convert.ToBase64String(SavePacking.Pack(left)));
        save.Add(ServerKey, RequestWrapper.Server);

        var known = Preferences.GetText(PlaceOf(RequestWrapper.Server));
        if (known == "") return;
        SaveFields.Guard("What was left on this server cannot be read: ",
            () => save.AddMissing(SavePacking.Unpack(Convert.FromBase64String(known))));

        static string PlaceOf(string server) => $"left on {(server == "" ? "this computer" : server)}";
    }
}
