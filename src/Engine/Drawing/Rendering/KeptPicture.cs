using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>
/// A picture as large as the canvas that lasts from frame to frame. It is stored as the window is and copied without a shader:
/// to a software renderer that is a plain copy of memory, where a quad of this size costs a third of the frame.
/// </summary>
sealed class KeptPicture : IDisposable
{
    readonly Gl gl = new();
    readonly GraphicsDevice device;
    readonly RenderTarget2D target;
    int framebuffer;
    bool? canCopy;

    public KeptPicture(GraphicsDevice device, int width, int height)
    {
        this.device = device;
        target = new(device, width, height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        gl.StoreBlueFirst(width, height);
    }

    public Vector2 Size => new(target.Width, target.Height);

    /// <summary>Makes it the device's target.</summary>
    public void Open()
    {
        device.SetRenderTarget(target);
        framebuffer = gl.Framebuffer;
    }

    /// <summary>Gives the device back to the window. Left alone, it would put off the painting until the picture is next shown.</summary>
    public void Close()
    {
        gl.Flush();
        device.SetRenderTarget(null);
    }

    /// <summary>Copies it into the device's viewport, unless nothing was painted on it yet.</summary>
    /// <param name="batch">Draws it as a quad where the driver does not copy.</param>
    public void Show(Batch batch)
    {
        if (framebuffer == 0) return;
        var (view, window) = (device.Viewport, device.PresentationParameters.BackBufferHeight);
        // The rows of a window count from below.
        var (first, end) = device.RenderTargetCount > 0 ? (view.Y, view.Bounds.Bottom) : (window - view.Y, window - view.Bounds.Bottom);
        if (canCopy == true) gl.Copy(framebuffer, target.Width, target.Height, view.X, first, end);
        else canCopy ??= gl.TryCopy(framebuffer, target.Width, target.Height, view.X, first, end);
        if (canCopy == false) batch.Put(target, new(0, 0, 1, 1), new(0, 0, target.Width, target.Height), Vector4.One);
    }

    public void Dispose() => target.Dispose();
}
