/*
 * Builds the panel for an event whose prize the player can collect. The constructor makes the
 * fixed widgets once and leaves the panel inactive; the main page turns it on while the event has
 * a prize, and SetRewards then refills the medal, rank, title and prize row.
 */
namespace Vorniks;

/// <summary>The player's medal, final rank, and everything that is about to be collected.</summary>
public sealed class EventViewCompleted : Column
{
    readonly Picture medal = new(null, 250);
    readonly Label title = new(Theme.Title) { Upper = true }, rank = new(Theme.Banner);
    readonly Row rewardList = new() { Justify = Justify.Centre, Gap = Theme.SmallGap, Background = Theme.Inset, Padding = Theme.Gap };

    public EventViewCompleted()
    {
        (Gap, Active) = (Theme.SmallGap, false);
        Add(new Row
        {
            Justify = Justify.Centre, Gap = 2 * Theme.LargeGap,
            Children =
            [
                new RewardBurst(270) { Children = [medal] },
                new Column { Justify = Justify.Centre, Children = [rank, title] },
            ],
        });
        Add(rewardList);
    }

    public void SetRewards(GameEvent gameEvent)
    {
        var tier = gameEvent.GetCurrentTier();
        medal.Sprite = EventViewTopList.BadgeOf(tier);
        rank.Bind("RANK_TEXT", gameEvent.GetPlayerRank());
        title.Text = tier?.GetBracketString() ?? "";

        // The old prizes go first, because the page can be populated again while it is open. A
        // player without a tier still gets the exclusive rewards listed.
        rewardList.DestroyChildren();
        foreach (var prize in gameEvent.WonExclusiveRewards.Concat(tier?.rewards ?? []))
            rewardList.Add(new EventRewardView(120) { Grow = 1 }).Set(prize);
    }
}
