namespace Vorniks.Backend;

/// <summary>The calls about the boss hunt. The caller's guild and its hunt have already been brought up to date.</summary>
static class HuntCalls
{
    /// <summary>The game opens a window for each of these errors except the first.</summary>
    const string NothingToDo = "GE013", NoHunt = "GE014", DifficultyFixed = "GE015";

    /// <summary>By how many seconds the game's clock may be ahead. A kill still counts if it seems to come this much too early.</summary>
    const int ClockTolerance = 180;

    public static Answer Current(Request request)
    {
        if (MemberTable.Caller(request) == null) return Answer.Json(new(null, null), HuntJson.Default.HuntsView);
        var hunt = Newest(request);
        var previous = HuntTable.Before(request.Db, hunt) is { } ended ? HuntView.Of(request, ended) : null;
        return Answer.Json(new(HuntView.Of(request, hunt), previous), HuntJson.Default.HuntsView);
    }

    /// <summary>If the boss's last life was taken before this kill arrived, the answer shows how the hunt ended.</summary>
    public static Answer Kill(Request request)
    {
        var hunt = Newest(request);
        if (!hunt.IsRunning) return Describe(request, HuntTable.Before(request.Db, hunt) ?? throw new Refusal(NoHunt));

        var timer = FightTimer.Of(request, hunt);
        if (!timer.IsDue(request.Now + ClockTolerance)) throw new Refusal(NothingToDo);
        timer.AfterKill(request).Save(request, hunt);
        Memberships.HonourFirstKill(request, request.Member);
        return Describe(request, new HuntLife(request, hunt.GuildId).TakeLife(hunt, request.Member, request.Now));
    }

    /// <summary>
    /// Buys a fight, unless one is already due or the purchase with this id has been made before. So a game that repeats the call after a
    /// lost answer does not buy a second fight. The answer lists the ids of all purchases that were made: the game pays only if its id is
    /// among them.
    /// </summary>
    public static Answer BuyFight(Request request)
    {
        var id = request.Field("purchase") == null ? "" : request.Text("purchase", longest: 32);
        return ShortenWait(request, timer => timer.PurchaseIds.Contains(id) ? timer : timer.AfterPurchase(id));
    }

    public static Answer WatchAd(Request request) =>
        ShortenWait(request, timer => timer.AllowsAd(request) ? timer.AfterAd(request.Realm) : timer);

    /// <summary>The difficulty also applies to later hunts.</summary>
    public static Answer SetDifficulty(Request request)
    {
        var tier = (int)request.Number("difficulty", 1, HuntSettings.Of(request.Realm).Tiers.Length);
        var hunt = Newest(request);
        if (hunt.IsRunning) throw new Refusal(DifficultyFixed);
        return Describe(request, HuntTable.Save(request.Db, hunt with { Tier = tier }));
    }

    public static Answer Tiers(Request request)
    {
        var (settings, kind) = (HuntSettings.Of(request.Realm), Hunt.Kinds[Newest(request).Kind]);
        var minutes = settings.Length / HuntSettings.Minute;
        return Answer.Json(
            [.. settings.Tiers.Select(tier => new TierView(tier.Bonus, tier.Shards, kind, minutes, tier.Lives))],
            HuntJson.Default.ListTierView);
    }

    static Hunt Newest(Request request) => HuntTable.Newest(request.Db, request.Member.GuildId) ?? throw new Refusal(NoHunt);

    static Answer Describe(Request request, Hunt hunt) => Answer.Json(HuntView.Of(request, hunt), HuntJson.Default.HuntView);

    // If a fight is already due, the answer gives its time as 0. Otherwise a game whose clock is behind would still make the player wait.
    static Answer ShortenWait(Request request, Func<FightTimer, FightTimer> shorten)
    {
        var hunt = Newest(request);
        if (!hunt.IsRunning) throw new Refusal(NoHunt);
        var timer = FightTimer.Of(request, hunt);
        timer = timer.IsDue(request.Now) ? timer with { NextFightAt = 0 } : shorten(timer);
        return Answer.Json(TimerView.Of(request, timer.Save(request, hunt)), HuntJson.Default.TimerView);
    }
}
