namespace Vorniks;

/// <summary>The alien's large gift. It is offered for watching a video, and given afterwards; a VIP gets it without the video.</summary>
public sealed class AdPopup : Popup
{
    /// <summary>Tall enough to put the buttons between the monster's feet and the abilities, where nobody taps during a fight.</summary>
    const float PanelHeight = 1472;

    /// <summary>Null once the gift has been taken or declined.</summary>
    BonusObject? bonusObject;

    SkeletonWidget chest = null!;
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

    /// <summary>Declines an offered gift, but takes a gift that is already the player's.</summary>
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

    /// <summary>Gives a VIP the gift if there was no time to open the window.</summary>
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
        // Only a skipped video gives its VIP point here. For a watched video, the player has already got it.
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
        if (isCharge) name = Locale.GetString("CHARGES_COUNTED", bonus.bonusNumber, name);
        bonusName.Text = asks || skipsVideo ? InCapitals(name, CommonUtils.FormatNumber(bonus.bonusNumber, true)) : name;
        (question.Active, collectButton.Active) = (asks, !asks);
        (vipGlasses.Active, vipPoint.Active) = (skipsVideo, asks || skipsVideo);
        vipPoint.ShowForVideo();
        window.Show();
        PresentIcon();

        StopAllRoutines();
        autoContinueMessage.Active = Game.autoContinue;
        if (autoContinueMessage.Active) StartRoutine(autoContinueMessage.AutoContinue(Game.autoContinueTime, Close));
    }

    // The name is in capitals, but the unit of an amount is not: 12.34ff GOLD.
    static string InCapitals(string name, string amount) =>
        name.ToUpperInvariant().Replace(amount.ToUpperInvariant(), amount, StringComparison.Ordinal);

    // The chest's lid flies open, and the gift's icon comes out. The coins that are drawn inside the chest are hidden.
    void PresentIcon()
    {
        chest.Skeleton.Slot("loot")?.Hidden = true;
        chest.Skeleton.Play(0, "open_chest", loop: false, speed: 3);
        icon.CancelTweens();
        icon.Scale = Vector2.Zero;
        icon.ScaleTo(1, .4f).Eased(Ease.OutBack).After(.2f);
    }

    /// <returns>The gift; null if the player has already taken or declined it, or while the window is still opening or closing.</returns>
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
        Active = false, ShadeDismisses = false, OpensByItself = true, Panel = { Height = PanelHeight },
        Content =
        [
            new Widget
            {
                Grow = 1,
                Children =
                [
                    new RewardBurst(600) { Anchor = Anchor.Bottom, Offset = new(104, 190) },
                    popup.chest = new SkeletonWidget("chest_alien")
                    {
                        Anchor = Anchor.Bottom, Width = 578, Height = 410, Offset = new(52, 0),
                    },
                    popup.icon = new Picture(null, 340) { Anchor = Anchor.Bottom, Offset = new(124, 336) },
                    popup.vipGlasses = new Picture("shop/no_ads_glasses", 210)
                    {
                        Anchor = Anchor.Bottom, Offset = new(376, 500), Rotation = -12,
                    },
                ],
            },
            popup.bonusName = new Label(Theme.BigNumber),
            popup.message = new Paragraph(null, Theme.Message),
            new Row
            {
                Gap = Theme.Gap, Justify = Justify.Centre, MinHeight = 52,
                Children = [popup.vipPoint = new VipChip(), popup.autoContinueMessage = new Label(Theme.Caption)],
            },
            popup.question = new ButtonRow(
                new Button("AD_NO_THANKS") { Pressed = popup.OnCancelButton },
                new Button("AD_WATCH", Hue.Green) { Icon = "hud/play_ad", Pressed = popup.OnWatchButton }),
            popup.collectButton = new Button("AD_TAKE", Hue.Green) { Width = 460, Pressed = popup.OnCollectButton },
        ],
    };
}
