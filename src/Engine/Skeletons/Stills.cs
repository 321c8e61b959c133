namespace Vorniks.Engine;

/// <summary>Turns a posed skeleton into a texture. The CPU paints it, so it needs no graphics device.</summary>
public static class Stills
{
    /// <summary>A picture of the current pose. It is only painted when it is first shown, and does not hold up the frame.</summary>
    /// <param name="area">The part of the skeleton's own space that the picture shows.</param>
    public static Texture Still(this Skeleton skeleton, Rect area, int width, int height)
    {
        var list = new DrawList(skeleton.DrawOrder.Length) { PixelsPerWorldUnit = width / area.Width };
        skeleton.Refresh();
        skeleton.Draw(list, Colour.White);
        list.Sort();
        var toArea = Matrix3x2.CreateScale(area.Width / width, -area.Height / height) * Matrix3x2.CreateTranslation(area.X, area.Top);
        return new($"still of {skeleton.Rig.Name}", width, height, () => Paint(list, toArea, width, height));
    }

    static byte[] Paint(DrawList list, in Matrix3x2 toArea, int width, int height)
    {
        var (still, pages) = (new Vector4[width * height], new PageStore());
        for (var i = 0; i < list.Count; i++)
            if (pages.Request(list[i].Picture.Texture).AwaitPixels() is { } page) Paint(list[i], page, toArea, still, width);
        pages.Clear();

        var bytes = new byte[still.Length * 4];
        for (var i = 0; i < bytes.Length; i++) bytes[i] = (byte)MathF.Round(Math.Min(still[i / 4][i % 4], 255));
        return bytes;
    }

    static void Paint(in Quad quad, IPixels page, in Matrix3x2 toArea, Vector4[] still, int width)
    {
        if (!quad.TryMapToPixels(out var toPage) || !Matrix3x2.Invert(toArea, out var toStill)) return;
        var covered = quad.Bounds.Transformed(toStill).Intersect(new(0, 0, width, still.Length / width));
        if (covered.IsEmpty) return;
        var picture = CutOut(quad.Picture, page);
        var toPicture = toArea * toPage * Matrix3x2.CreateTranslation(-quad.Picture.Pixels.Min)
            * Matrix3x2.CreateScale(1f / (1 << quad.Picture.Halvings));
        for (var y = (int)covered.Y; y < covered.Top; y++)
            for (var x = (int)covered.X; x < covered.Right; x++)
            {
                var at = Vector2.Transform(new(x + .5f, y + .5f), toPicture);
                if (at.X < 0 || at.Y < 0 || at.X > picture.Width || at.Y > picture.Height) continue;
                var colour = ColourAt(picture, at - new Vector2(.5f)) * quad.Corners[0].Colour;
                ref var pixel = ref still[y * width + x];
                pixel = colour + pixel * (1 - colour.W / 255);
            }
    }

    static Bitmap CutOut(in Cutout cutout, IPixels page)
    {
        var (width, height) = ((int)cutout.Pixels.Width, (int)cutout.Pixels.Height);
        var picture = new Bitmap(new uint[width * height], width, height);
        picture.CopyFrom(page, (int)cutout.Pixels.X, (int)cutout.Pixels.Y, cutout.Pixels);
        for (var i = 0; i < cutout.Halvings; i++) picture = picture.Halve(picture.Pixels);
        return picture;
    }

    /// <summary>Interpolates between the four nearest pixels, as a graphics card does.</summary>
    static Vector4 ColourAt(in Bitmap picture, Vector2 place)
    {
        var (x, y) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        return Vector4.Lerp(
            Vector4.Lerp(Pixel(picture, x, y), Pixel(picture, x + 1, y), place.X - x),
            Vector4.Lerp(Pixel(picture, x, y + 1), Pixel(picture, x + 1, y + 1), place.X - x), place.Y - y);
    }

    static Vector4 Pixel(in Bitmap picture, int x, int y)
    {
        var pixel = picture.Pixels[Math.Clamp(y, 0, picture.Height - 1) * picture.Width + Math.Clamp(x, 0, picture.Width - 1)];
        return new(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255, pixel >> 24);
    }
}
