namespace Vorniks;

/// <summary>
/// The window of the live event: a banner with the patron, and below it the main page or another page that the player has opened.
/// </summary>
public sealed partial class EventView : Popup
{
    public EventViewPopulate eventInfo = null!;
    public EventViewRewardList rewardList = null!;
    public EventViewMoreInfo moreInfoView = null!;
    public EventViewPrevious previousEvent = null!;

    EventBanner banner = null!;
    TimeSpan enableTime;

    /// <summary>Created on first use, and hidden until <see cref="Show"/> is called.</summary>
    public static EventView Instance => Shared.Find<EventView>() ?? Scene.LoadUITemplate<EventView>(active: false, modal: false);

    protected override bool IsKept => true;

    /// <summary>Opens the window with the current event or, if there is none, with the previous one.</summary>
    public void Show()
    {
        window.Show();
        enableTime = Clock.Uptime;
        ShowMainPage();
    }

    public void SetEvent(GameEvent gameEvent)
    {
        ShowHead(gameEvent);
        eventInfo.Populate(gameEvent);
    }

    public void DisplayPreviousEvent()
    {
        if (Events.previousEvent is not { } previous)
        {
            Log.Info("[GameEvents] Cannot display the previous event. Not valid.");
            window.Hide();
            return;
        }
        TurnTo(previousEvent);
        ShowHead(previous);
        previousEvent.SetFromEvent(previous);
    }

    public void OnShowAllRewards()
    {
        if (Events.currentEvent is not { } current) return;
        TurnTo(rewardList);
        rewardList.Populate(current);
    }

    public void OnMoreInfo()
    {
        if (Events.currentEvent is not { } current) return;
        TurnTo(moreInfoView);
        moreInfoView.SetFromEvent(current);
    }

    public void OnCollectRewards()
    {
        Close();
        if (window.IsClosing) Events.OnCollectRewards();
    }

    /// <summary>Goes back to the main page, or closes the window if the player is already there or no event is running.</summary>
    public void OnExitPressed()
    {
        if (eventInfo.Active || Events.currentEvent == null) Close();
        else
        {
            Sound.PlayInterfaceTapSound();
            ShowMainPage();
        }
    }

    public void ResetTopLists()
    {
        previousEvent.Reset();
        moreInfoView.Reset();
    }

    protected override void OnOpened()
    {
        Shared.Set(this);
        Observe(GameEvent.Changed, OnEventChanged);
    }

    protected override void OnClosed() => Analytics.SendCheckLTEEvent((Clock.Uptime - enableTime).TotalSeconds);

    void OnEventChanged()
    {
        if (!window.Active || window.IsClosing || previousEvent.Active) return;
        if (Events.currentEvent is not { } current) DisplayPreviousEvent();
        else if (current.CouldDisplay()) SetEvent(current);
    }

    void ShowMainPage()
    {
        if (Events.currentEvent is not { } current) DisplayPreviousEvent();
        else
        {
            TurnTo(eventInfo);
            SetEvent(current);
        }
    }

    void ShowHead(GameEvent gameEvent)
    {
        window.Title.Text = gameEvent.GetEventName();
        banner.Show(gameEvent);
    }

    void TurnTo(Widget page)
    {
        foreach (var other in (Widget[])[eventInfo, rewardList, moreInfoView, previousEvent]) other.Active = other == page;
    }
}
