namespace Vorniks;

/// <summary>An icon and an amount: a price, a reward, a value of an item.</summary>
public class PriceTag : Row
{
    /// <param name="style">Null is <see cref="Theme.Price"/>. The icon goes with its size.</param>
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

    /// <summary>False writes it in red, and dims the button that asks for it.</summary>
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
