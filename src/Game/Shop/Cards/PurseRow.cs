namespace Vorniks;

/// <summary>The exact number of credits and tokens that the player has, written like the prices beside it.</summary>
public sealed class PurseRow : Row
{
    readonly IPurse? purse = Shared.Find<IPurse>();
    readonly PriceTag credits = new(Theme.Credit, Theme.Label, NumberLabel.Whole);
    readonly PriceTag tokens = new("shop/token", Theme.Label);
    Watched<int> shown;

    /// <param name="isForTokens">True to leave out the credits, where only tokens are accepted.</param>
    public PurseRow(bool isForTokens = false)
    {
        Gap = Theme.Gap;
        Height = 64;
        Justify = Justify.Centre;
        Children = [new Label(Theme.Caption, "TILL_PURSE"), credits, tokens];
        credits.Active = !isForTokens;
        tokens.Active = purse != null;
        Active = !isForTokens || purse != null;
        OnFrame(0);
    }

    protected override void OnFrame(float seconds)
    {
        credits.Value = Inventory.totalCredits;
        if (purse is { Tokens: var held } && shown.Changes(held)) tokens.Label.Bind(held == 1 ? "TILL_ONE_TOKEN" : "TILL_TOKENS", held);
    }
}
