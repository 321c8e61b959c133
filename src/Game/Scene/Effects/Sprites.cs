namespace Vorniks;

/// <summary>Pictures for effects, by the size that they are to have in the world.</summary>
static class Sprites
{
    public static SpriteView Sized(Sprite? sprite, Vector2 size) =>
        new(sprite) { Scale = size * Camera.PixelsPerUnit / (sprite?.Size ?? Vector2.One) };

    public static SpriteView Sized(Sprite? sprite, float width) =>
        new(sprite) { Scale = new(width * Camera.PixelsPerUnit / (sprite?.Size.X ?? 1)) };

    /// <summary>Soft light.</summary>
    public static SpriteView Glow(Colour colour, Vector2 size)
    {
        var glow = Sized("effects/glow", size);
        (glow.Tint, glow.Blend) = (colour, Blend.Add);
        return glow;
    }

    extension(SpriteView picture)
    {
        public SpriteView Tinted(Colour colour)
        {
            picture.Tint = colour;
            return picture;
        }

        /// <summary>It grows upwards from its place.</summary>
        public SpriteView Standing()
        {
            picture.Pivot = new(.5f, .05f);
            return picture;
        }

        /// <summary>In an object that a clip can scale from 0 to 1, whatever the picture's own scale is.</summary>
        public SceneObject Held(float x = 0, float y = 0) => new() { LocalPosition = new(x, y), Children = [picture] };
    }
}
