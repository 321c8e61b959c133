namespace Vorniks;

/// <summary>Shows a <see cref="Vorniks.Background"/> of either kind so that it covers the widget.</summary>
public sealed class BackgroundView : PlaceView
{
    Sprite? image;

    public BackgroundView(Background? background = null) => Show(background);

    public void Show(Background? background) =>
        (Path, image) = background is { HasLayers: true } ? (background.path, null) : ((string?)null, background?.image);

    protected override void OnDraw(DrawList list)
    {
        base.OnDraw(list);
        if (image == null) return;

        // A mask cuts off only what children draw, so the part that fits is chosen here.
        var shown = Size / Math.Max(Size.X / image.Size.X, Size.Y / image.Size.Y);
        var part = Rect.Around(image.Pixels.Centre, image.Pixels.Size * shown / image.Size);
        list.Patch(image.Texture, part, Bounds, Tint, Tint);
    }
}
