namespace Vorniks.Engine;

/// <summary>Where a skeleton meets the atlas. The skeleton itself knows no sprites, because the art tool poses it too.</summary>
public static class SkeletonPictures
{
    /// <summary>The box round all that shows now, without the shadow, in the skeleton's own coordinates.</summary>
    public static Rect Bounds(this Skeleton skeleton)
    {
        Rect? bounds = null;
        foreach (var slot in skeleton.DrawOrder)
            if (slot is { IsVisible: true, IsShadow: false }) bounds = bounds?.Union(slot.Bounds()) ?? slot.Bounds();
        return bounds ?? default;
    }

    /// <summary>The box round its picture, in the skeleton's own coordinates.</summary>
    public static Rect Bounds(this Slot slot) => Rect.Around(Vector2.Zero, Vector2.One).Transformed(slot.Frame);

    /// <summary>What it shows now, if anything.</summary>
    public static Sprite? Sprite(this Slot slot) => slot.Picture?.File is { } file ? Resources.Sprite(file) : null;

    /// <summary>Begins to load the pages of what it wears now. Its other faces lie on the same pages.</summary>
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
