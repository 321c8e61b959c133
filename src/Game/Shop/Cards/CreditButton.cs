namespace Vorniks;

/// <summary>A price in credits, dimmed and in red while the player lacks them. It still takes taps.</summary>
public sealed class CreditButton : Button
{
    public CreditButton(string? key = null, Hue hue = Hue.Green) : base(key, hue) => Price = new(Theme.Credit, format: NumberLabel.Whole);

    public void Show(double credits) => (Price!.Value, Price.Affordable) = (credits, Inventory.CanPay(credits));
}
