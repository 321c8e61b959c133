namespace Vorniks.Tools.Sound;

/// <summary>A note or chord of one player.</summary>
/// <param name="At">In samples; may lie a little before 0, as players are not exact.</param>
/// <param name="SlideFrom">A key, or 0 for no slide.</param>
readonly record struct Hit(double At, double HeldMs, int[] Keys, double Velocity, int SlideFrom);

/// <summary>A player of the band and all that he plays.</summary>
sealed class Part(Block settings)
{
    public Block Settings => settings;
    public string Name => settings.Name;
    public List<Hit> Hits { get; } = [];
    public bool IsDrum => settings.Has("key") || settings.Number("drum", 0) > 0;

    /// <summary>In the mix, whatever the instrument.</summary>
    public double Loudness => settings.Number("loud", -28);

    /// <summary>Played from the soundfont, not by a voice of our own.</summary>
    public bool IsSampled => !settings.Has("voice");
}
