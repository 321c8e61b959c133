namespace Vorniks;

/// <summary>Offers the way to the credit packs. It has its own words, so it needs only a handler.</summary>
sealed class NotEnoughCredits : ConfirmationWindow
{
    [Template("Hud/NotEnoughCredits")]
    static Widget Layout(NotEnoughCredits window) => window.Dialog("NOT_ENOUGH_CREDITS_TITLE",
        new Picture("shop/credits_3", Theme.HugeIcon),
        window.Message("NOT_ENOUGH_CREDITS_TEXT"),
        new ButtonRow(window.NoButton(), window.YesButton()));
}
