namespace Vorniks.Balance;

public enum Happening
{
    /// <summary>The player reaches a level for the first time.</summary>
    Level,
    Boss, Defeat, Upgrade, Item, Ability, Feature, Place, MayEvolve, Evolution, Mission,

    /// <summary>An item that the player owns can be worn for the first time.</summary>
    Wearable,

    /// <summary>The player has earned enough for a node of the evolution trees and for all nodes that it requires.</summary>
    NodeInReach,
    LastingBoost, Product, Tournament, LiveEvent, Hunt,

    /// <summary>The player puts on a piece of gear for the first time. <see cref="Moment.Amount"/> is the item's type.</summary>
    Change,

    /// <summary>
    /// The player beats a boss after losing to it. <see cref="Moment.Amount"/> is the number of tries since the first defeat.
    /// </summary>
    Revenge,

    /// <summary>The player starts the stage again, because a boss is too strong.</summary>
    Restart,

    /// <summary>The same boss has beaten the player for the eighth time.</summary>
    Wall,

    /// <summary>A single blow has killed the player from full life.</summary>
    Knockout,

    /// <summary>After defeats, the minion tells the player what would help.</summary>
    Help,

    /// <summary>
    /// The player has finished a bounty without a defeat. <see cref="Moment.Amount"/> is the gold from its ordinary monsters, divided by
    /// the gold from its boss.
    /// </summary>
    Pay,

    /// <summary>
    /// The player collects a night's gold. <see cref="Moment.Amount"/> is how many minutes of play would have brought as much.
    /// </summary>
    Night,
}

/// <param name="Seconds">The time played until this moment.</param>
/// <param name="Sitting">The index of the sitting, from 0.</param>
/// <param name="Amount">The rank in a contest, the tier of an item, or what the <see cref="Happening"/> says.</param>
public sealed record Moment(double Seconds, int Sitting, int Level, Happening Kind, string What, double Amount)
{
    public bool IsNovelty => Kind is Happening.Item or Happening.Ability or Happening.Feature or Happening.Place;

    /// <summary>From 1.</summary>
    public int Day => Sitting / Routine.SittingsADay + 1;
}

/// <summary>A boss that the player has beaten outside the arena and hunts. Bosses that die at the first shot are left out.</summary>
/// <param name="Seconds">The time played until the boss died.</param>
/// <param name="Length">How long the boss lasted in that last fight, in seconds.</param>
/// <param name="LifeLeft">The player's life at its lowest point in that fight, as a share of full life.</param>
public sealed record BossFight(double Seconds, int DefeatsBefore, double Length, double LifeLeft)
{
    /// <summary>True if the boss had beaten the player before, or took more than half of the player's life.</summary>
    public bool IsDanger => DefeatsBefore > 0 || LifeLeft < .5;

    public bool IsLongAndHarmless => !IsDanger && Length > 45 && LifeLeft > .75;

    public static int LongestEasyRow(IEnumerable<BossFight> bosses)
    {
        var (row, longest) = (0, 0);
        foreach (var boss in bosses) longest = Math.Max(longest, row = boss.IsDanger ? 0 : row + 1);
        return longest;
    }
}

/// <summary>The player's progress at the end of a day.</summary>
public sealed record Evening(
    int Stage, int Record, int MissionsAhead, int Artefacts, int SkippedLevels, int Credits, long Cups, double End);

/// <summary>What happened from one evolution to the next. The time includes tournaments and hunts.</summary>
public sealed record Run(double Seconds, int Defeats, int Walls, int Knockouts, IReadOnlyList<BossFight> Bosses);

/// <summary>How one game went. All times are seconds of play, and infinite for something that never happened.</summary>
public sealed class Timeline
{
    public List<Moment> Moments { get; private init; } = [];
    public List<Evening> Evenings { get; private init; } = [];
    public List<BossFight> Bosses { get; private init; } = [];

    /// <summary>Errors in the log, places where the player got stuck, and numbers that are no longer finite.</summary>
    public List<string> Faults { get; } = [];

    public double End { get; set; }
    public int Missions { get; set; }

    public double FirstUpgrade => First(Happening.Upgrade);
    public double FirstBoss => First(Happening.Boss);
    public double FirstDefeat => First(Happening.Defeat);
    public double MayEvolve => First(Happening.MayEvolve);
    public int Defeats => All(Happening.Defeat).Count();

    /// <summary>The bosses that the player beat from minute 15 to minute 60.</summary>
    public IReadOnlyList<BossFight> BossesOfFirstHour =>
        Bosses.FindAll(boss => boss.Seconds is > 15 * TimeSpan.SecondsPerMinute and <= TimeSpan.SecondsPerHour);

    public int Record => All(Happening.Level).LastOrDefault()?.Level ?? 1;

    /// <summary>Only the first hour counts.</summary>
    public double LongestWithoutNovelty => LongestWait(moment => moment.IsNovelty, Math.Min(End, TimeSpan.SecondsPerHour));

    public double LongestWithoutNoveltyInFirstRun => LongestWait(moment => moment.IsNovelty, Math.Min(End, MayEvolve));
    public double LongestWithoutPurchase => LongestWait(moment => moment.Kind == Happening.Upgrade, End);
    public double LongestOnOneLevel => LongestWait(moment => moment.Kind == Happening.Level, End);

    /// <summary>The runs that ended with an evolution.</summary>
    public IReadOnlyList<Run> Runs
    {
        get
        {
            var ends = All(Happening.Evolution).ToList();
            return [.. ends.Zip(ends.Select(end => end.Seconds).Prepend(0), (end, start) =>
            {
                return new Run(end.Seconds - start, Count(Happening.Defeat), Count(Happening.Wall), Count(Happening.Knockout),
                    Bosses.FindAll(boss => IsInside(boss.Seconds)));

                int Count(Happening kind) => All(kind).Count(moment => IsInside(moment.Seconds));
                bool IsInside(double seconds) => seconds > start && seconds <= end.Seconds;
            })];
        }
    }

    /// <summary>Includes the run that is still under way, which <see cref="Runs"/> leaves out.</summary>
    public double LongestRun => LongestWait(moment => moment.Kind == Happening.Evolution, End);

    /// <summary>Returns the timeline as if the game had ended after this many days.</summary>
    public Timeline FirstDays(int days) => Evenings.Count <= days ? this : new()
    {
        Moments = Moments.FindAll(moment => moment.Day <= days), Evenings = Evenings[..days],
        Bosses = Bosses.FindAll(boss => boss.Seconds <= Evenings[days - 1].End),
        End = Evenings[days - 1].End, Missions = Missions,
    };

    public IEnumerable<Moment> All(Happening kind) => Moments.Where(moment => moment.Kind == kind);

    public Moment? Find(Happening kind, string what) => All(kind).FirstOrDefault(moment => moment.What == what);

    double First(Happening kind) => All(kind).FirstOrDefault()?.Seconds ?? double.PositiveInfinity;

    double LongestWait(Func<Moment, bool> endsIt, double until)
    {
        double[] times = [0, .. Moments.Where(endsIt).Select(moment => moment.Seconds).Where(time => time < until), until];
        return times.Zip(times.Skip(1)).Max(wait => wait.Second - wait.First);
    }
}
