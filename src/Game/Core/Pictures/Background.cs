namespace Vorniks;

/// <summary>A large picture: a drawing in layers that ships with the game, or a flat image, as content packs bring them.</summary>
/// <param name="path">Of the drawing, or of the image inside its pack.</param>
public sealed record Background(string name, string path)
{
    /// <summary>Shown by a <see cref="PlaceView"/>; it has no <see cref="image"/>.</summary>
    public bool HasLayers { get; } = PlaceView.Exists(path);

    /// <summary>Null while its pack is not loaded.</summary>
    public Sprite? image { get => field ??= Resources.FindSprite(path); }
}
