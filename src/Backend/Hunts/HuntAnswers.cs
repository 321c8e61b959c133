using System.Text.Json.Serialization;

namespace Vorniks.Backend;

/// <summary>A hunt as the game reads it. It has the caller's own timer while it runs, and the guild's cups before it begins.</summary>
sealed record HuntView(
    string Id, int Difficulty, string Status, int TotalLife, int LivesLeft, string RewardType, double RewardPercentage, string StartTime,
    string EndTime, List<StageView> Stages, List<KillsView> Contributions)
{
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public TimerView? Timer { get; init; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public GaugeView? BossGauge { get; init; }

    public static HuntView Of(Request request, Hunt hunt)
    {
        var settings = HuntSettings.Of(request.Realm);
        var tier = settings.TierOf(hunt);
        var gauge = hunt.StartedAt == null ? CupGauge.Of(request, hunt, MemberTable.Of(request, hunt.GuildId)) : null;
        var start = hunt.StartedAt ?? gauge!.Start;
        var (lives, left) = gauge == null ? (hunt.Lives, hunt.LivesLeft) : (tier.Lives, tier.Lives);
        return new(
            $"{request.Realm.Tag}-{hunt.Id}", hunt.Tier, hunt.Status, lives, left, Hunt.Kinds[hunt.Kind], tier.Bonus, Dates.Stamp(start),
            Dates.Stamp(start + settings.Length), settings.StagesOf(hunt, lives, request.Player.Level), KillsIn(request, hunt))
        {
            Timer = hunt.IsRunning ? TimerView.Of(request, FightTimer.Of(request, hunt)) : null,
            BossGauge = gauge == null ? null : GaugeView.Of(settings, gauge),
        };
    }

    // While the hunt runs, the shards are those that the members would get for a win.
    static List<KillsView> KillsIn(Request request, Hunt hunt)
    {
        var kills = HuntTable.KillsIn(request.Db, hunt);
        var share = hunt.ShardsAShare;
        if (hunt.IsRunning)
        {
            var members = (int)request.Db.Number($"SELECT count(*) FROM members WHERE guild = {hunt.GuildId}")!;
            share = HuntRewards.ShardsAShare(request, hunt, members, kills.Sum(entry => entry.Kills) + hunt.LivesLeft);
        }
        return kills.ConvertAll(entry => new KillsView(entry.UserId, entry.Kills, share * (1 + entry.Kills)));
    }
}

sealed record HuntsView(HuntView? Current, HuntView? Previous);

sealed record StageView(
    string Id, int HeroLife, int BossLife, string Description, List<RuleView> Rules, int RangeStart = 0, int RangeEnd = 0);

sealed record RuleView(string Name, double Value);

sealed record KillsView(string PlayerId, int Kills, int Shards);

sealed record TimerView(string NextFightAt, int AdsWatched, bool CanWatchAds, int FightsBought, string[] Purchases)
{
    public static TimerView Of(Request request, FightTimer timer) =>
        new(Dates.Stamp(timer.NextFightAt), timer.AdsWatched, timer.AllowsAd(request), timer.FightsBought, timer.PurchaseIds);
}

sealed record GaugeView(List<CupsView> Contributions, int Cups, Dictionary<string, CupStep> RewardStructure)
{
    public static GaugeView Of(HuntSettings settings, CupGauge gauge) => new(
        gauge.Shares.ConvertAll(share => new CupsView(share.Member.UserId, share.Cups)), gauge.Cups,
        settings.Steps.ToDictionary(step => $"{step.Cups}"));
}

sealed record CupsView(string PlayerId, int Cups);

sealed record TierView(double RewardPercentage, int ShardsPool, string RewardType, long TimeToCompleteMinutes, int TotalLife);

/// <param name="Offerings">The number of guild chests for each tier. The keys start at "1" and have no gaps.</param>
sealed record RewardView(string? Id, int Shards, Dictionary<string, int> Offerings);

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.SnakeCaseLower)]
[JsonSerializable(typeof(HuntsView)), JsonSerializable(typeof(List<TierView>)), JsonSerializable(typeof(RewardView))]
sealed partial class HuntJson : JsonSerializerContext;
