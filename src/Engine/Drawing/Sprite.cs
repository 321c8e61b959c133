namespace Vorniks.Engine;

/// <summary>A picture on a texture. Lengths are in canvas pixels, whatever resolution it is stored at.</summary>
/// <param name="Pixels">The stored part, in pixels of the texture from its upper left corner.</param>
/// <param name="Size">The size of the whole picture, including its empty edges.</param>
/// <param name="Stored">
/// The position of the stored part in the whole picture, from its upper left corner. A glow may extend beyond the picture.
/// </param>
/// <param name="Slice">Margins that keep their size when the picture is stretched.</param>
/// <param name="Reach">How far shadow and outline go beyond the rectangle that the picture is stretched over.</param>
public sealed record Sprite(
    string Name, Texture Texture, Rect Pixels, Vector2 Size, Rect Stored, Edges Slice = default, Edges Reach = default)
{
    /// <summary>Shows a whole texture.</summary>
    public Sprite(Texture whole) : this(
        whole.Name, whole, new(0, 0, whole.Width, whole.Height), new(whole.Width, whole.Height), new(0, 0, whole.Width, whole.Height))
    { }

    public bool IsSliced => Slice != default;

    /// <summary>The same picture at a higher resolution. It is drawn instead of this one wherever this one would look blurred.</summary>
    public Sprite? CloseUp { get; init; }

    /// <summary>Creates a sprite from the bytes of a PNG or JPEG file; null if they are neither. May be called on any thread.</summary>
    public static Sprite? FromImage(byte[] bytes, string name = "image") => Images.Decode(bytes, name);

    /// <summary>Lets a layout write <c>Background = "ui/panel"</c>.</summary>
    public static implicit operator Sprite?(string? path) => path == null ? null : Resources.Sprite(path);
}
