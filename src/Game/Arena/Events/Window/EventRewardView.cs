namespace Vorniks;

/// <summary>One reward of an event with its amount and name beside it.</summary>
public sealed class EventRewardView : Row
{
    readonly RewardCell cell;
    readonly Label label;

    public EventRewardView(float size = 104)
    {
        Gap = Theme.SmallGap;
        cell = Add(new RewardCell(size: size) { Label = { Active = false } });
        label = Add(new Label(Theme.SmallLabel) { Grow = 1, Height = size, Wraps = true, Align = TextAlign.Left });
    }

    public void Set(BonusObject bonusObject)
    {
        cell.Show(bonusObject);
        label.Text = CommonUtils.GetBonusObjectNameLocalized(bonusObject, includeNumber: true);
    }
}
