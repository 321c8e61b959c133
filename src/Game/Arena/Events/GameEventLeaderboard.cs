namespace Vorniks;

/// <summary>The top ten of a live event, or the top five, the player and the player's neighbours.</summary>
public sealed class GameEventLeaderboard
{
    public enum State { NotAvailable, Rebuilding, Available, Final, WaitingForLeaderboards }

    public const int LeadersAboveNeighbours = 5;

    public State state;

    /// <summary>Best first.</summary>
    public List<Entry> entries = [];

    /// <summary>True if the entries are simply the top ten, without the player's neighbours.</summary>
    public bool isInTop;
    public Entry? playerEntry;

    /// <summary>-1 for a player without points.</summary>
    public int currentRank => playerEntry?.rank ?? -1;

    /// <summary>A made-up leaderboard for the test event.</summary>
    public static GameEventLeaderboard MakeNotInTop()
    {
        var board = new GameEventLeaderboard { state = State.Available };
        for (var i = 0; i < LeadersAboveNeighbours; i++) board.AddScore(new($"Bot {i}", $"bot_id_{i}", 500 - i, 1 + i));
        for (var i = 0; i < 5; i++)
            board.AddScore(i == 2
                ? new(Game.nickname, Arena.userID, 112, 8)
                : new($"BotAround{i}", $"bot_around_id_{i}", 114 - i, 6 + i));
        return board;
    }

    public void Clear()
    {
        entries.Clear();
        playerEntry = null;
    }

    public void AddScore(Entry entry)
    {
        entries.Add(entry);
        if (entry.userID == Arena.userID) playerEntry = entry;
    }

    /// <summary>Replaces all entries. If the payload cannot be read, this throws, and the leaderboard stays as it was.</summary>
    public void Read(JsonData payload)
    {
        var isPlain = payload["in_top10"].Flag == true || !payload.NeedFlag("active_in_event");
        var top = Entries(payload.Need("top10"));
        var me = isPlain ? null : Entry.FromJSON(payload["me"]);
        List<Entry> read = me == null
            ? top
            : [.. top.Take(LeadersAboveNeighbours), .. Entries(payload["above"]), me, .. Entries(payload["below"])];

        Clear();
        foreach (var entry in read.OrderByDescending(entry => entry.score)) AddScore(entry);
        playerEntry = me ?? playerEntry;
        isInTop = isPlain;
    }

    static List<Entry> Entries(JsonData oneOrMany) =>
        oneOrMany.IsObject ? [Entry.FromJSON(oneOrMany)] : [.. oneOrMany.Items.Select(Entry.FromJSON)];

    public sealed record Entry(string userName, string userID, int score, int rank)
    {
        public static Entry FromJSON(JsonData json) =>
            new(json.NeedText("userName"), json.NeedText("userID"), json.NeedInt("score"), json.NeedInt("rank"));
    }
}
