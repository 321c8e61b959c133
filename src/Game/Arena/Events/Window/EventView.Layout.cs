namespace Vorniks;

partial class EventView
{
    [Template("Hud/Events/EventView")]
    static Widget Layout(EventView view) => new Window
    {
        Dismissed = view.OnExitPressed,
        Panel = { Width = Theme.ScreenWidth, Height = 2160 },
        Body = { Gap = Theme.Gap },
        Content =
        [
            view.banner = new EventBanner(),
            view.eventInfo = new EventViewPopulate(view) { Grow = 1 },
            view.rewardList = new EventViewRewardList { Active = false },
            view.moreInfoView = new EventViewMoreInfo { Grow = 1, Active = false },
            view.previousEvent = new EventViewPrevious { Grow = 1, Active = false },
        ],
    };

    /// <summary>Adds the tap sound to the action of a button on one of the window's pages.</summary>
    internal static Action WithTap(Action act) => () =>
    {
        Sound.PlayInterfaceTapSound();
        act();
    };
}
