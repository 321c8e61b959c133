namespace Vorniks;

/// <summary>A price in credits. It is dimmed and red while the player cannot pay it, but can still be tapped.</summary>
public sealed class CreditButton : Button
{
    public CreditButton(string? key = null, Hue hue = Hue.Green) : base(key, hue) => Price = new(Theme.Credit, format: NumberLabel.Whole);

    public void Show(double credits) => (Price!.Value, Price.Affordable) = (credits, Inventory.CanPay(credits));
}
