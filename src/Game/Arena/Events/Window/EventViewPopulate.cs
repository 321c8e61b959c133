/*
 * Fills the main page from one event. Populate remembers the event, decides from its status, its
 * prize and the feature lock which panels are visible, and lets ShowStatus, ShowStanding and
 * ShowTiers write the texts and rows. OnFrame keeps the countdown running between calls, using the
 * remembered event.
 */
using Status = Vorniks.GameEvent.Status;

namespace Vorniks;

/// <summary>The main page of an event: the time left, the player's points and rank, and the rewards for this rank and the next.</summary>
public sealed partial class EventViewPopulate : Column
{
    readonly EventTierReward[] rewards = [new(), new(), new()];

    Label status = null!, timeLabel = null!, timeCounter = null!, score = null!, rank = null!, hint = null!;
    Widget standing = null!, infoPanel = null!;
    Button collectBtn = null!, previousEventButton = null!;
    EventExclusiveCard exclusiveRewardPanel = null!;
    EventViewLocked locked = null!;
    EventViewNotStarted notStarted = null!;
    EventViewWaiting waiting = null!;
    EventViewCompleted finalRewards = null!;
    EventViewTop topTappers = null!;
    GameEvent? gameEvent;

    public EventViewPopulate(EventView view) => Layout(view);

    public void Populate(GameEvent shown)
    {
        gameEvent = shown;
        var isOpen = Game.IsFeatureUnlocked("events");
        // These panels are cleared first because at most one of them is wanted, and the branches
        // below call Show on that one. The locked and not-started panels turn themselves on only
        // if the event has an exclusive reward.
        locked.Active = notStarted.Active = exclusiveRewardPanel.Active = false;
        waiting.Active = shown.status == Status.PendingResult;
        finalRewards.Active = collectBtn.Active = shown.HasPrize;
        infoPanel.Active = !shown.HasPrize;
        standing.Active = isOpen && shown.status != Status.Created && !shown.HasPrize;
        previousEventButton.Active = isOpen && shown.status == Status.Created && Events.previousEvent != null;

        ShowStatus(shown);
        ShowStanding(shown);
        ShowTiers(shown);
        // The order decides: a prize comes before the lock, so a player with something to collect
        // sees it even while events are locked.
        if (shown.HasPrize) finalRewards.SetRewards(shown);
        else if (!isOpen) locked.Show(shown);
        else if (shown.status == Status.Created) notStarted.Show(shown);
        else exclusiveRewardPanel.Show(shown);
        topTappers.Populate(shown);
    }

    public void OnLeagueInfo() => Scene.confirmationWindow.ShowWithTitle(
        Locale.GetString("EVENT_SUBTITLE"), Locale.GetString("EVENT_LEAGUE_INFO_DESC", gameEvent?.GetExclusiveReward()?.threshold ?? 0),
        infoOnly: true, ConfirmationWindow.OnYes(EventView.WithTap(EventView.Instance.OnShowAllRewards)));

    protected override void OnFrame(float seconds)
    {
        if (timeCounter.Active && gameEvent != null) timeCounter.SetCountdown(gameEvent.TimeLeft);
    }

    void ShowStatus(GameEvent shown)
    {
        (status.Key, timeLabel.Key) = shown.status switch
        {
            Status.Created => ("EVENT_WILL_START", "EVENT_START_IN"),
            Status.Active => ("EVENT_IN_PROGRESS", "TIME_LEFT"),
            Status.PendingResult => ("EVENT_PENDING_RESULTS", (string?)null),
            _ => ("EVENT_ENDED", null),
        };
        // A status without a caption for the time, such as a pending result, hides the counter
        // too, and OnFrame then leaves it alone.
        timeLabel.Active = timeCounter.Active = timeLabel.Key != null;
    }

    void ShowStanding(GameEvent shown)
    {
        score.Bind("EVENT_SCORE", shown.GetPlayerScore());
        rank.Active = shown.GetPlayerRank() > 0;
        rank.Bind("RANK_TEXT", shown.GetPlayerRank());

        var next = shown.GetNextTier();
        // An empty leaderboard already tells the player how to get onto it, so it needs no hint.
        hint.Active = shown is { status: Status.Active, leaderboard.entries.Count: > 0 } && (next != null || !rank.Active);
        // For a ranked player without a next tier the hint is already hidden, so its old text can
        // stay.
        if (!rank.Active) hint.Key = "EVENT_NO_RESULTS";
        else if (next != null) hint.Bind("EVENT_NEXT_TIER", next.GetBracketString(), CommonUtils.ListRewards(next.rewards));
    }

    /// <summary>Shows the two best tiers and, as the third row, the player's own tier if it is further down.</summary>
    void ShowTiers(GameEvent shown)
    {
        var own = shown.status is Status.Active or Status.Closed ? shown.GetCurrentTier() : null;
        var ownPosition = own == null ? -1 : shown.tierRewards.IndexOf(own);
        foreach (var (i, row) in rewards.Index())
        {
            // The first two rows take tiers 0 and 1. The last takes the larger of 2 and the
            // player's position: with the own tier at 5 the rows show 0, 1 and 5; with it at 1, or
            // missing (-1), they show 0, 1 and 2. A position past the end gives null and hides the
            // row.
            var tier = shown.tierRewards.ElementAtOrDefault(i == rewards.Length - 1 ? Math.Max(i, ownPosition) : i);
            row.Active = tier != null;
            row.Set(tier, isCurrent: tier == own);
        }
    }
}
