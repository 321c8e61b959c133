namespace Vorniks;

/// <summary>The button at the edge of the battle that opens the live event.</summary>
public sealed class EventButton : FeatureButton
{
    public EventButton() : base("hud/events", "EVENT_BUTTON") => Pressed = () => Events.OnEventsPressed();

    public void UpdateButton()
    {
        var current = Events.currentEvent is { isMissingResources: false } shown ? shown : null;
        Active = (current != null || Events.previousEvent != null) && !CurrentMode.IsDuel
            && Game.IsFeatureUnlocked("events");
        if (!Active) return;

        Glows = current is { HasPrize: true };
        SetNotifications(Glows ? 1 : 0);
        ShowsState = current != null && !Network.IsTimeTampered();
        if (!ShowsState) return;
        if (current!.status == GameEvent.Status.Created) SetWaiting(current.startDate);
        else if (current.status == GameEvent.Status.Active) SetActive(current.endDate);
        else if (current.status != GameEvent.Status.Invalid) SetState("CLOSED", CommonUtils.ColorYellow);
    }
}
