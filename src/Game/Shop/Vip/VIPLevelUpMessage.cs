/*
 * Serves two windows from one class: a level-up message with a large medal, and a hint with a
 * poster instead. Show waits in a routine for adverts and chest windows to go, then calls
 * ShowForVipLevel, which a hint button calls directly. Both layouts go through Around, which
 * creates the page and the points label that ShowForVipLevel fills.
 */
namespace Vorniks;

/// <summary>Shows the rewards of one VIP level: the level just reached or, as a hint, a higher one.</summary>
public sealed class VIPLevelUpMessage : ConfirmationWindow
{
    VIPPanelPage page = null!;
    Label currentVipPoints = null!;
    /// <summary>
    /// Null in the hint layout, and then the page shows its own medal.
    /// </summary>
    Picture? medal;
    bool isWaiting;

    /// <summary>Waits until nothing more important is on the screen, and then shows the level that the player has by then.</summary>
    public void Show()
    {
        // Calls during the wait can be dropped because the level is read when it ends: two levels
        // gained meanwhile give one window, for the higher.
        if (isWaiting) return;
        isWaiting = true;
        Scene.StartRoutine(WaitForChestsCleared());
    }

    public void ShowForVipLevel(int vipLevel)
    {
        // Levels count from 1 and the list from 0, so level 3 is at index 2. Level 0 gives index
        // -1, which yields null, and no window opens.
        if (Vip.vipLevels.ElementAtOrDefault(vipLevel - 1) is not { } level) return;
        page.SetVipLevel(level, darkenMedal: false);
        page.ShowsMedal = medal == null;
        medal?.Sprite = Graphics.GetVipMedalSprite(vipLevel);
        currentVipPoints.Compose(() => Locale.GetString("VIP_POINTS_HELD", Locale.NumberText(Vip.currentVipPoints)));
        ShowWithDelegate(null);
    }

    IEnumerator<Wait> WaitForChestsCleared()
    {
        yield return Wait.NextFrame;
        yield return Wait.Until(() => !Ads.IsAdPlaying
            && !Scene.modalWindowList.Exists(static window => window is OpenChestScreen && window.IsModalWindowActive()));
        // Cleared before showing, so that a later level can start a new wait.
        isWaiting = false;
        (frame.OpensByItself, frame.ShadeDismisses) = (true, false);
        ShowForVipLevel(Vip.GetCurrentVipLevel());
    }

    [Template("Hud/VIPLevelUpMessage")]
    static Widget Layout(VIPLevelUpMessage window) => window.Around("VIP_LEVEL_UP_TITLE", "VIP_LEVEL_UP_TEXT",
        new RewardBurst { Children = [window.medal = new Picture(null, Theme.PrizeIcon)] });

    [Template("Hud/VIPHintWindow")]
    static Widget HintLayout(VIPLevelUpMessage window) => window.Around("VIP_HINT_TITLE", "VIP_INFO_TEXT", new Poster("offers/vip", 400));

    Window Around(string titleKey, string textKey, Widget picture) => Dialog(titleKey,
        picture,
        Message(textKey),
        new Panel(Theme.Inset) { Children = [page = new VIPPanelPage()] },
        currentVipPoints = new Label(Theme.Label) { Colour = Theme.Highlight },
        OkButton());
}
