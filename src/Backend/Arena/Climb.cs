namespace Vorniks.Backend;

/// <summary>How the score of a computer-played hunter rises to its final value: in spurts, with rests in between. It never falls.</summary>
static class Climb
{
    const int Spurts = 10;

    /// <summary>Even in the easy first rounds, no hunter scores faster than this many times their average pace.</summary>
    const double FastestPace = 3.5;

    /// <param name="path">The random numbers of this hunter in this contest.</param>
    /// <param name="elapsed">The share of the contest's time that has passed.</param>
    /// <param name="slowing">
    /// 0 if all spurts gain about the same. Higher values make the later ones gain less, as if the rounds got harder: with 1, the fifth
    /// gains about a third of what the first does.
    /// </param>
    /// <returns>From 0 to 1.</returns>
    public static double Share(Dice path, double elapsed, double slowing)
    {
        if (elapsed >= 1) return 1;
        var arrives = .3 * Math.Pow(path.For("arrives").Share, 2);
        var leaves = 1 - .2 * path.For("leaves").Share;
        var spurtsDone = Spurts * (elapsed - arrives) / (leaves - arrives);

        double reached = 0, whole = 0;
        for (var spurt = 0; spurt < Spurts; spurt++)
        {
            var gain = (.4 + path.For(spurt).For(0).Share) / (1 + slowing * spurt / 2);
            var rest = .6 * path.For(spurt).For(1).Share;
            whole += gain;
            reached += gain * Math.Clamp((spurtsDone - spurt - rest) / (1 - rest), 0, 1);
        }
        return Math.Min(reached / whole, FastestPace * Math.Max(0, elapsed - arrives));
    }

    /// <summary>The hunter in one seat of a contest. Each seat has a different hunter.</summary>
    public static Hunter Seated(Realm realm, Dice contest, int seat)
    {
        const int StrideCoprimeToCount = 487;
        var first = contest.For("seats").Between(0, Hunter.Count - 1);
        return Hunter.Of(realm, (first + seat * StrideCoprimeToCount) % Hunter.Count);
    }
}
