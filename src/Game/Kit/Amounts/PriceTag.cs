namespace Vorniks;

/// <summary>An icon and an amount: a price, a reward, a value of an item.</summary>
public class PriceTag : Row
{
    /// <param name="style">Null means <see cref="Theme.Price"/>. The icon's size depends on the style's.</param>
    public PriceTag(Sprite? icon, TextStyle? style = null, NumberFormat? format = null)
    {
        style ??= Theme.Price;
        (Gap, Justify) = (8, Justify.Centre);
        Icon = Add(new Picture(icon, style.Size * 1.25f));
        Label = Add(new NumberLabel(style, format));
    }

    public Picture Icon { get; }
    public NumberLabel Label { get; }

    public double Value
    {
        get => Label.Value;
        set => Label.Value = value;
    }

    /// <summary>False shows the amount in red, and dims the button that has this price.</summary>
    public bool Affordable
    {
        get;
        set
        {
            if (field == value) return;
            (field, Label.Colour) = (value, value ? Label.Style.Colour : Theme.Bad);
            AffordableChanged?.Invoke();
        }
    } = true;

    internal Action? AffordableChanged { get; set; }
}
