namespace Vorniks;

/// <summary>Shows a <see cref="Vorniks.Background"/> of either kind so that it covers the widget.</summary>
public sealed class BackgroundView : PlaceView
{
    const string Ground = "street";

    Sprite? image;

    public BackgroundView(Background? background = null) => Show(background);

    public void Show(Background? background) =>
        (Path, image) = background is { HasLayers: true } ? (background.path, null) : ((string?)null, background?.image);

    /// <summary>
    /// Moves the ground under the fighters and everything in front of it. The offset is in world units, relative to where the layers were
    /// drawn.
    /// </summary>
    public void MoveGround(Vector2 offset)
    {
        var isNear = false;
        for (var i = 0; i < Layers.Count; i++)
            if (isNear |= Layers[i].Name == Ground) Layers[i].LocalPosition = Layers[i].Home + offset * Camera.PixelsPerUnit / Stage.Scale;
    }

    protected override void OnDraw(DrawList list)
    {
        base.OnDraw(list);
        if (image == null) return;

        // A mask only clips what children draw, so the image is cropped here.
        var shown = Size / Math.Max(Size.X / image.Size.X, Size.Y / image.Size.Y);
        var part = Rect.Around(image.Pixels.Centre, image.Pixels.Size * shown / image.Size);
        list.Patch(image.Texture, part, Bounds, Tint, Tint);
    }
}
