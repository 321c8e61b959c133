namespace Vorniks;

/// <summary>Shows what VIP levels bring, one on a page: those that were just reached, or as a hint one that lies ahead.</summary>
public sealed class VIPLevelUpMessage : ConfirmationWindow
{
    Panel pages = null!;
    Label currentVipPoints = null!;
    Picture? medal;
    bool isWaiting;

    /// <summary>Opens as soon as nothing more important is on the screen, at the level that the player has by then.</summary>
    /// <param name="firstLevel">One purchase may bring several.</param>
    public void Show(int firstLevel)
    {
        if (isWaiting) return;
        isWaiting = true;
        Scene.StartRoutine(WaitForChestsCleared(firstLevel));
    }

    public void ShowForVipLevel(int vipLevel) => ShowLevels(vipLevel, vipLevel);

    void ShowLevels(int firstLevel, int vipLevel)
    {
        if (vipLevel < 1 || vipLevel > Vip.vipLevels.Count) return;
        firstLevel = Math.Min(firstLevel, vipLevel);
        pages.DestroyChildren();
        var pager = pages.Add(new DottedPager([.. Vip.vipLevels[(firstLevel - 1)..vipLevel].Select(Page)]));
        pager.Pager.JumpTo(vipLevel - firstLevel);
        medal?.Sprite = Graphics.GetVipMedalSprite(vipLevel);
        currentVipPoints.Compose(() => Locale.GetString("VIP_POINTS_HELD", Locale.NumberText(Vip.currentVipPoints)));
        ShowWithDelegate(null);
    }

    VIPPanelPage Page(VIPLevel level)
    {
        var page = new VIPPanelPage { ShowsMedal = medal == null };
        page.SetVipLevel(level, darkenMedal: false);
        return page;
    }

    IEnumerator<Wait> WaitForChestsCleared(int firstLevel)
    {
        yield return Wait.NextFrame;
        yield return Wait.Until(() => !Ads.IsAdPlaying
            && !Scene.modalWindowList.Exists(static window => window is OpenChestScreen && window.IsModalWindowActive()));
        isWaiting = false;
        ShowLevels(firstLevel, Vip.GetCurrentVipLevel());
    }

    [Template("Hud/VIPLevelUpMessage")]
    static Widget Layout(VIPLevelUpMessage window) => window.Around("VIP_LEVEL_UP_TITLE", "VIP_LEVEL_UP_TEXT",
        new RewardBurst { Children = [window.medal = new Picture(null, Theme.PrizeIcon)] });

    [Template("Hud/VIPHintWindow")]
    static Widget HintLayout(VIPLevelUpMessage window) => window.Around("VIP_HINT_TITLE", "VIP_INFO_TEXT", new Poster("offers/vip", 400));

    Window Around(string titleKey, string textKey, Widget picture) => Dialog(titleKey,
        picture,
        Message(textKey),
        pages = new Panel(Theme.Inset),
        currentVipPoints = new Label(Theme.Label) { Colour = Theme.Highlight },
        OkButton());
}
