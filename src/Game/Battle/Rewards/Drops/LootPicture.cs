namespace Vorniks;

/// <summary>A dropped reward other than gold. Rays turn behind it, so that it stands out among the coins.</summary>
public sealed class LootPicture : Loot
{
    readonly Sprite? rays = "ui/rays";

    /// <param name="box">The size into which the picture is fitted, in canvas pixels.</param>
    public LootPicture(Sprite? sprite, Vector2 box) : base(sprite)
    {
        if (sprite == null) return;
        FullScale = Math.Min(box.X / Bounds.Size.X, box.Y / Bounds.Size.Y);
        Radius = Bounds.Size.Y * FullScale / 200;
    }

    protected override void OnDraw(DrawList list)
    {
        var width = Math.Max(Bounds.Size.X, Bounds.Size.Y) * 2;
        if (rays != null)
            list.Sprite(rays, Matrix3x2.CreateScale(width) * Matrix3x2.CreateRotation((float)(Time.Now % Math.Tau)), Theme.Highlight);
        base.OnDraw(list);
    }
}
