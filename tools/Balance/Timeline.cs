namespace Vorniks.Balance;

public enum Happening
{
    /// <summary>One that he has never seen before.</summary>
    Level,
    Boss, Defeat, Upgrade, Item, Ability, Feature, Place, MayEvolve, Evolution, Mission,

    /// <summary>An item that he owns may be worn for the first time.</summary>
    Wearable,

    /// <summary>He has earned enough for a node of the trees and for all that it requires.</summary>
    NodeInReach,
    LastingBoost, Product, Tournament, LiveEvent, Hunt,

    /// <summary>A piece of gear that he puts on for the first time. Its amount is the item's type.</summary>
    Change,

    /// <summary>He has won where he had lost. Its amount is the number of tries since the first defeat.</summary>
    Revenge,

    /// <summary>Of the stage, to get round a boss that is too strong.</summary>
    Restart,

    /// <summary>One boss has beaten him for the eighth time.</summary>
    Wall,

    /// <summary>A single blow has taken his whole life.</summary>
    Knockout,

    /// <summary>The minion tells a beaten player what would help.</summary>
    Help,

    /// <summary>A bounty fought in one go. Its amount is what the monsters paid, as a share of their boss's gold.</summary>
    Pay,

    /// <summary>Its amount is the minutes of play that would have brought the same gold.</summary>
    Night,
}

/// <param name="Seconds">Of play.</param>
/// <param name="Sitting">From 0.</param>
/// <param name="Amount">The place in a contest, or the tier of an item.</param>
public sealed record Moment(double Seconds, int Sitting, int Level, Happening Kind, string What, double Amount)
{
    public bool IsNovelty => Kind is Happening.Item or Happening.Ability or Happening.Feature or Happening.Place;

    /// <summary>From 1.</summary>
    public int Day => Sitting / Routine.SittingsADay + 1;
}

/// <summary>A boss of his own run who has fallen at last. Those that a single blow fells are not worth a word.</summary>
/// <param name="Seconds">Of play, when he fell.</param>
/// <param name="Length">How long he stood in that fight, in seconds.</param>
/// <param name="LifeLeft">The least share of his life that the player had in it.</param>
public sealed record BossFight(double Seconds, int DefeatsBefore, double Length, double LifeLeft)
{
    /// <summary>He has won at first, or the player had to fear that he would.</summary>
    public bool IsDanger => DefeatsBefore > 0 || LifeLeft < .5;

    public bool IsLongAndHarmless => !IsDanger && Length > 45 && LifeLeft > .75;

    public static int LongestEasyRow(IEnumerable<BossFight> bosses)
    {
        var (row, longest) = (0, 0);
        foreach (var boss in bosses) longest = Math.Max(longest, row = boss.IsDanger ? 0 : row + 1);
        return longest;
    }
}

/// <summary>What he has when he goes to bed.</summary>
public sealed record Evening(
    int Stage, int Record, int MissionsAhead, int Artefacts, int SkippedLevels, int Credits, long Cups, double End);

/// <summary>From one evolution to the next, with all that he played in between.</summary>
public sealed record Run(double Seconds, int Defeats, int Walls, int Knockouts, IReadOnlyList<BossFight> Bosses);

/// <summary>How one game went. All times are seconds of play; what never happened takes infinitely long.</summary>
public sealed class Timeline
{
    public List<Moment> Moments { get; private init; } = [];
    public List<Evening> Evenings { get; private init; } = [];
    public List<BossFight> Bosses { get; private init; } = [];

    /// <summary>Errors in the log, dead ends, and numbers that are no longer finite.</summary>
    public List<string> Faults { get; } = [];

    public double End { get; set; }
    public int Missions { get; set; }

    public double FirstUpgrade => First(Happening.Upgrade);
    public double FirstBoss => First(Happening.Boss);
    public double FirstDefeat => First(Happening.Defeat);
    public double MayEvolve => First(Happening.MayEvolve);
    public int Defeats => All(Happening.Defeat).Count();

    /// <summary>Of those that fell while he found his feet: from the 15th minute to the end of the first hour.</summary>
    public IReadOnlyList<BossFight> BossesOfFirstHour =>
        Bosses.FindAll(boss => boss.Seconds is > 15 * TimeSpan.SecondsPerMinute and <= TimeSpan.SecondsPerHour);

    public int Record => All(Happening.Level).LastOrDefault()?.Level ?? 1;

    /// <summary>Within the first hour.</summary>
    public double LongestWithoutNovelty => LongestWait(moment => moment.IsNovelty, Math.Min(End, TimeSpan.SecondsPerHour));

    public double LongestWithoutNoveltyInFirstRun => LongestWait(moment => moment.IsNovelty, Math.Min(End, MayEvolve));
    public double LongestWithoutPurchase => LongestWait(moment => moment.Kind == Happening.Upgrade, End);
    public double LongestOnOneLevel => LongestWait(moment => moment.Kind == Happening.Level, End);

    /// <summary>Those that he has finished.</summary>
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

    /// <summary>The one that is still under way counts too.</summary>
    public double LongestRun => LongestWait(moment => moment.Kind == Happening.Evolution, End);

    /// <summary>The same game, had he stopped after so many days.</summary>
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
