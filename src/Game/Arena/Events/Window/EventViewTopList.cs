using Entry = Vorniks.GameEventLeaderboard.Entry;

namespace Vorniks;

/// <summary>A page with the long ranking of an event that is over. It is fetched once, and kept until <see cref="Reset"/>.</summary>
public abstract class EventViewTopList : Column
{
    readonly LongList<RankingRow> entryList;
    readonly Widget topLoading, head;
    List<Entry>? entries;
    GameEvent gameEvent = null!;

    /// <param name="head">A widget that says how the player did. It appears together with the list.</param>
    private protected EventViewTopList(Widget head)
    {
        Gap = Theme.Gap;
        this.head = Add(head);
        topLoading = Add(new BusyMarker());
        entryList = Add(new LongList<RankingRow> { RowHeight = RankingRow.RowHeight, Gap = 6, Fill = FillRow });
    }

    protected int totalPlayers { get; private set; } = -1;

    public static Sprite? BadgeOf(EventReward? tier) =>
        Graphics.GetEventBadge(tier is { badge: not EventBadge.None } ? tier.badge : EventBadge.Placeholder);

    /// <summary>Call this while the page is shown. Hiding the page cancels its request, and the next call asks again.</summary>
    public void SetFromEvent(GameEvent shown)
    {
        if (shown != gameEvent) Reset();
        gameEvent = shown;
        Populate();
        StopAllRoutines();
        if (entries == null) StartRoutine(GetEventTop());
    }

    public void Reset()
    {
        totalPlayers = -1;
        entries = null;
        entryList.Count = 0;
    }

    protected abstract void ShowResult(GameEvent shown);

    IEnumerator<Wait> GetEventTop()
    {
        var request = GameEventsManager.AskAbout(gameEvent.id, "top");
        yield return Wait.For(request);
        if (GameEventsManager.HasFailed(request, "extra event info")) yield break;
        if (Events.GetResponse(request.Utf8, gameEvent.id) is not { } reply) yield break;

        entries = reply.Read(json => json["top"].Items.Select(Entry.FromJSON).ToList(), "[GameEvents] Failed to get extra event info: ");
        totalPlayers = reply["total_players"].Int ?? entries?.Count ?? -1;
        Populate();
    }

    void Populate()
    {
        (head.Active, topLoading.Active) = (entries != null, entries == null);
        entryList.Count = entries?.Count ?? 0;
        entryList.Refresh();
        if (entries != null) ShowResult(gameEvent);
    }

    void FillRow(RankingRow row, int index)
    {
        var entry = entries![index];
        var isOwn = entry.userID == Arena.userID;
        row.Show(entry.rank, entry.userName, $"{entry.score}", isOwn, BadgeOf(gameEvent.GetTierForRank(entry.rank)));
    }
}

/// <summary>The page that says how the previous event ended for the player.</summary>
public sealed class EventViewPrevious : EventViewTopList
{
    readonly Label playerResult;

    public EventViewPrevious() : this(new Paragraph(style: Theme.Message)) { }

    EventViewPrevious(Label result) : base(result) => playerResult = result;

    protected override void ShowResult(GameEvent shown)
    {
        if (shown.GetPlayerRank() < 1) playerResult.Key = "PREVIOUS_EVENT_NO_RANK";
        else playerResult.Bind("PREVIOUS_EVENT_RANK", Yellow(shown.GetPlayerRank()), Yellow(totalPlayers));

        static string Yellow(int number) => $"<color=yellow>{number}</color>";
    }
}

/// <summary>The page with the whole ranking of the current event.</summary>
public sealed class EventViewMoreInfo : EventViewTopList
{
    readonly Label totalPlayersText = new(Theme.BigNumber), ownRank = new(Theme.BigNumber);
    readonly Picture ownBadge = new(null, Theme.LargeIcon);

    public EventViewMoreInfo() : this(new Row { Background = Theme.Inset, Padding = Theme.Gap }) { }

    EventViewMoreInfo(Row head) : base(head)
    {
        head.Add(new Column { Grow = 1, Children = [new Label(Theme.Caption, "EVENT_YOUR_RANK"), ownRank] });
        head.Add(ownBadge);
        head.Add(new Column { Grow = 1, Children = [new Label(Theme.Caption, "EVENT_PLAYERS"), totalPlayersText] });
    }

    protected override void ShowResult(GameEvent shown)
    {
        (totalPlayersText.Text, ownRank.Text) = ($"{totalPlayers}", $"{shown.GetPlayerRank()}");
        ownBadge.Sprite = BadgeOf(shown.GetCurrentTier());
    }
}
