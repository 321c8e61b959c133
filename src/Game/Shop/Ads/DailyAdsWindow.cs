namespace Vorniks;

/// <summary>The boost of the day and its three videos.</summary>
public sealed partial class DailyAdsWindow : Popup
{
    const string Feature = "dailyAds";

    /// <summary>True if the current video changes the boost instead of making it last longer.</summary>
    bool changeBoostInProgress;

    Watched<(BonusObject[] Rewards, int Watched, bool Runs, long VipPoints)> shown;

    protected override bool IsKept => true;

    public void Show()
    {
        unlocked.Active = Game.IsFeatureUnlocked(Feature);
        locked.Active = !unlocked.Active;
        locked.Label.Bind("UNLOCK_LEVEL", Game.GetFeatureUnlockLevel(Feature));
        DailyAds.UpdateBonusDuration();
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
        if (!DailyAds.IsAdReady() || Scene.RefusesWithoutNetwork()) return;
        Analytics.SendAdSkippedEvent(DailyAds.CurrentBonusObject, "stackable");
        Vip.IncrementVIPPoints();
        changeBoostInProgress = false;
        OnAdWatched();
    }

    public void OnAdWatched()
    {
        if (changeBoostInProgress) DailyAds.RefreshBonus();
        else DailyAds.AdWatched();
        changeBoostInProgress = false;
        icon.Pop(1.5f);
        Sound.PlayGiftSound();
    }

    // The battle is paused behind the window, but boosts and waiting times go on.
    protected override void OnFrame(float seconds)
    {
        if (!unlocked.Active) return;
        Bonuses.UpdateTimedBonuses();
        if (shown.Changes((DailyAds.bonusObjects, DailyAds.adsWatched, DailyAds.IsCurrentBonusActive(), Vip.currentVipPoints))) Refresh();
        timeLeft.Left = Clock.Until(Bonuses.GetExpirationTime(DailyAds.currentDailyBonus));
        timeUntilActivation.Left = Clock.Until(DailyAds.bonusActivateDate);
    }

    void Refresh()
    {
        var boost = DailyAds.CurrentBonusObject;
        var runs = DailyAds.IsCurrentBonusActive();
        var skips = Vip.SkipAdsPermanent();
        icon.Sprite = Graphics.GetBonusSprite(boost);
        boostName.Compose(() => CommonUtils.GetBonusObjectNameLocalized(boost, includeNumber: false));
        (timeLeft.Active, notStarted.Active) = (runs, !runs);
        foreach (var (video, slot) in slots.Index()) slot.Show(video, skips ? OnCollect : OnWatchAd, skips);
        message.Key = skips ? "VIP_SKIP_MESSAGE" : "DAILY_ADS_TEXT";
        changeText.Key = skips ? "DAILY_ADS_CHANGE_VIP" : "DAILY_ADS_CHANGE";
        (vipPoint.Active, timeUntilActivation.Active) = (DailyAds.IsAdReady(), DailyAds.AreAdsFinished());
        vipPoint.ShowForVideo();
        changeBoost.Active = !runs && DailyAds.IsAdReady();
        vipHint.Refresh();
    }

    // The window can get shorter after a video. Its top stays in place, so that the next button does not move away from under the finger.
    void HoldTop()
    {
        var panel = window.Panel;
        (panel.Anchor, panel.Margin) = (Anchor.Centre, 0);
        window.LayOutNow();
        (panel.Anchor, panel.Margin) = (Anchor.Top, (0, (window.Size.Y - panel.Size.Y) / 2, 0, 0));
    }

    void Watch(string placement, bool changesBoost)
    {
        if (Ads.IsAdPlaying || !DailyAds.IsAdReady() || Ads.RefusesWithoutAd() || Scene.RefusesWithoutNetwork()) return;
        changeBoostInProgress = changesBoost;
        Analytics.SendAdShownEvent(DailyAds.CurrentBonusObject, placement, accepted: true);
        Ads.ShowAd(DailyAds.CurrentBonusObject, placement);
    }
}
