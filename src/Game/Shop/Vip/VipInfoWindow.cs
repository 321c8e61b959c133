/*
 * Informs without offering a choice: a poster, a message and an OK button.
 */
namespace Vorniks;

sealed class VipInfoWindow : ConfirmationWindow
{
    [Template("Hud/VipInfoWindow")]
    static Widget Layout(VipInfoWindow window) =>
        window.Dialog("VIP_INFO_TITLE", new Poster("offers/vip", Poster.WindowHeight), window.Message("VIP_INFO_TEXT"), window.OkButton());
}
