namespace Vorniks;

public sealed class AchievementRow : ListRow
{
    readonly ItemCell cell = new() { IgnoresPointer = true };
    readonly Label title = new(Theme.Heading) { Align = TextAlign.Left };
    readonly Label task = new(Theme.Caption) { Align = TextAlign.Left, Wraps = true };
    readonly Bar progress = new(Hue.Green, height: 64) { Width = 200 };

    public AchievementRow()
    {
        Add(cell);
        Add(new Column { Grow = 1, Justify = Justify.Centre, Children = [title, task] });
        Add(progress);
    }

    public void Show(AchievementID id, double percent)
    {
        var (icon, tier) = AchievementUtils.LookOf(id);
        (cell.Frame.Icon, cell.Frame.Tier) = (icon, tier);
        (title.Key, task.Key) = (AchievementUtils.NameKey(id), AchievementUtils.NameKey(id) + "_DESC");
        Selected = cell.Ticked = percent >= 100;
        // Some achievements are reported only once they are won, and 0% would be wrong for those.
        progress.Active = percent is > 0 and < 100;
        progress.Value = (float)percent / 100;
        progress.Label.Bind("PERCENT", Math.Floor(percent));
    }
}
