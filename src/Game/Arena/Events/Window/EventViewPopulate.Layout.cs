/*
 * Builds the widget tree of the main page once, when the constructor runs, and fills the fields
 * that the rest of the class reads. A header row and the buttons stay in place around a scroll
 * list, which holds the panels for the different states of an event together. Populate later
 * switches these panels on and off instead of rebuilding them.
 */
using static Vorniks.EventView;

namespace Vorniks;

partial class EventViewPopulate
{
    void Layout(EventView view)
    {
        Gap = Theme.Gap;
        Add(new Row
        {
            Gap = Theme.Gap, Height = Theme.TouchHeight,
            Children =
            [
                status = new Label(Theme.Plate) { Upper = true, Grow = 1, Align = TextAlign.Left, Colour = Theme.Highlight },
                timeLabel = new Label(Theme.Caption),
                timeCounter = new Label(Theme.Plate) { Width = 250 },
                new IconButton("hud/info", size: Theme.TouchHeight) { Name = "LeagueInfo", Pressed = WithTap(OnLeagueInfo) },
            ],
        });
        Add(new ScrollList
        {
            Content =
            [
                locked = new EventViewLocked(),
                notStarted = new EventViewNotStarted(),
                finalRewards = new EventViewCompleted(),
                standing = StandingLayout(),
                exclusiveRewardPanel = new EventExclusiveCard(),
                infoPanel = new Column { Gap = 6, Children = rewards },
                waiting = new EventViewWaiting(),
                topTappers = new EventViewTop(WithTap(view.OnMoreInfo)),
            ],
        });
        previousEventButton = new Button { Pressed = WithTap(view.DisplayPreviousEvent), Label = { Active = true } };
        // The arrow goes before a translated text, so the label is composed by a function and not
        // set by a key.
        previousEventButton.Label.Compose(() => "< " + Locale.GetString("PREVIOUS_EVENT"));
        Add(new ButtonRow(
            previousEventButton,
            new Button("EVENT_ALL_REWARDS") { Pressed = WithTap(view.OnShowAllRewards) },
            collectBtn = new Button("EVENT_COLLECT", Hue.Green) { Pressed = view.OnCollectRewards }));
    }

    /// <summary>
    /// Runs while Layout is still building its list, and sets score, rank and hint on the way,
    /// which ShowStanding needs.
    /// </summary>
    Widget StandingLayout() => new Column
    {
        Background = Theme.Inset, Padding = (Theme.Padding, Theme.Gap),
        Children =
        [
            new Row
            {
                Children =
                [
                    score = new Label(Theme.BigNumber) { Grow = 1, Align = TextAlign.Left },
                    rank = new Label(Theme.Title) { Align = TextAlign.Right },
                ],
            },
            hint = new Paragraph(style: Theme.Caption) { Align = TextAlign.Left },
        ],
    };
}
