namespace Vorniks.Backend;

/// <summary>The arena's section of the world's settings, and the values that it needs from the game's tables.</summary>
sealed class ArenaSettings(Realm realm)
{
    /// <summary>The number of seconds after the end of a round in which the last scores may still arrive.</summary>
    public const int Grace = 5;

    readonly int[] worldCups = Column(realm, "arenaTiers", "unlockRequirement");
    readonly int[] worstRanks = Column(realm, "arenaRewards", "level"), rankCups = Column(realm, "arenaRewards", "arenaPoints");
    readonly double[] worldPars = Numbers(realm, "parOfWorld"), usualScores = Numbers(realm, "usualScoreOfModel");
    readonly int models = Column(realm, "tournament_models", "tournament_index").Length;

    public long Period { get; } = (long)realm.Setting("arena", "everyMinutes") * 60;
    public long Length { get; } = (long)realm.Setting("arena", "lengthMinutes") * 60;
    public int BucketSize { get; } = (int)realm.Setting("arena", "bucketSize");

    /// <summary>
    /// The final score of a bucket's best computer-played hunter is between these two multiples of par, the score that can be expected of
    /// the first player in the bucket.
    /// </summary>
    public (double Least, double Most) BestRival { get; } =
        (realm.Setting("arena", "bestRivalFrom"), realm.Setting("arena", "bestRivalTo"));

    /// <summary>The final score of a bucket's weakest hunter, as a share of the best hunter's.</summary>
    public double WeakestRival { get; } = realm.Setting("arena", "weakestRival");

    public static ArenaSettings Of(Realm realm) => realm.Keep(() => new ArenaSettings(realm));

    public long StartOf(long round) => round * Period;

    public long EndOf(long round) => StartOf(round) + Length;

    /// <summary>The number of the round's rule set, from 1.</summary>
    public int ModelOf(long round) => Dice.Of(realm.Seed, round).For("model").Between(1, models);

    /// <summary>A steady player's score under the round's rules. The hardest rules allow less than half of what the easiest do.</summary>
    public double UsualScoreOf(long round) => usualScores[ModelOf(round) - 1];

    /// <summary>The least score that is expected of a player with this many cups, as a multiple of <see cref="UsualScoreOf"/>.</summary>
    public double ParFor(long cups) => worldPars[Math.Min(worldCups.Count(needed => needed <= cups), worldPars.Length) - 1];

    /// <param name="rank">0 for the sole winner.</param>
    public int CupsFor(int rank) =>
        rank == 0 ? rankCups[0] : rankCups.Where((_, tier) => tier > 0 && worstRanks[tier] >= rank).FirstOrDefault();

    static double[] Numbers(Realm realm, string name) =>
        [.. realm.Settings("arena").GetProperty(name).EnumerateArray().Select(number => number.GetDouble())];

    static int[] Column(Realm realm, string table, string name) =>
        [.. DesignTable.Read(realm, "Multiplayer/" + table).Select(row => int.Parse(row[name]))];
}
