namespace Vorniks;

/// <summary>A large picture: either a drawing in layers, which ships with the game, or a flat image from a content pack.</summary>
/// <param name="path">The path of the drawing, or of the image inside its pack.</param>
public sealed record Background(string name, string path)
{
    /// <summary>True for a drawing in layers. It is shown by a <see cref="PlaceView"/> and has no <see cref="image"/>.</summary>
    public bool HasLayers { get; } = PlaceView.Exists(path);

    /// <summary>Null while its pack is not loaded.</summary>
    public Sprite? image { get => field ??= Resources.FindSprite(path); }
}
