/*
 * Builds two headed sections once; Populate then refreshes the exclusive card and replaces the
 * tier rows, marking the one that equals the player's current tier.
 */
namespace Vorniks;

/// <summary>The page that lists all rewards of an event.</summary>
public sealed class EventViewRewardList : ScrollList
{
    readonly EventExclusiveCard exclusive;
    readonly Column tierContainer;

    public EventViewRewardList()
    {
        Rows.Add(new Divider("EVENT_EXCLUSIVE"));
        exclusive = Rows.Add(new EventExclusiveCard());
        Rows.Add(new Divider("EVENT_REWARDS_TITLE"));
        tierContainer = Rows.Add(new Column { Gap = Theme.SmallGap });
    }

    public void Populate(GameEvent gameEvent)
    {
        exclusive.Show(gameEvent);
        // Without this, each opening of the page would add another set of rows.
        tierContainer.DestroyChildren();
        foreach (var tier in gameEvent.tierRewards) tierContainer.Add(new EventTierReward()).Set(tier, tier == gameEvent.GetCurrentTier());
    }
}
