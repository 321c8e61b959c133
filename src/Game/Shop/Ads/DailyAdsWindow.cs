namespace Vorniks;

/// <summary>The boost of the day and its three videos.</summary>
public sealed partial class DailyAdsWindow : Popup
{
    const string Feature = "dailyAds";

    /// <summary>The video that is running swaps the boost instead of making it last longer.</summary>
    bool changeBoostInProgress;

    Watched<(BonusObject[] Rewards, int Watched, bool Runs, long VipPoints)> shown;

    protected override bool IsKept => true;

    static DailyAdsManager Ads => DailyAdsManager.Instance;

    public void Show()
    {
        var game = GameManager.Instance;
        unlocked.Active = game.IsFeatureUnlocked(Feature);
        locked.Active = !unlocked.Active;
        locked.Label.Bind("UNLOCK_LEVEL", game.GetFeatureUnlockLevel(Feature));
        Ads.UpdateBonusDuration();
        OnFrame(0);
        Lesson.Complete(Lesson.DailyAds);
        window.Show();
        HoldTop();
    }

    public void OnWatchAd() => Watch("stackable", changesBoost: false);

    public void OnChangeBoost() => Watch("stackable_change", changesBoost: true);

    /// <summary>A VIP takes the reward without its video.</summary>
    public void OnCollect()
    {
        if (!Ads.IsAdReady() || GameplayScene.Instance.RefusesWithoutNetwork()) return;
        AnalyticsManager.Instance.SendAdSkippedEvent(Ads.CurrentBonusObject, "stackable");
        VipManager.Instance.IncrementVIPPoints();
        changeBoostInProgress = false;
        OnAdWatched();
    }

    public void OnAdWatched()
    {
        if (changeBoostInProgress) Ads.RefreshBonus();
        else Ads.AdWatched();
        changeBoostInProgress = false;
        icon.Pop(1.5f);
        SoundManager.Instance.PlayGiftSound();
    }

    // The battle stands still behind the window, but boosts and waits run on.
    protected override void OnFrame(float seconds)
    {
        if (!unlocked.Active) return;
        BonusManager.Instance.UpdateTimedBonuses();
        if (shown.Changes((Ads.bonusObjects, Ads.adsWatched, Ads.IsCurrentBonusActive(), VipManager.Instance.currentVipPoints))) Refresh();
        timeLeft.Left = BonusManager.Instance.GetExpirationTime(Ads.currentDailyBonus) - Clock.Now;
        timeUntilActivation.Left = Ads.bonusActivateDate - Clock.Now;
    }

    void Refresh()
    {
        var (boost, runs, skips) = (Ads.CurrentBonusObject, Ads.IsCurrentBonusActive(), VipManager.Instance.SkipAdsPermanent());
        icon.Sprite = GraphicsManager.Instance.GetBonusSprite(boost);
        boostName.Compose(() => CommonUtils.GetBonusObjectNameLocalized(boost, includeNumber: false));
        (timeLeft.Active, notStarted.Active) = (runs, !runs);
        foreach (var (video, slot) in slots.Index()) slot.Show(video, skips ? OnCollect : OnWatchAd, skips);
        message.Key = skips ? "VIP_SKIP_MESSAGE" : "DAILY_ADS_TEXT";
        changeText.Key = skips ? "DAILY_ADS_CHANGE_VIP" : "DAILY_ADS_CHANGE";
        (vipPoint.Active, timeUntilActivation.Active) = (Ads.IsAdReady(), Ads.AreAdsFinished());
        vipPoint.ShowForVideo();
        changeBoost.Active = !runs && Ads.IsAdReady();
        vipHint.Refresh();
    }

    // What a video brings shortens the window. The next button must not slip away from under the finger.
    void HoldTop()
    {
        var panel = window.Panel;
        (panel.Anchor, panel.Margin) = (Anchor.Centre, 0);
        window.LayOutNow();
        (panel.Anchor, panel.Margin) = (Anchor.Top, (0, (window.Size.Y - panel.Size.Y) / 2, 0, 0));
    }

    void Watch(string placement, bool changesBoost)
    {
        var videos = AdManager.Instance;
        if (videos.IsAdPlaying || !Ads.IsAdReady() || videos.RefusesWithoutAd() || GameplayScene.Instance.RefusesWithoutNetwork()) return;
        changeBoostInProgress = changesBoost;
        AnalyticsManager.Instance.SendAdShownEvent(Ads.CurrentBonusObject, placement, accepted: true);
        videos.ShowAd(Ads.CurrentBonusObject, placement);
    }
}
