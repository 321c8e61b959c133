namespace Vorniks;

/// <summary>A wide, moving drawing for the shop, in a dark frame.</summary>
public sealed class Poster : Widget
{
    /// <summary>The height at which a dialog shows the whole drawing.</summary>
    public const float WindowHeight = 530;

    public Poster(string? path, float height)
    {
        Background = Theme.Inset;
        Height = height;
        Padding = 10;
        View = Add(new PlaceView(path));
    }

    public PlaceView View { get; }
}
