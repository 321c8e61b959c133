namespace Vorniks.Tools.Sound;

/// <summary>
/// A step of a pattern that sounds, with its marks: "~E5!" slides to E5 with an accent, "?" is soft, and "'" half as long.
/// </summary>
/// <param name="Steps">The length in steps, including each "-" that follows.</param>
readonly record struct Stroke(string Notes, double Steps, double Velocity, bool Slides, bool LeadsIntoSlide)
{
    /// <param name="steps">The rest of the row, from this step on.</param>
    public static Stroke Read(Line row, ReadOnlySpan<string> steps, bool isDrum)
    {
        var held = 1;
        while (held < steps.Length && steps[held] == "-") held++;
        var leadsIntoSlide = held < steps.Length && steps[held].StartsWith('~');
        var velocity = isDrum ? DrumVelocity(row, steps[0]) : 0.78;
        return new Stroke(steps[0].TrimStart('~'), held, velocity, steps[0].StartsWith('~'), leadsIntoSlide).WithMarksRead();
    }

    static double DrumVelocity(Line row, string step) => step switch
    {
        "X" => 1,
        "x" => 0.8,
        "o" => 0.5,
        "," => 0.3,
        _ => throw row.Mistake($"'{step}' is no drum step (X x o ,)"),
    };

    Stroke WithMarksRead() => Notes switch
    {
        [_, .., '!'] => (this with { Notes = Notes[..^1], Velocity = 1 }).WithMarksRead(),
        [_, .., '?'] => (this with { Notes = Notes[..^1], Velocity = 0.5 }).WithMarksRead(),
        [_, .., '\''] => (this with { Notes = Notes[..^1], Steps = Steps / 2 }).WithMarksRead(),
        _ => this,
    };
}
