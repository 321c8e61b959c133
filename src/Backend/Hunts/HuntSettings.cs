using System.Globalization;
using System.Text.Json;

namespace Vorniks.Backend;

/// <param name="Bonus">In percent.</param>
/// <param name="LeastGap">The hunters leave at least this many lives for each player, and at most <paramref name="MostGap"/>.</param>
sealed record HuntTier(int Lives, double Bonus, int Shards, int LeastGap, int MostGap);

/// <summary>
/// Weakens the boss for low-level players. The game adapts the boss to the player's gear, but not to their skills and abilities, which an
/// evolution takes away. So the boss has the share <paramref name="Least"/> of its life up to the level <paramref name="First"/>, and its
/// whole life from the level <paramref name="Last"/>.
/// </summary>
sealed record Growth(int First, int Last, double Least)
{
    public double At(int level) => double.Lerp(Least, 1, (double)(Math.Clamp(level, First, Last) - First) / (Last - First));
}

/// <summary>A number of cups that a guild can reach. Each step shortens the rest before the hunt and takes lives off the boss.</summary>
sealed record CupStep(int Cups, int Hours, int Lives);

/// <summary>The hunts' section of the world's settings, and the stages from the game's table. Spans are in seconds.</summary>
sealed class HuntSettings(Realm realm)
{
    public const int Minute = 60, Hour = 3600, Day = 24 * Hour, Week = 7 * Day;

    readonly ILookup<int, StageView> stages = ReadStages(realm);

    public long Length { get; } = Hours(realm, "lengthHours");
    public long Rest { get; } = Hours(realm, "restHours");
    public long FightWait { get; } = Hours(realm, "freeFightHours");

    /// <summary>The time from the start until the hunters have taken all their turns.</summary>
    public long HuntersSpan { get; } = Hours(realm, "huntersDoneHours");
    public double ShareWithoutGap { get; } = realm.Setting("hunts", "shareWithoutGap");
    public int MostAds { get; } = (int)realm.Setting("hunts", "adsPerHunt");

    /// <summary>
    /// The prices in credits, by the number of fights bought before. The game charges them; the back end only uses them to work out how
    /// much time a video saves.
    /// </summary>
    public int[] FightPrices { get; } = List(realm, "fightPrices", price => price.GetInt32());

    public HuntTier[] Tiers { get; } = List(realm, "tiers", tier => new HuntTier(
        Int(tier, "lives"), tier.GetProperty("bonus").GetDouble(), Int(tier, "shards"), Int(tier, "leastGap"), Int(tier, "mostGap")));

    public Growth Growth { get; } = ReadGrowth(realm.Settings("hunts").GetProperty("growth"));

    public CupStep[] Steps { get; } =
        List(realm, "cupSteps", step => new CupStep(Int(step, "cups"), Int(step, "hours"), Int(step, "lives")));

    public static HuntSettings Of(Realm realm) => realm.Keep(() => new HuntSettings(realm));

    public HuntTier TierOf(Hunt hunt) => Tiers[Math.Min(hunt.Tier, Tiers.Length) - 1];

    public int HoursFor(int cups) => Steps.Where(step => step.Cups <= cups).Sum(step => step.Hours);

    public int LivesFor(int cups) => Steps.Where(step => step.Cups <= cups).Sum(step => step.Lives);

    /// <summary>The stages of a hunt, in the order of the table. They divide the boss's lives into equal ranges without gaps.</summary>
    /// <param name="level">The level of the player who will fight there.</param>
    public List<StageView> StagesOf(Hunt hunt, int lives, int level)
    {
        var (count, growth) = (stages[hunt.Tier].Count(), Growth.At(level));
        return [.. stages[hunt.Tier].Select((stage, index) => stage with
        {
            BossLife = (int)Math.Ceiling(stage.BossLife * growth),
            RangeStart = lives - lives * index / count,
            RangeEnd = lives - lives * (index + 1) / count + 1,
        })];
    }

    static long Hours(Realm realm, string name) => (long)(realm.Setting("hunts", name) * Hour);

    static int Int(JsonElement parent, string name) => parent.GetProperty(name).GetInt32();

    static Growth ReadGrowth(JsonElement growth) => new(Int(growth, "first"), Int(growth, "last"), growth.GetProperty("least").GetDouble());

    static T[] List<T>(Realm realm, string name, Func<JsonElement, T> read) =>
        [.. realm.Settings("hunts").GetProperty(name).EnumerateArray().Select(read)];

    static ILookup<int, StageView> ReadStages(Realm realm) => DesignTable.Read(realm, "Guilds/challenge_models")
        .Where(row => row["weight"] != "0").ToLookup(row => int.Parse(row["tier"]), ReadStage);

    static StageView ReadStage(Dictionary<string, string> row) => new(
        row["challenge_id"], int.Parse(row["hero_life"]), int.Parse(row["boss_life"]), row["description"],
        [
            .. from slot in Enumerable.Range(1, 4)
            where row[$"rule_{slot}"] != ""
            select new RuleView(row[$"rule_{slot}"], double.Parse("0" + row[$"rule_param_{slot}"], CultureInfo.InvariantCulture)),
        ]);
}
