namespace Vorniks.LocalServices;

/// <summary>The window in which the store asks the player before it takes tokens.</summary>
public sealed partial class PurchaseSheet : Overlay
{
    Picture picture = null!;
    Label title = null!, description = null!, shortfall = null!, note = null!;
    PriceTag price = null!, purse = null!;
    Button pay = null!;
    Action<bool> answered = null!;

    /// <param name="answered">Called with true if the player wants to pay, even if there are too few tokens.</param>
    public static void Show(Product product, string picture, int tokens, Action<bool> answered)
    {
        var sheet = Templates.Instantiate<PurchaseSheet>();
        sheet.answered = answered;
        sheet.Fill(product, picture, tokens);
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        if (Shared.Find<GameplayScene>() is { GoesOnAlone: true }) Answer(false);
    }

    void Fill(Product product, string drawing, int tokens)
    {
        var missing = (int)product.Price - tokens;
        picture.Sprite = drawing;
        (title.Text, description.Text) = (product.Title, product.Description);
        (price.Value, purse.Value) = ((int)product.Price, tokens);
        purse.Affordable = missing <= 0;
        pay.Dimmed = shortfall.Active = missing > 0;
        shortfall.Bind("TILL_SHORT", missing);
        note.Bind("TILL_NO_MONEY", Purse.TokensEachDay);
    }

    void Answer(bool pays) => CloseThen(() => answered(pays));
}
