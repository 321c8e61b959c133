namespace Vorniks;

/// <summary>A card as wide as the store, with three rewards at one price: a special offer or a bundle.</summary>
public class PackCard : Panel
{
    readonly RewardTile[] tiles = [new(), new(), new()];

    protected readonly Poster poster;
    protected readonly SaleTag value = new(Anchor.TopLeft) { Offset = new(-6, 4) };
    protected readonly Label title = new(Theme.Plate) { Upper = true };
    protected readonly Label description = new Paragraph(null, Theme.Caption) { Grow = 1, Colour = Colour.White };
    protected readonly TimerChip timer = new("STORE_ENDS_IN");
    protected readonly VipChip vipPoints = new();

    /// <summary>The column beside the rewards. Derived cards add their button at its end.</summary>
    protected readonly Column till;

    protected PackCard(Sprite? frame) : base(frame)
    {
        Padding = (32, 30, 32, 26);
        poster = new Poster(null, 320) { Width = 552, Children = [value] };
        till = new Column { Width = 370, Gap = 4, Justify = Justify.Centre, Children = [vipPoints] };
        Add(new Row { Gap = Theme.Gap, Children = [poster, new Column { Grow = 1, Children = [title, description, timer] }] });
        Add(new Row { Gap = Theme.SmallGap, Children = [.. tiles, till] });
    }

    protected void ShowRewards(BonusObject[] rewards)
    {
        for (var i = 0; i < tiles.Length; i++) tiles[i].Show(rewards.ElementAtOrDefault(i));
    }
}
