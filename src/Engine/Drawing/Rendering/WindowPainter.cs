using System.Diagnostics;

namespace Vorniks.Engine;

/// <summary>Paints the frames of a window: the canvas, and the area round it.</summary>
/// <param name="isPlain">See <see cref="Renderer"/>.</param>
sealed class WindowPainter(Display display, PageStore pages, bool isPlain) : IDisposable
{
    static readonly Microsoft.Xna.Framework.Color Night = new(13, 10, 28);
    static readonly TimeSpan ShortestSleep = TimeSpan.FromSeconds(1);

    readonly Renderer renderer = new(display.Device, pages, new(Night.R / 255f, Night.G / 255f, Night.B / 255f), isPlain);
    Surround? surround;
    DateTimeOffset? awakeSince;

    public int Batches => renderer.Batches;

    /// <summary>How long it took to hand the last frame to the screen.</summary>
    public TimeSpan SwapTime { get; private set; }

    /// <summary>Draws something invisible, so that the driver compiles the shader now and can then free its compiler.</summary>
    public void WarmUp(int canvasWidth)
    {
        using var blank = new Microsoft.Xna.Framework.Graphics.Texture2D(display.Device, 2, 2);
        blank.SetData(new uint[4]);
        renderer.MakeSheet(canvasWidth);
        display.Device.Clear(Night);
        renderer.Copy(blank, new(0, 0, 1, 1), new(0, 0, 8, 8));
        display.Device.Present();
        if (!isPlain) Gl.ReleaseCompiler();
    }

    public void Paint(World world)
    {
        var (device, window) = (display.Device, display.Measure());
        var canvas = CanvasFit.In(window.Width, window.Height);
        var backdrop = canvas is not { X: 0, Y: 0 } && world.Backdrop is { ActiveInHierarchy: true } shown ? shown : null;
        if (HasSlept(world.Setup.Clock)) ForgetPictures();
        renderer.BeginFrame(canvas.Width, mayBeLate: true);
        if (backdrop != null) (surround ??= new(device, renderer)).Look(world, backdrop);
        if (canvas.Width < window.Width || canvas.Height < window.Height) device.Clear(Night);
        if (backdrop != null) surround!.Draw(new(window.Width, window.Height), canvas);
        device.Viewport = new(canvas.X, canvas.Y, canvas.Width, canvas.Height);
        renderer.Draw(world);
        var start = Stopwatch.GetTimestamp();
        device.Present();
        SwapTime = Stopwatch.GetElapsedTime(start);
        renderer.PaintAhead();
        renderer.KeepStaticLayer();
    }

    public void Dispose()
    {
        surround?.Dispose();
        renderer.Dispose();
    }

    /// <summary>True if the computer has slept since the last frame: the date has then moved on, but the uptime has not.</summary>
    bool HasSlept(TimeProvider clock)
    {
        var last = awakeSince;
        awakeSince = clock.GetUtcNow() - clock.GetElapsedTime(0);
        return awakeSince - last > ShortestSleep;
    }

    // Some drivers lose what is in video memory while the computer sleeps.
    void ForgetPictures()
    {
        renderer.Forget();
        surround?.Dispose();
        surround = null;
    }
}
