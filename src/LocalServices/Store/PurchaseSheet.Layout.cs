/*
 * Lays out the till window from top to bottom and keeps the widgets that change in fields of the
 * sheet, so that Fill can set them for one product after Show has created the sheet.
 */
namespace Vorniks.LocalServices;

partial class PurchaseSheet
{
    const string Token = "shop/token";

    /// <summary>
    /// Dismissing the window counts as Cancel: both answer false, and the store reports that the
    /// user cancelled. Pay answers true even if Fill has dimmed it, and the store then declines the
    /// payment.
    /// </summary>
    [Template("Outside/PurchaseSheet")]
    static Widget Layout(PurchaseSheet sheet) => sheet.Over(new Window("TEST_PURCHASE_TITLE")
    {
        Dismissed = () => sheet.Answer(false),
        Content =
        [
            sheet.picture = new Picture(null, Theme.PrizeIcon),
            sheet.title = new Label(Theme.Heading) { Colour = Theme.Highlight },
            sheet.description = new Paragraph(),
            new Panel(Theme.Inset)
            {
                Children =
                [
                    Line("TILL_PRICE", sheet.price = new PriceTag(Token, Theme.Number)),
                    Line("TILL_PURSE", sheet.purse = new PriceTag(Token, Theme.Number)),
                    sheet.shortfall = new Label(Theme.Label) { Colour = Theme.Bad },
                ],
            },
            sheet.note = new Paragraph { Colour = Theme.Muted },
            new ButtonRow(
                new Button("TEST_PURCHASE_CANCEL") { Name = "Cancel", Pressed = () => sheet.Answer(false) },
                sheet.pay = new Button("TEST_PURCHASE_BUY", Hue.Green) { Name = "Pay", Pressed = () => sheet.Answer(true) }),
        ],
    });

    static Row Line(string key, PriceTag amount) =>
        new() { Margin = (Theme.Gap, 0), Children = [new Label(Theme.Label, key) { Align = TextAlign.Left, Grow = 1 }, amount] };
}
