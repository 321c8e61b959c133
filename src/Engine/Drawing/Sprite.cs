namespace Vorniks.Engine;

/// <summary>A picture on a texture. Its lengths are canvas pixels, however finely it is stored.</summary>
/// <param name="Pixels">The stored part on the texture, counted from the upper left corner.</param>
/// <param name="Size">The whole picture, with its empty edges.</param>
/// <param name="Stored">Where the stored part lies in the whole picture, from the upper left corner; a glow may reach beyond.</param>
/// <param name="Slice">Margins that keep their size when the picture is stretched.</param>
/// <param name="Reach">How far shadow and outline go beyond the rectangle that the picture is stretched over.</param>
public sealed record Sprite(
    string Name, Texture Texture, Rect Pixels, Vector2 Size, Rect Stored, Edges Slice = default, Edges Reach = default)
{
    /// <summary>All of a texture.</summary>
    public Sprite(Texture whole) : this(
        whole.Name, whole, new(0, 0, whole.Width, whole.Height), new(whole.Width, whole.Height), new(0, 0, whole.Width, whole.Height))
    { }

    public bool IsSliced => Slice != default;

    /// <summary>The same picture in more pixels. It is drawn in this one's place wherever this one would look soft.</summary>
    public Sprite? CloseUp { get; init; }

    /// <summary>From the bytes of a PNG or JPEG file; null when they are neither. May be called on any thread.</summary>
    public static Sprite? FromImage(byte[] bytes, string name = "image") => Images.Decode(bytes, name);

    /// <summary>Lets a layout write <c>Background = "ui/panel"</c>.</summary>
    public static implicit operator Sprite?(string? path) => path == null ? null : Resources.Sprite(path);
}
