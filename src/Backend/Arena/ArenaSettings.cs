namespace Vorniks.Backend;

/// <summary>The arena's section of the world's settings, and what it must know of the game's tables.</summary>
sealed class ArenaSettings(Realm realm)
{
    /// <summary>The last scores may still be on their way for so many seconds after the end.</summary>
    public const int Grace = 5;

    readonly int[] worldCups = Column(realm, "arenaTiers", "unlockRequirement");
    readonly int[] worstRanks = Column(realm, "arenaRewards", "level"), rankCups = Column(realm, "arenaRewards", "arenaPoints");
    readonly int[] worldPars = [.. realm.Settings("arena").GetProperty("parOfWorld").EnumerateArray().Select(par => par.GetInt32())];

    public long Period { get; } = (long)realm.Setting("arena", "everyMinutes") * 60;
    public long Length { get; } = (long)realm.Setting("arena", "lengthMinutes") * 60;
    public int BucketSize { get; } = (int)realm.Setting("arena", "bucketSize");
    public int Models { get; } = Column(realm, "tournament_models", "tournament_index").Length;

    /// <summary>The best rival ends between so many times the par.</summary>
    public (double Least, double Most) BestRival { get; } = (realm.Setting("arena", "bestRivalFrom"), realm.Setting("arena", "bestRivalTo"));

    /// <summary>As a share of the best one's score.</summary>
    public double WeakestRival { get; } = realm.Setting("arena", "weakestRival");

    public static ArenaSettings Of(Realm realm) => realm.Keep(() => new ArenaSettings(realm));

    public long StartOf(long round) => round * Period;

    public long EndOf(long round) => StartOf(round) + Length;

    /// <summary>The least that is expected of a player with so many cups.</summary>
    public int ParFor(long cups) => worldPars[Math.Min(worldCups.Count(needed => needed <= cups), worldPars.Length) - 1];

    /// <param name="rank">0 for the sole winner.</param>
    public int CupsFor(int rank) => rank == 0 ? rankCups[0] : rankCups.Where((_, tier) => tier > 0 && worstRanks[tier] >= rank).FirstOrDefault();

    // These tables hold no quoted cells.
    static int[] Column(Realm realm, string table, string name)
    {
        var lines = File.ReadAllLines(Path.Combine(realm.AssetFolder, "GameDesign", "Multiplayer", table + ".csv"));
        var column = Array.IndexOf(lines[0].Split(','), name);
        return [.. lines.Skip(1).Where(line => line != "").Select(line => int.Parse(line.Split(',')[column]))];
    }
}
