/*
 * Turns the records from the game service into a sorted list, with a bar for the number won. Show
 * opens the window and passes the records to Fill, which builds rows, sets the bar and then gives
 * the list its length. The list's own Fill callback reads rows by index when it shows a row.
 * Layout creates the widgets, so it must have run before Fill touches them.
 */
namespace Vorniks;

/// <summary>The list of achievements: those closest to being won come first, those already won come last.</summary>
public sealed class AchievementsWindow : Popup
{
    LongList<AchievementRow> list = null!;
    Bar total = null!;
    (AchievementID Id, double Percent)[] rows = [];

    public static void Show(IReadOnlyList<AchievementRecord> records) => Open<AchievementsWindow>().Fill(records);

    void Fill(IReadOnlyList<AchievementRecord> records)
    {
        // An achievement without a record gets the default record, so it is listed at 0 percent
        // instead of being left out. Ties keep the order of the enum, because the sort is stable.
        rows =
        [
            .. from id in Enum.GetValues<AchievementID>()
               let record = records.FirstOrDefault(record => record.Id == AchievementUtils.GetID(id))
               orderby record.Completed, record.PercentCompleted descending
               select (id, record.PercentCompleted),
        ];
        var won = rows.Count(row => row.Percent >= 100);
        total.Value = (float)won / rows.Length;
        total.Label.Text = $"{won}/{rows.Length}";
        list.Count = rows.Length;
    }

    [Template("Hud/AchievementsWindow")]
    static Widget Layout(AchievementsWindow screen) => new Window("SETTINGS_ACHIEVEMENTS")
    {
        Tall = true,
        Content =
        [
            new Row
            {
                Gap = Theme.Gap,
                Children = [new Picture("hud/trophy", Theme.LargeIcon), screen.total = new Bar(height: 76) { Grow = 1 }],
            },
            screen.list = new LongList<AchievementRow>
            {
                RowHeight = 232, Fill = (row, index) => row.Show(screen.rows[index].Id, screen.rows[index].Percent),
            },
        ],
    };

    [Sample("Achievements: a few won")]
    static void Some()
    {
        A.Player(level: 40).Plays();
        // 99.9 is still below 100, so this sample shows 2 won, with KnockKnock at the top of the
        // list.
        Show([new("GetPerky", 100), new("Collector", 81), new("BountyHunter", 40), new("KnockKnock", 99.9), new("GemSplicer", 100)]);
    }

    [Sample("Achievements: all won")]
    static void All()
    {
        A.Player().Plays();
        Show([.. Enum.GetNames<AchievementID>().Select(id => new AchievementRecord(id, 100))]);
    }
}
