namespace Vorniks;

/// <summary>A reward with its name below. Tapping it shows the details.</summary>
public sealed class RewardTile : Column
{
    readonly Label name;

    public RewardTile(float size = Theme.CellSize)
    {
        (Grow, Gap) = (1, 2);
        Cell = Add(new RewardCell(size: size));
        name = Add(new Paragraph(null, Theme.SmallLabel) { Height = 104, VerticalAlign = VerticalAlign.Top });
    }

    public RewardCell Cell { get; }

    /// <summary>Null hides the tile.</summary>
    public void Show(BonusObject? reward)
    {
        Active = reward != null;
        if (reward == null) return;
        Cell.Show(reward);
        (Cell.Pressed, Cell.Ticked) = (() => ShowDetails(reward), reward.bonusType == BonusType.Object && SpecialOffer.IsOwned(reward));

        // The smallest gem is drawn larger, because it would look lost in its frame.
        if (reward.bonusType is BonusType.GemStackPower or BonusType.GemStackSpecial) Cell.Frame.Picture.Scale = new(1.6f);

        // The names already contain the amount, except those of charges.
        if (reward.bonusType is not (>= BonusType.NukeCharge and <= BonusType.ShieldCharge)) Cell.Label.Text = "";
        name.Colour = reward.bonusType == BonusType.LegendaryObject ? Theme.Legendary : Colour.White;
        name.Compose(() => NameOf(reward));
    }

    static string NameOf(BonusObject reward)
    {
        var name = CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: true);
        return reward.bonusType == BonusType.LegendaryObject ? $"{Locale.GetString("LEGENDARY")}\n{name}" : name;
    }

    static void ShowDetails(BonusObject reward)
    {
        if (reward.bonusType == BonusType.ProfilePortrait) return;
        Sound.PlayInterfaceTapSound();
        var isItem = reward.bonusType is BonusType.Object or BonusType.Artefact;
        if (isItem && Inventory.GetInventoryItem(reward.inventoryItemId) is { } item) Scene.ShowItem(item);
        else Scene.bonusConfirmation.ShowForBonusObject(reward, 0, 0, null, showBuyButton: false);
    }
}
