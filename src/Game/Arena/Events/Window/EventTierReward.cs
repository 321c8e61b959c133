namespace Vorniks;

/// <summary>A row with one range of ranks, its medal and its rewards.</summary>
public sealed class EventTierReward : ListRow
{
    readonly Picture badgeIcon;
    readonly Label badgeName;
    readonly EventRewardView[] cells = [new(), new()];

    public EventTierReward()
    {
        Height = 132;
        Padding = (Theme.Gap, 0, Theme.SmallGap, 4);
        Gap = Theme.SmallGap;
        badgeIcon = Add(new Picture(null, 108));
        badgeName = Add(new Label(Theme.Label) { Width = 210, Align = TextAlign.Left });
        foreach (var cell in cells) Add(cell).Width = 360;
    }

    public void Set(EventReward? reward, bool isCurrent)
    {
        if (reward == null) return;
        Selected = isCurrent;
        badgeName.Text = reward.GetBracketString();
        SetBadgeItem(reward.badge);
        foreach (var (i, cell) in cells.Index())
        {
            cell.Active = i < reward.rewards.Count;
            if (cell.Active) cell.Set(reward.rewards[i]);
        }
    }

    public void SetBadgeItem(EventBadge badge) =>
        badgeIcon.Sprite = badge == EventBadge.None ? null : Graphics.GetEventBadge(badge);
}
