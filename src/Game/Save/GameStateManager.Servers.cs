namespace Vorniks;

// Changing between servers, and between one and the back end inside the game.
partial class GameStateManager
{
    const string ServerKey = "userServer";

    /// <summary>What only the back end understands with which the game was saved.</summary>
    static readonly string[] KeysOfServer =
    [
        "userID", "userToken", "currentTournament", "gameEventCachedID", "previousEventID", "guilds_unlocked", "guild_cachedStatus",
        "guild_lastActive", "guild_lastGuildId", "guild_last_msg", "guild_last_reward", "guild_unseen_rewards", "bossHuntInProgress",
        "nbFights", "unconfirmedWin", "priceOfOpenPurchase", "boughtBeforeOpenPurchase", "idOfOpenPurchase", "cloudSaveEnabled",
    ];

    /// <summary>
    /// The last server's part of the game is set aside, and this one's taken up where it was left: a prize may wait there. It stays out of
    /// the saved game, which may go up to a server's cloud: whoever runs that could use the identity on any other.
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
