namespace Vorniks.Backend;

/// <summary>
/// When a player may next fight the boss of a hunt. Only a kill uses up a fight: after a lost or interrupted one, the player may try again.
/// </summary>
/// <param name="IsExtra">True if the fight that is due was bought, or is a VIP's second one.</param>
/// <param name="Purchases">
/// The ids of the fights that the player has bought, with a space before each. The game that buys a fight chooses its id.
/// </param>
sealed record FightTimer(
    long NextFightAt = 0, int FightsBought = 0, int AdsWatched = 0, bool IsExtra = false, string Purchases = "")
{
    /// <summary>Divided by the price of a fight, this gives the seconds that a video saves. The game promises the same time.</summary>
    const int AdWorth = 180_000;

    /// <summary>Returns the caller's timer. If the clock was set back, the wait is cut to its normal length.</summary>
    public static FightTimer Of(Request request, Hunt hunt)
    {
        var timer = request.Db.One($"SELECT * FROM fight_timers WHERE hunt = {hunt.Id} AND player = {request.Player.Id}", Read) ?? new();
        var latest = request.Now + HuntSettings.Of(request.Realm).FightWait;
        return timer.NextFightAt <= latest ? timer : (timer with { NextFightAt = latest }).Save(request, hunt);
    }

    public string[] PurchaseIds => Purchases.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public bool IsDue(long now) => NextFightAt <= now;

    public bool AllowsAd(Request request) => !IsDue(request.Now) && AdsWatched < HuntSettings.Of(request.Realm).MostAds;

    public FightTimer AfterKill(Request request) => request.Player.VipExtraKill && !IsExtra
        ? this with { NextFightAt = 0, IsExtra = true }
        : this with { NextFightAt = request.Now + HuntSettings.Of(request.Realm).FightWait, IsExtra = false };

    public FightTimer AfterPurchase(string id) =>
        this with { NextFightAt = 0, FightsBought = FightsBought + 1, IsExtra = true, Purchases = $"{Purchases} {id}" };

    public FightTimer AfterAd(Realm realm)
    {
        var prices = HuntSettings.Of(realm).FightPrices;
        var saved = AdWorth / prices[Math.Min(FightsBought, prices.Length - 1)];
        return this with { NextFightAt = NextFightAt - saved, AdsWatched = AdsWatched + 1 };
    }

    public FightTimer Save(Request request, Hunt hunt)
    {
        request.Db.Run($"""
            REPLACE INTO fight_timers (hunt, player, next_fight_at, fights_bought, ads_watched, is_extra, purchases)
            VALUES ({hunt.Id}, {request.Player.Id}, {NextFightAt}, {FightsBought}, {AdsWatched}, {IsExtra}, {Purchases})
            """);
        return this;
    }

    static FightTimer Read(Row row) =>
        new(row.Long("next_fight_at"), row.Int("fights_bought"), row.Int("ads_watched"), row.Flag("is_extra"), row.Text("purchases"));
}
