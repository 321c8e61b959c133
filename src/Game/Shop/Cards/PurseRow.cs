namespace Vorniks;

/// <summary>The play tokens that the player can pay with. His credits stand above every screen.</summary>
public sealed class PurseRow : Row
{
    readonly IPurse? purse = Shared.Find<IPurse>();
    readonly PriceTag tokens = new("shop/token", Theme.Label);
    Watched<int> shown;

    public PurseRow()
    {
        Gap = Theme.Gap;
        Height = 64;
        Justify = Justify.Centre;
        Active = purse != null;
        Children = [new Label(Theme.Caption, "TILL_PURSE"), tokens];
        OnFrame(0);
    }

    protected override void OnFrame(float seconds)
    {
        if (purse is { Tokens: var held } && shown.Changes(held)) tokens.Label.Bind(held == 1 ? "TILL_ONE_TOKEN" : "TILL_TOKENS", held);
    }
}
