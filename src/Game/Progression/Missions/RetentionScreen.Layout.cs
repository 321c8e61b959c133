namespace Vorniks;

partial class RetentionScreen
{
    [Template("Hud/Retention/RetentionScreen")]
    static Widget Layout(RetentionScreen screen) => new Window("MISSIONS_TITLE")
    {
        Tall = true,
        Content =
        [
            new TabBar(
                screen.missionsButton = new Tab("MISSIONS_TITLE", "hud/missions")
                {
                    Changed = screen.OnMissionsTapped,
                    Children = [screen.missionNotification = new Badge { Active = false }],
                },
                screen.fugitiveButton = new Tab("FUGITIVES_TITLE", "hud/fugitive")
                {
                    Changed = screen.OnFugitiveTapped,
                    Children = [screen.fugitiveNotification = new Badge { Active = false }],
                }),
            screen.missionList = new LongList<MissionEntryView>
            {
                Active = false, RowHeight = MissionEntryView.Pitch, Gap = 0,
                Fill = (row, index) => row.Populate(Missions.missions[index]),
            },
            screen.fugitiveParent = new Column
            {
                Active = false, Grow = 1, Gap = Theme.Gap,
                Children =
                [
                    new Label(Theme.Body, "FUGITIVES_TEXT"),
                    screen.bossRecovers = new RecoveryNote(),
                    screen.fugitiveList = new LongList<FugitiveEntryView>
                    {
                        RowHeight = FugitiveEntryView.RowHeight,
                        Fill = (row, index) => row.Populate(screen.days[index], screen),
                    },
                ],
            },
        ],
    };
}
