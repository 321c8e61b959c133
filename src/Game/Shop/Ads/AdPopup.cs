namespace Vorniks;

/// <summary>The alien's large gift: it is offered for a video, and handed over after one, or to a VIP without.</summary>
public sealed class AdPopup : Popup
{
    /// <summary>Null once it is taken or declined.</summary>
    BonusObject? bonusObject;

    Picture icon = null!, vipGlasses = null!;
    Label bonusName = null!, message = null!, autoContinueMessage = null!;
    VipChip vipPoint = null!;
    Widget question = null!, collectButton = null!;

    public static AdPopup Instance => Scene.adPopup;

    protected override bool IsKept => true;

    static string Placement => CurrentMode.IsInArena ? "alien_arena" : "alien";

    public void ShowQuestion(BonusObject bonus) => Show(bonus, "AD_WINDOW_PROMPT", asks: true, skipsVideo: false);
    public void ShowVIP(BonusObject bonus) => Show(bonus, "VIP_SKIP_MESSAGE", asks: false, skipsVideo: true);
    public void ShowCollect(BonusObject bonus) => Show(bonus, "AD_WINDOW_SUCCESS", asks: false, skipsVideo: false);

    /// <summary>What is the player's already is not lost by closing.</summary>
    public override void Close()
    {
        if (question.Active) OnCancelButton();
        else OnCollectButton();
    }

    public void OnCancelButton()
    {
        if (Answer() is { } bonus) Analytics.SendAdShownEvent(bonus, Placement, accepted: false);
    }

    public void OnWatchButton()
    {
        if (window.IsAnimating || bonusObject is not { } bonus || Ads.RefusesWithoutAd()) return;
        window.Active = false;
        Ads.ShowAd(bonus, Placement);
        Analytics.SendAdShownEvent(bonus, "alien", accepted: true);
    }

    /// <summary>A VIP's, whose window has found no time to open.</summary>
    public static void TakeUnseen(BonusObject bonus)
    {
        Bonuses.Collect(bonus, onlyIfLocked: false, cleanupObject: true);
        Settle(bonus, skippedVideo: true);
    }

    public void OnCollectButton()
    {
        if (Answer() is not { } bonus) return;
        bonus.isStaticBonus = false;
        if (bonus.bonusType is BonusType.Gold or BonusType.GoldBig)
            Bonuses.SpawnGoldBonus(bonus.bonusNumber, icon.Position, bonusBig: true, launchCollect: false);
        else if (bonus.GraphicalObject == null) Bonuses.Collect(bonus, onlyIfLocked: false, cleanupObject: true);
        else Bonuses.SpawnBonus(bonus, icon.Position, launchCollect: true, putInCoinRoot: false);
        Settle(bonus, skippedVideo: vipGlasses.Active);
    }

    static void Settle(BonusObject bonus, bool skippedVideo)
    {
        Bonuses.owed.RemoveAll(gift => gift.chestItems.Contains(bonus));
        // A video that was watched has brought its point already, even the one that made the player a VIP.
        if (!skippedVideo) return;
        Analytics.SendAdSkippedEvent(bonus, Placement);
        Vip.IncrementVIPPoints();
    }

    void Show(BonusObject bonus, string messageKey, bool asks, bool skipsVideo)
    {
        bonusObject = bonus;
        if (!asks) Bonuses.Owe(bonus);
        (icon.Sprite, message.Key) = (Graphics.GetBonusSprite(bonus), messageKey);
        var name = CommonUtils.GetBonusObjectNameLocalized(bonus, includeNumber: true);
        var isCharge = bonus.bonusType is >= BonusType.NukeCharge and <= BonusType.ShieldCharge;
        bonusName.Text = isCharge ? Locale.GetString("CHARGES_COUNTED", bonus.bonusNumber, name) : name;
        bonusName.Upper = asks || skipsVideo;
        (question.Active, collectButton.Active) = (asks, !asks);
        (vipGlasses.Active, vipPoint.Active) = (skipsVideo, asks || skipsVideo);
        vipPoint.ShowForVideo();
        window.Show();

        StopAllRoutines();
        autoContinueMessage.Active = Game.autoContinue;
        if (autoContinueMessage.Active) StartRoutine(autoContinueMessage.AutoContinue(Game.autoContinueTime, Close));
    }

    /// <returns>The gift, the first time that the window is closed; no later video can bring it back.</returns>
    BonusObject? Answer()
    {
        if (window.IsAnimating || bonusObject is not { } bonus) return null;
        bonusObject = Scene.adBonusObject = null;
        base.Close();
        return bonus;
    }

    [Template("Hud/AdPopup")]
    static Widget Layout(AdPopup popup) => new Window("AD_POPUP_TITLE")
    {
        Active = false, ShadeDismisses = false, OpensByItself = true,
        Content =
        [
            // So large that the close button lies above the monster.
            new RewardBurst(620)
            {
                Children =
                [
                    popup.icon = new Picture(null, 420),
                    popup.vipGlasses = new Picture("shop/no_ads_glasses", 220) { Offset = new(300, 170), Rotation = -12 },
                ],
            },
            popup.bonusName = new Label(Theme.BigNumber),
            popup.message = new Paragraph(null, Theme.Message),
            popup.vipPoint = new VipChip(),
            popup.question = new ButtonRow(
                new Button("AD_NO_THANKS") { Pressed = popup.OnCancelButton },
                new Button("AD_WATCH", Hue.Green) { Icon = "hud/play_ad", Pressed = popup.OnWatchButton }),
            popup.collectButton = new Button("AD_TAKE", Hue.Green) { Width = 460, Pressed = popup.OnCollectButton },
            popup.autoContinueMessage = new Label(Theme.Caption),
        ],
    };
}
