using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>Fills the parts of a window that the canvas leaves free with the world's backdrop, blurred and dark.</summary>
sealed class Surround(GraphicsDevice device, Renderer renderer) : IDisposable
{
    const float Brightness = .38f;
    const int FramesBetweenLooks = 6;

    static readonly Rect Whole = new(0, 0, 1, 1);

    // Halving a picture several times and enlarging it again blurs it without a shader.
    readonly RenderTarget2D[] sizes = [new(device, 160, 288), new(device, 80, 144), new(device, 40, 72), new(device, 20, 36)];
    int age;

    /// <summary>
    /// Call this before the device's viewport is set to the canvas: this method switches the render target, which resets the viewport.
    /// </summary>
    public void Look(World world, SceneObject backdrop)
    {
        if (age++ % FramesBetweenLooks != 0) return;
        device.SetRenderTarget(sizes[0]);
        device.Clear(Microsoft.Xna.Framework.Color.Black);
        renderer.Glance(world, backdrop);
        for (var i = 1; i < sizes.Length; i++) Resize(sizes[i - 1], sizes[i]);
        for (var i = sizes.Length - 1; i > 0; i--) Resize(sizes[i], sizes[i - 1]);
        device.SetRenderTarget(null);
    }

    public void Draw(Vector2 window, CanvasFit canvas)
    {
        var cover = Rect.Around(window / 2, Camera.Size * Math.Max(window.X / Camera.Width, window.Y / Camera.Height));
        Draw(Rect.Between(default, canvas.X > 0 ? new(canvas.X, window.Y) : new(window.X, canvas.Y)), cover);
        Draw(Rect.Between(canvas.X > 0 ? new(canvas.X + canvas.Width, 0) : new(0, canvas.Y + canvas.Height), window), cover);
    }

    public void Dispose()
    {
        foreach (var size in sizes) size.Dispose();
    }

    void Resize(Texture2D from, RenderTarget2D to)
    {
        device.SetRenderTarget(to);
        renderer.Copy(from, Whole, new(0, 0, to.Width, to.Height));
    }

    void Draw(Rect side, Rect cover) =>
        renderer.Copy(sizes[0], new((side.Min - cover.Min) / cover.Size, side.Size / cover.Size), side, Brightness);
}
