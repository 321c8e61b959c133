using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>
/// A picture of everything that does not move on the canvas, so that it need not be drawn again in every frame. It is stored in the same
/// format as the window and copied without a shader: for a software renderer, that is a plain memory copy, while drawing a quad of this
/// size takes a third of the frame.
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

    /// <summary>Makes the picture the device's render target.</summary>
    public void Open()
    {
        device.SetRenderTarget(target);
        framebuffer = gl.Framebuffer;
    }

    /// <summary>
    /// Makes the window the render target again. Without the flush, the device would put off the painting until the picture is next shown.
    /// </summary>
    public void Close()
    {
        gl.Flush();
        device.SetRenderTarget(null);
    }

    /// <summary>Copies the picture into the device's viewport, unless nothing has been painted on it yet.</summary>
    /// <param name="batch">Draws the picture as a quad if the driver cannot copy it.</param>
    public void Show(Batch batch)
    {
        if (framebuffer == 0) return;
        var (view, window) = (device.Viewport, device.PresentationParameters.BackBufferHeight);
        // A window's rows are counted from the bottom.
        var (first, end) = device.RenderTargetCount > 0 ? (view.Y, view.Bounds.Bottom) : (window - view.Y, window - view.Bounds.Bottom);
        if (canCopy == true) gl.Copy(framebuffer, target.Width, target.Height, view.X, first, end);
        else canCopy ??= gl.TryCopy(framebuffer, target.Width, target.Height, view.X, first, end);
        if (canCopy == false) batch.Put(target, new(0, 0, 1, 1), new(0, 0, target.Width, target.Height), Vector4.One);
    }

    public void Dispose() => target.Dispose();
}
