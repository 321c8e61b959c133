using static Vorniks.CurrentMode;

namespace Vorniks;

// The possible contents of the alien's chest: their chances and amounts.
partial class BonusMonster
{
    const string Movie = "movie";

    // Both arrays are in the order of ChanceSet.
    static readonly string[] ChanceRows = ["normalChance", "adChance", "arenaChance", "arenaChanceAd"];
    readonly Dictionary<string, double>[] chances = [[], [], [], []];

    /// <summary>In the order in which live values list the chances: see <see cref="LeanplumManager.GetAlienChance"/>.</summary>
    static readonly string[] RewardNames =
        [Movie, "gold", "premiumCurrency", "Nuke", "Heal", "Shield", "Overdrive", "Focus", "Rage", "energy", "shards"];

    /// <summary>The amount of each reward, by its name.</summary>
    public Dictionary<string, int> bonusValues = [], bonusValuesAfterAd = [];

    public enum ChanceSet { SinglePlayer, SinglePlayerAfterAd, Arena, ArenaAfterAd }

    public double GoldPerHit => IsHunt ? 0 : Game.GoldPerHitAlien * Game.CurrentGoldMultiplier;

    public double GetGoldBonus(bool adWatched) => adWatched
        ? Math.Max(Game.GoldPerKillAlienAdWatched * Game.CurrentGoldMultiplier, Game.MinGoldPerAlienAd)
        : Math.Max(Game.GoldPerKillAlien * Game.CurrentGoldMultiplier, Game.MinGoldPerAlienKillNoAd);

    public void LoadBonusParameters(IReadOnlyList<CSVData> rows)
    {
        foreach (var row in rows)
        {
            var type = row.StringValue("type");
            var rewards = row.GetKeys().Where(name => name != "type" && (name != Movie || type is "normalChance" or "arenaChance"));

            if (Array.IndexOf(ChanceRows, type) is >= 0 and var set) chances[set] = rewards.ToDictionary(name => name, row.DoubleValue);
            else if (type == "normalValue") bonusValues = rewards.ToDictionary(name => name, row.IntValue);
            else if (type == "adValue") bonusValuesAfterAd = rewards.ToDictionary(name => name, row.IntValue);
        }
    }

    /// <summary>The weight of each reward, by its name. Callers may change this copy. A valid live value overrides the table.</summary>
    public Dictionary<string, double> GetChances(ChanceSet set)
    {
        var weights = new Dictionary<string, double>(chances[(int)set]);
        var live = Remote.GetAlienChance($"{ChanceRows[(int)set]}_v2", []);
        foreach (var (name, weight) in RewardNames.Zip(live)) weights[name] = weight;
        return weights;
    }
}
