/*
 * Chooses what the ranking section shows: the entries, a busy marker or a note that there are no
 * results. Populate derives one board state from the event and switches the parts by it, so at
 * most one of the three is visible.
 */
using BoardState = Vorniks.GameEventLeaderboard.State;

namespace Vorniks;

/// <summary>The ranking on the main page of an event.</summary>
public sealed class EventViewTop : Column
{
    readonly GameEventLeaderboardView view = new();
    readonly Widget loading = new BusyMarker(), noArenaFinished = new Paragraph("EVENT_NO_RESULTS", Theme.Caption), showMoreBtn;

    public EventViewTop(Action showMore)
    {
        Gap = Theme.SmallGap;
        showMoreBtn = new Button("EVENT_FULL_RANKING", Hue.Violet) { Width = 520, Pressed = showMore };
        foreach (var part in (Widget[])[new Divider("EVENT_RANKING"), view, loading, noArenaFinished, showMoreBtn]) Add(part);
    }

    public void Populate(GameEvent gameEvent)
    {
        // While results are pending, the board's own state is ignored, so the busy marker shows
        // even if the board is available. An event without a leaderboard otherwise gives null,
        // which hides the whole section.
        var state = gameEvent.status == GameEvent.Status.PendingResult ? BoardState.WaitingForLeaderboards : gameEvent.leaderboard?.state;
        Active = state != null && gameEvent.status != GameEvent.Status.Created && Game.IsFeatureUnlocked("events");
        view.Active = state is BoardState.Available or BoardState.Final;
        loading.Active = state is BoardState.Rebuilding or BoardState.WaitingForLeaderboards;
        noArenaFinished.Active = state == BoardState.NotAvailable;
        showMoreBtn.Active = gameEvent.status == GameEvent.Status.Closed && state == BoardState.Final;
        if (view.Active) view.SetValues(gameEvent.leaderboard!);
    }
}
