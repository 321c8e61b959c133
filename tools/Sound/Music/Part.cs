namespace Vorniks.Tools.Sound;

/// <summary>A note or chord of one player.</summary>
/// <param name="At">In samples; may be a little below 0, because players are not exact.</param>
/// <param name="SlideFrom">The key from which the note slides, or 0 for no slide.</param>
readonly record struct Hit(double At, double HeldMs, int[] Keys, double Velocity, int SlideFrom);

/// <summary>A player of the band, with all their notes.</summary>
sealed class Part(Block settings)
{
    public Block Settings => settings;
    public string Name => settings.Name;
    public List<Hit> Hits { get; } = [];
    public bool IsDrum => settings.Has("key") || settings.Number("drum", 0) > 0;

    /// <summary>The part's loudness in the mix, whatever its instrument.</summary>
    public double Loudness => settings.Number("loud", -28);

    /// <summary>True if the part is played from the soundfont, not by a voice of our own.</summary>
    public bool IsSampled => !settings.Has("voice");
}
