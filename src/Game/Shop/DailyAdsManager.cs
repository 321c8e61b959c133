namespace Vorniks;

/// <summary>The ads of the day and the bonus that they stack. There are none yet.</summary>
public sealed class DailyAdsManager : Manager<DailyAdsManager>
{
    public BonusType currentDailyBonus;
    public DateTime bonusActivateDate, bonusChangeDate;
    public int adsWatched;

    public bool IsAdReady() => false;
    public int AdsLeft() => 0;

    public void LoadRewardsData() { }
    public void InitDailyAds() { }
    public void UpdateTimers() { }
}
