namespace Vorniks;

partial class TournamentJoinWindow
{
    [Template("Hud/TournamentJoinWindow")]
    static Widget Layout(TournamentJoinWindow screen) => screen.Frame(null,
        new ScrollList
        {
            Content =
            [
                new Divider("ARENA_RULES"),
                screen.rules = new TournamentRules(Theme.PrizeIcon, Theme.Body),
                new Divider("ARENA_REWARDS"),
                screen.rewardsModule = new RewardsModule(7),
                new Paragraph("HUNTERS_ARE_COMPUTER", Theme.Caption),
            ],
        },
        screen.bossRecovers = new RecoveryNote(),
        new Widget { Height = 270, Children = [screen.joinInterfaceParent = screen.JoinControls(), screen.waitProgress = Waiting()] });

    Widget JoinControls() => new Column
    {
        Gap = Theme.Gap, Justify = Justify.End,
        Children =
        [
            new Row
            {
                Gap = Theme.Gap,
                Children =
                [
                    new Label(Theme.Label, "ARENA_JOIN_NAME"),
                    nicknameInput = new TextInput { Grow = 1, MaxLength = OutsideText.LongestName, EditEnded = OnEditEnded },
                ],
            },
            Foot("TIME_LEFT", timeLeftLabel = new Label(Theme.Title), new Button("ARENA_JOIN", Hue.Green) { Pressed = OnEnterButton }),
        ],
    };

    static Widget Waiting() =>
        new Column { Justify = Justify.Centre, Children = [new BusyMarker(), new Label(Theme.Heading, "ARENA_JOIN_WAIT")] };
}
