namespace Vorniks;

/// <summary>A red sticker, tilted on a corner of its parent: "-40%", "x3".</summary>
public sealed class SaleTag : Widget
{
    public SaleTag(Anchor corner = Anchor.TopRight)
    {
        Floats = true;
        IgnoresPointer = true;
        Anchor = corner;
        Rotation = corner.HasFlag(Anchor.Left) ? 8 : -8;
        Background = Theme.Frame("ui/badge", 1.6f);
        Height = 84;
        MinWidth = 120;
        Padding = (24, 0, 24, 5);
        Label = Add(new Label(Theme.Heading));
    }

    public Label Label { get; }

    public void ShowSaving(int percent)
    {
        Active = true;
        Label.Bind("OFFER_RIBBON", percent);
    }

    /// <summary>Hides the tag if the goods are worth no more than their price.</summary>
    public void ShowValue(double multiplier)
    {
        Active = multiplier > 1;
        Label.Bind("STORE_VALUE", (int)multiplier);
    }
}
