namespace Vorniks;

/// <summary>What the player can pay with, to the last credit and token, as the prices beside it are written.</summary>
public sealed class PurseRow : Row
{
    readonly IPurse? purse = Shared.Find<IPurse>();
    readonly PriceTag credits = new(Theme.Credit, Theme.Label, NumberLabel.Whole);
    readonly PriceTag tokens = new("shop/token", Theme.Label);
    Watched<int> shown;

    /// <param name="isForTokens">Leaves out the credits, where only tokens can be paid.</param>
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
