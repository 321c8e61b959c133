namespace Vorniks.Backend;

/// <summary>The calls about the boss hunt. The caller's guild, and so its hunt, has been brought up to now before.</summary>
static class HuntCalls
{
    /// <summary>The first is the one code for which the game opens no window.</summary>
    const string NothingToDo = "GE013", NoHunt = "GE014", DifficultyFixed = "GE015";

    /// <summary>A game plays on with a clock that is so many seconds ahead.</summary>
    const int ClockTolerance = 180;

    public static Answer Current(Request request)
    {
        if (MemberTable.Caller(request) == null) return Answer.Json(new(null, null), HuntJson.Default.HuntsView);
        var hunt = Newest(request);
        var previous = HuntTable.Before(request.Db, hunt) is { } ended ? HuntView.Of(request, ended) : null;
        return Answer.Json(new(HuntView.Of(request, hunt), previous), HuntJson.Default.HuntsView);
    }

    /// <summary>Who comes too late for the last life is told how the hunt has ended.</summary>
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
    /// Asking again after a lost answer buys no second one. A game that gives its purchase an id finds it in the timer if it was made, and
    /// knows a fight that the player's other computer has bought.
    /// </summary>
    public static Answer BuyFight(Request request)
    {
        var id = request.Field("purchase") == null ? "" : request.Text("purchase", longest: 32);
        return ShortenWait(request, timer => timer.PurchaseIds.Contains(id) ? timer : timer.AfterPurchase(id));
    }

    public static Answer WatchAd(Request request) =>
        ShortenWait(request, timer => timer.AllowsAd(request) ? timer.AfterAd(request.Realm) : timer);

    /// <summary>It holds for the hunts after this one too.</summary>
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

    // A fight that is due is answered as due since long ago, for a game whose clock is behind.
    static Answer ShortenWait(Request request, Func<FightTimer, FightTimer> shorten)
    {
        var hunt = Newest(request);
        if (!hunt.IsRunning) throw new Refusal(NoHunt);
        var timer = FightTimer.Of(request, hunt);
        timer = timer.IsDue(request.Now) ? timer with { NextFightAt = 0 } : shorten(timer);
        return Answer.Json(TimerView.Of(request, timer.Save(request, hunt)), HuntJson.Default.TimerView);
    }
}
