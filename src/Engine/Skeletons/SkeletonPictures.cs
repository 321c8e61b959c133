namespace Vorniks.Engine;

/// <summary>Connects skeletons with the atlas. Skeleton itself does not know about sprites, because the art tool uses it as well.</summary>
public static class SkeletonPictures
{
    /// <summary>The rectangle round everything that is visible now, except for the shadow, in the skeleton's own coordinates.</summary>
    public static Rect Bounds(this Skeleton skeleton)
    {
        Rect? bounds = null;
        foreach (var slot in skeleton.DrawOrder)
            if (slot is { IsVisible: true, IsShadow: false }) bounds = bounds?.Union(slot.Bounds()) ?? slot.Bounds();
        return bounds ?? default;
    }

    /// <summary>The rectangle round the slot's picture, in the skeleton's own coordinates.</summary>
    public static Rect Bounds(this Slot slot) => Rect.Around(Vector2.Zero, Vector2.One).Transformed(slot.Frame);

    /// <summary>The picture that the slot shows now, or null.</summary>
    public static Sprite? Sprite(this Slot slot) => slot.Picture?.File is { } file ? Resources.Sprite(file) : null;

    /// <summary>Starts loading the texture pages of what the character wears now. Its other faces are on the same pages.</summary>
    public static void Preload(this Skeleton skeleton)
    {
        skeleton.Refresh();
        foreach (var slot in skeleton.DrawOrder) slot.Sprite()?.Texture.Preload();
    }

    internal static void Draw(this Skeleton skeleton, DrawList list, Colour tint)
    {
        var drawings = Resources.Drawings;
        foreach (var slot in skeleton.DrawOrder)
        {
            if (!slot.IsVisible || (drawings?.GetValueOrDefault(slot.Picture!.File!) ?? slot.Sprite()) is not { } sprite) continue;
            var colour = new Colour(slot.Colour.X, slot.Colour.Y, slot.Colour.Z, Math.Min(slot.Colour.W, 1));
            list.Sprite(sprite, slot.Frame, colour * tint);
        }
    }
}
