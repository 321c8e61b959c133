namespace Vorniks;

/// <summary>Advertises the prize for points on the main page before the event starts, when nobody can have any points yet.</summary>
public class EventViewNotStarted : Column
{
    readonly RewardCell exclusiveRewardView = new(size: Theme.HugeIcon);
    readonly Label exclusiveItemName = new(Theme.Plate) { Colour = Theme.Highlight };
    readonly Label exclusiveItemRequirement = new Paragraph();

    public EventViewNotStarted()
    {
        Padding = (0, 0, 0, Theme.Gap);
        Add(new RewardBurst(380) { Children = [exclusiveRewardView] });
        Add(exclusiveItemName);
        Add(exclusiveItemRequirement);
    }

    public void Show(GameEvent gameEvent)
    {
        var exclusive = gameEvent.GetExclusiveReward();
        Active = exclusive != null;
        if (exclusive == null) return;
        exclusiveRewardView.Show(exclusive.rewards[0]);
        exclusiveItemName.Text = CommonUtils.GetBonusObjectNameLocalized(exclusive.rewards[0], includeNumber: true);
        exclusiveItemRequirement.Bind("WIN_EXCLUSIVE_EVENT_REWARD", exclusive.threshold);
    }
}

/// <summary>Shows the prize for points to players who have not unlocked events yet, with the level that they need.</summary>
public sealed class EventViewLocked : EventViewNotStarted
{
    readonly Chip unlockHint;

    public EventViewLocked() => unlockHint = Add(new Chip(icon: "hud/lock"));

    protected override void OnEnabled() => unlockHint.Label.Bind("UNLOCK_LEVEL", Game.GetFeatureUnlockLevel("events"));
}

/// <summary>Shown on the main page between the end of an event and its results.</summary>
public sealed class EventViewWaiting : Column
{
    public EventViewWaiting()
    {
        Padding = Theme.Padding;
        Add(new Picture("hud/event_league", Theme.HugeIcon));
        Add(new Paragraph("ARENA_WAIT_RESULTS"));
    }
}
