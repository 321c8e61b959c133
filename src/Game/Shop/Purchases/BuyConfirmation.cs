namespace Vorniks;

/// <summary>Offers one thing, or a bundle of it, for credits. The window only asks; its handler makes the purchase.</summary>
public abstract class BuyConfirmation : ConfirmationWindow
{
    /// <summary>True if the player chose the bundle, false for a single one.</summary>
    public bool bundleChosen;

    protected CreditButton buyButton = null!, buyBundleButton = null!;

    public void OnBuyBundleButton()
    {
        if (AnimInProgress || !frame.Active) return;
        bundleChosen = true;
        OnOKButton();
    }

    /// <summary>The goods on offer, with rays behind them.</summary>
    protected static Widget Showcase(Picture goods) =>
        new RewardBurst { Children = [new Widget { Anchor = Anchor.Centre, Width = 300, Height = 300, Children = [goods] }] };

    protected ButtonRow BuyButtons() => new(
        buyButton = new CreditButton("BUY_ONE") { Pressed = OnOKButton },
        buyBundleButton = new CreditButton("BUY_TEXT") { Pressed = OnBuyBundleButton });

    protected void Offer(double price, double bundlePrice, Action<bool>? answered)
    {
        buyButton.Show(price);
        buyBundleButton.Show(bundlePrice);
        bundleChosen = false;
        ShowWithDelegate(answered);
        Lesson.CompleteIfPending(Lesson.SpendCredits);
    }
}
