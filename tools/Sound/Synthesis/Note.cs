namespace Vorniks.Tools.Sound;

/// <param name="HeldMs">How long the key is held.</param>
/// <param name="SlideFromHz">The frequency from which the note slides; 0 for no slide.</param>
/// <param name="Velocity">How hard the key is struck, up to 1.</param>
/// <param name="Shift">Multiplies the pitches that a layer writes out ("A4"); "x1" follows <paramref name="Hz"/>.</param>
readonly record struct Note(
    double Hz, uint Seed, double HeldMs = Note.Forever, double SlideFromHz = 0, double Velocity = 1, double Shift = 1)
{
    public const double Forever = 1e9;

    /// <summary>The volume is the velocity raised to this power.</summary>
    public const double Touch = 1.4;

    public Note Louder(double decibels) => this with { Velocity = Velocity * Math.Pow(Audio.Gain(decibels), 1 / Touch) };
}
