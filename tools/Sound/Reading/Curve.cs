namespace Vorniks.Tools.Sound;

/// <summary>
/// A value that changes over time. "A4>E5:40>C5:100" starts at A4, is at E5 after 40 ms and at C5 after 100 ms. "x2" is twice the played
/// note. Plain numbers are Hz, or whatever unit the setting has.
/// </summary>
sealed class Curve
{
    readonly List<(double Ms, double Value)> points = [];
    readonly bool isStraight;

    /// <param name="shift">Multiplies notes and plain numbers, but not those like "x2".</param>
    /// <param name="isStraight">True if the value changes by equal amounts; a pitch changes by equal ratios.</param>
    public Curve(string text, double playedHz, double shift = 1, bool isStraight = false)
    {
        this.isStraight = isStraight;
        double ms = 0;
        foreach (var point in text.Split('>').Select(point => point.Split(':')))
        {
            if (point.Length > 1) ms = double.Parse(point[1]);
            points.Add((ms, point[0] switch
            {
                var note when Pitch.IsNote(note) => Pitch.Hz(Pitch.Key(note)) * shift,
                ['x', .. var times] => double.Parse(times) * playedHz,
                var number => double.Parse(number) * shift,
            }));
        }
    }

    public double At(double ms)
    {
        if (ms <= 0) return points[0].Value;
        for (var i = 1; i < points.Count; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            if (ms < to.Ms) return Between(from.Value, to.Value, (ms - from.Ms) / (to.Ms - from.Ms));
        }
        return points[^1].Value;
    }

    double Between(double from, double to, double share) =>
        isStraight || from <= 0 || to <= 0 ? from + (to - from) * share : from * Math.Pow(to / from, share);
}
