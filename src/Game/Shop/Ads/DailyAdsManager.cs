namespace Vorniks;

/// <summary>
/// Offers three videos, each of which starts or extends the boost of the day. A few hours after the third, three more become available.
/// </summary>
public sealed class DailyAdsManager : Manager<DailyAdsManager>
{
    public const int VideosInARow = 3;

    public BonusType currentDailyBonus;
    public int adsWatched;

    /// <summary>The date on which the next kind of boost begins.</summary>
    public DateTime bonusChangeDate;

    /// <summary>When new videos become available; default while some are left.</summary>
    public DateTime bonusActivateDate;

    IReadOnlyList<CSVData> rewardsData = [];

    /// <summary>The reward of each video.</summary>
    public BonusObject[] bonusObjects { get; private set; } = [];

    /// <summary>The reward of the next video, or of the last one if all have been watched.</summary>
    public BonusObject CurrentBonusObject => bonusObjects[Math.Clamp(adsWatched, 0, VideosInARow - 1)];

    static TimeSpan RefreshWait => TimeSpan.FromMinutes(Remote.GetDailyAdsTime("refresh_time"));

    /// <summary>-1 when the table does not have the boost of the day.</summary>
    int CurrentRow => rewardsData.Select(TypeOf).ToList().IndexOf(currentDailyBonus);

    public bool IsAdReady() => currentDailyBonus != BonusType.Invalid && !AreAdsFinished();
    public int AdsLeft() => VideosInARow - adsWatched;
    public bool AreAdsFinished() => adsWatched >= VideosInARow;
    public bool IsCurrentBonusActive() => Bonuses.GetExpirationTime(currentDailyBonus) > Clock.Now;

    public void LoadRewardsData()
    {
        rewardsData = CSVLoader.LoadMultiple("GameDesign/Inventory/stackedAdRewards");
        Bonuses.timedBonusValues.Clear();
        foreach (var row in rewardsData) Bonuses.timedBonusValues[TypeOf(row)] = row.DoubleValue("multiplier");
    }

    public void InitDailyAds()
    {
        if (CurrentRow < 0) GetNextBonus();
        UpdateBonusDuration();
    }

    public void GetNextBonus()
    {
        currentDailyBonus = TypeOf(rewardsData[(CurrentRow + 1) % rewardsData.Count]);
        bonusChangeDate = Store.GetNextDayDate();
    }

    /// <summary>Switches to the next kind of boost.</summary>
    public void RefreshBonus()
    {
        GetNextBonus();
        InitDailyAds();
    }

    public void UpdateBonusDuration()
    {
        if (rewardsData.ElementAtOrDefault(CurrentRow) is not { } row) return;
        var vipFactor = 1 + Vip.VipBonusValue(BonusType.DailyAdsTimeBoost) / 100;
        bonusObjects =
        [
            .. Enumerable.Range(1, VideosInARow).Select(video => new BonusObject
            {
                bonusType = currentDailyBonus, bonusNumber = row.DoubleValue("multiplier"), isStaticBonus = true,
                bonusDuration = vipFactor * Remote.GetDailyAdsTime($"time_{video}", row.DoubleValue($"time_{video}")),
            }),
        ];
    }

    /// <summary>Changes the boost and offers new videos when their time has come. Does nothing while the clock is not trusted.</summary>
    public void UpdateTimers()
    {
        if (rewardsData.Count == 0 || !Network.IsClockTrusted) return;
        if (WallTimer.LeftToday(ref bonusChangeDate) < TimeSpan.Zero && !IsCurrentBonusActive()) RefreshBonus();
        if (bonusActivateDate == default && AreAdsFinished()) bonusActivateDate = Clock.Now + RefreshWait;
        if (bonusActivateDate != default && WallTimer.Left(ref bonusActivateDate, RefreshWait) < TimeSpan.Zero) ActivateBonus();
    }

    public void ActivateBonus()
    {
        if (!Network.IsClockTrusted) return;
        (adsWatched, bonusActivateDate) = (0, default);
        InitDailyAds();
    }

    public void AdWatched()
    {
        if (AreAdsFinished()) return;
        Bonuses.Collect(CurrentBonusObject.Clone(), onlyIfLocked: false, cleanupObject: true);
        adsWatched++;
    }

    static BonusType TypeOf(CSVData row) => Bonuses.BonusTypeFromBonusString(row.StringValue("bonus_type"));
}
