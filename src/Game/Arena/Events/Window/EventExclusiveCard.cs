namespace Vorniks;

/// <summary>The prize for everybody who has enough points, and how far the player is from it.</summary>
public sealed class EventExclusiveCard : Row
{
    readonly RewardCell thumb;
    readonly Label rewardName, requirement;
    readonly Bar progress;

    public EventExclusiveCard()
    {
        Background = Theme.Card;
        Padding = (Theme.Gap, Theme.Gap, Theme.Padding, Theme.Gap);
        Gap = Theme.Gap;
        thumb = Add(new RewardCell(size: 190) { Name = "ExclusiveItem", Pressed = OnShowExclusiveItem });
        rewardName = new Label(Theme.Heading) { Align = TextAlign.Left, Colour = Theme.Highlight };
        requirement = new Paragraph(style: Theme.Caption) { Align = TextAlign.Left };
        progress = new Bar(Hue.Green, 64);
        Add(new Column { Grow = 1, Justify = Justify.Centre, Gap = 4, Children = [rewardName, requirement, progress] });
    }

    /// <summary>Hides the card if the event has no such prize.</summary>
    public void Show(GameEvent gameEvent)
    {
        var exclusive = gameEvent.GetExclusiveReward();
        Active = exclusive != null;
        if (exclusive == null) return;

        var (points, needed) = (gameEvent.GetPlayerScore(), exclusive.threshold);
        thumb.Show(exclusive.rewards[0]);
        thumb.Ticked = exclusive.IsWon(gameEvent);
        rewardName.Text = CommonUtils.GetBonusObjectNameLocalized(exclusive.rewards[0], includeNumber: true);
        requirement.Bind("WIN_EXCLUSIVE_EVENT_REWARD", needed);
        progress.Value = thumb.Ticked ? 1 : (float)points / needed;
        if (points == 0) progress.Label.Bind("REQUIRES", needed);
        else progress.Label.Text = $"{Math.Min(points, needed)} / {needed}";
    }

    public void OnShowExclusiveItem()
    {
        Sound.PlayInterfaceTapSound();
        var reward = thumb.Reward!;
        if (reward.inventoryItemId == "") Scene.bonusConfirmation.ShowForBonusObject(reward, 0, 0, null, showBuyButton: false);
        else if (Inventory.GetInventoryItem(reward.inventoryItemId) is { } item) Scene.ShowItem(item);
    }
}
