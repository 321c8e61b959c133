namespace Vorniks;

/// <summary>Offers to go to the credit packs. Its texts are fixed, so callers pass only a handler.</summary>
sealed class NotEnoughCredits : ConfirmationWindow
{
    [Template("Hud/NotEnoughCredits")]
    static Widget Layout(NotEnoughCredits window) => window.Dialog("NOT_ENOUGH_CREDITS_TITLE",
        new Picture("shop/credits_3", Theme.HugeIcon),
        window.Message("NOT_ENOUGH_CREDITS_TEXT"),
        new ButtonRow(window.NoButton(), window.YesButton()));
}
