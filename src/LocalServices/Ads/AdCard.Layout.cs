/*
 * Builds the advert window and fills the fields that the rest of the class changes later. Two
 * panels share the area at the bottom: one for watching and one that asks whether to leave. Only
 * the first is active at the start, and Ask swaps them by setting both, so one of them is active
 * at a time. Show writes to these fields as soon as Templates.Instantiate returns, so the layout
 * must have assigned them by then.
 */
namespace Vorniks.LocalServices;

partial class AdCard
{
    /// <summary>
    /// Dismissing the window takes the same path as the close button, through OnClose, so it also
    /// asks before a reward is lost.
    /// </summary>
    [Template("Outside/AdCard")]
    static Widget Layout(AdCard card) => card.Over(new Window("AD_CARD_TITLE")
    {
        Tall = true,
        ShadeDismisses = false,
        Dismissed = card.OnClose,
        Content =
        [
            new Widget { Background = Theme.Inset, Grow = 1, Padding = Theme.SmallGap, Children = [card.picture = new PlaceView()] },
            card.name = new Label(Theme.Title) { Upper = true, Colour = Theme.Highlight },
            new Widget { Height = 330, Children = [card.WatchingLayout(), card.QuestionLayout()] },
        ],
    });

    /// <summary>
    /// The slogan gets no text here, because its key depends on the advert's number, which Show
    /// knows.
    /// </summary>
    Widget WatchingLayout() => watching = new Column
    {
        Gap = Theme.Gap,
        Children =
        [
            slogan = new Paragraph(style: Theme.Message) { Grow = 1 },
            new Row
            {
                Gap = Theme.LargeGap,
                Justify = Justify.Centre,
                Children =
                [
                    new Column
                    {
                        // Show turns off both the countdown and the bar if there is no reward to
                        // wait for.
                        Grow = 1, Gap = Theme.SmallGap, Justify = Justify.Centre,
                        Children = [countdown = new Label(Theme.Heading), progress = new Bar(Hue.Gold)],
                    },
                    close = new Button("AD_CARD_CLOSE") { Name = "Close advert", Width = 400, Pressed = OnClose },
                ],
            },
        ],
    };

    // "Keep watching" is where "Close" was before, so that a double click does not cost the reward.
    Widget QuestionLayout() => question = new Column
    {
        Gap = Theme.Gap,
        Active = false,
        Children =
        [
            new Paragraph("AD_CARD_LEAVE", Theme.Message) { Grow = 1 },
            new ButtonRow(
                new Button("AD_CARD_CLOSE", Hue.Red) { Name = "Leave advert", Pressed = Leave },
                new Button("AD_CARD_STAY", Hue.Green) { Pressed = () => Ask(false) }),
        ],
    };
}
