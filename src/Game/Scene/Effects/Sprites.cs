namespace Vorniks;

/// <summary>Creates pictures for effects. Sizes are in world units.</summary>
static class Sprites
{
    public static SpriteView Sized(Sprite? sprite, Vector2 size) =>
        new(sprite) { Scale = size * Camera.PixelsPerUnit / (sprite?.Size ?? Vector2.One) };

    public static SpriteView Sized(Sprite? sprite, float width) =>
        new(sprite) { Scale = new(width * Camera.PixelsPerUnit / (sprite?.Size.X ?? 1)) };

    /// <summary>Creates a soft light.</summary>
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

        /// <summary>Moves the picture's pivot to its foot, so that it grows upwards when it is scaled.</summary>
        public SpriteView Standing()
        {
            picture.Pivot = new(.5f, .05f);
            return picture;
        }

        /// <summary>Puts the picture into an object that a clip can scale from 0 to 1, whatever the picture's own scale is.</summary>
        public SceneObject Held(float x = 0, float y = 0) => new() { LocalPosition = new(x, y), Children = [picture] };
    }
}
