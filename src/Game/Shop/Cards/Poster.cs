namespace Vorniks;

/// <summary>One of the wide, moving drawings of the shop, in a frame of ink.</summary>
public sealed class Poster : Widget
{
    /// <summary>Shows the whole drawing across a dialog.</summary>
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
