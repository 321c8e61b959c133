namespace Vorniks.Balance;

public enum Happening { Level, Boss, Defeat, Upgrade, Item, Ability, Feature, Place, Evolution }

public sealed record Moment(double Seconds, int Level, Happening Kind, string What)
{
    public bool IsNovelty => Kind is Happening.Item or Happening.Ability or Happening.Feature or Happening.Place;
}

/// <summary>How one game went. All times are seconds; what never happened takes infinitely long.</summary>
public sealed class Timeline
{
    public List<Moment> Moments { get; } = [];
    public double End { get; set; }

    public double FirstUpgrade => First(Happening.Upgrade);
    public double FirstBoss => First(Happening.Boss);
    public double FirstDefeat => First(Happening.Defeat);
    public double Evolution => First(Happening.Evolution);
    public int Defeats => Moments.Count(moment => moment.Kind == Happening.Defeat);

    /// <summary>Within the first hour.</summary>
    public double LongestWithoutNovelty => LongestWait(moment => moment.IsNovelty, Math.Min(End, TimeSpan.SecondsPerHour));

    public double LongestWithoutPurchase => LongestWait(moment => moment.Kind == Happening.Upgrade, End);
    public double LongestOnOneLevel => LongestWait(moment => moment.Kind == Happening.Level, End);

    double First(Happening kind) => Moments.Find(moment => moment.Kind == kind)?.Seconds ?? double.PositiveInfinity;

    double LongestWait(Func<Moment, bool> endsIt, double until)
    {
        double[] times = [0, .. Moments.Where(endsIt).Select(moment => moment.Seconds).Where(time => time < until), until];
        return times.Zip(times.Skip(1)).Max(wait => wait.Second - wait.First);
    }
}
