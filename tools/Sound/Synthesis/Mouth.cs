/*
 * The constructor parses the vowels into points in time. MoveTo tunes three band passes to the
 * blend of the two points around a time, and Run feeds each sample to them in parallel and adds
 * the results. MoveTo must come before the first Run, since it sets the filters and the levels of
 * the second and third.
 */
namespace Vorniks.Tools.Sound;

/// <summary>Speaks vowels with three resonances: "u>a:60>o:200".</summary>
/// <param name="size">Multiplies the resonances: 1.5 is a small creature.</param>
sealed class Mouth(string vowels, double size)
{
    readonly (Vowel Vowel, double Ms)[] points = [.. vowels.Split('>').Select(Read)];
    readonly Filter first = new(Oversampling.Rate), second = new(Oversampling.Rate), third = new(Oversampling.Rate);
    double secondLevel, thirdLevel;

    public void MoveTo(double ms)
    {
        // Finds the last point already reached, which needs times that rise from point to point.
        // In "u>a:60>o:200" at 130 ms this is a, the share is 0.5, and the first resonance is 615
        // Hz at size 1.
        var now = 0;
        while (now + 1 < points.Length && ms >= points[now + 1].Ms) now++;
        // The last point blends with itself, so its vowel stays until the end.
        var isLast = now + 1 == points.Length;
        var (from, to) = (points[now], points[isLast ? now : now + 1]);
        var share = isLast ? 0 : (ms - from.Ms) / (to.Ms - from.Ms);

        first.Tune(Blend(vowel => vowel.FirstHz) * size, sharpness: 6);
        second.Tune(Blend(vowel => vowel.SecondHz) * size, sharpness: 9);
        third.Tune(Blend(vowel => vowel.ThirdHz) * size, sharpness: 10);
        secondLevel = Blend(vowel => vowel.SecondLevel);
        thirdLevel = Blend(vowel => vowel.ThirdLevel);

        double Blend(Func<Vowel, double> of) => of(from.Vowel) + (of(to.Vowel) - of(from.Vowel)) * share;
    }

    public double Run(double input) =>
        1.6 * (first.BandPass(input) + secondLevel * second.BandPass(input) + thirdLevel * third.BandPass(input));

    static (Vowel, double) Read(string point) => (VowelOf(point[0]), point.Split(':') is [_, var ms] ? double.Parse(ms) : 0);

    static Vowel VowelOf(char letter) => letter switch
    {
        'a' => new(800, 1250, 2600, 0.55, 0.25),
        'e' => new(480, 1850, 2600, 0.45, 0.25),
        'i' => new(290, 2250, 3000, 0.35, 0.25),
        'o' => new(430, 820, 2500, 0.5, 0.12),
        'u' => new(310, 680, 2400, 0.35, 0.08),
        'm' => new(250, 1000, 2200, 0.1, 0.05),
        _ => throw new FormatException($"'{letter}' is no vowel (a e i o u m)"),
    };

    sealed record Vowel(double FirstHz, double SecondHz, double ThirdHz, double SecondLevel, double ThirdLevel);
}
