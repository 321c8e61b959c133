using System.Collections.Concurrent;
using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>
/// The graphics device for screenshots. MonoGame ties a device to one thread for good, so this one has a thread of its own.
/// </summary>
sealed class OffscreenDevice
{
    static readonly Lazy<OffscreenDevice> only = new(() => new());

    readonly BlockingCollection<Task> orders = [];
    readonly Lazy<Display> display = new(Open);
    World? lastWorld;
    Renderer? usual, plain;

    OffscreenDevice() => new Thread(Serve) { IsBackground = true, Name = nameof(OffscreenDevice) }.Start();

    public static OffscreenDevice Instance => only.Value;

    public uint[] Expose(World world, int width, int height, bool plainly) => Order(display =>
    {
        var device = display.Device;
        if (world != lastWorld) ForgetLastWorld();
        lastWorld = world;
        var renderer = plainly ? plain ??= new(device, new(), Colour.Black, isPlain: true) : usual ??= new(device, new(), Colour.Black);
        using var film = new RenderTarget2D(device, width, height);
        device.SetRenderTarget(film);
        renderer.BeginFrame(width);
        renderer.Draw(world);
        renderer.PaintAhead();
        renderer.KeepStaticLayer();
        device.SetRenderTarget(null);
        var pixels = new uint[width * height];
        film.GetData(pixels);
        // MonoGame frees disposed objects only when it presents a frame.
        device.Present();
        return pixels;
    });

    /// <returns>A PNG file with the shots side by side in rows, starting at the upper left.</returns>
    public byte[] Print(IReadOnlyList<uint[]> shots, int width, int height, int columns) => Order(display =>
    {
        using var paper = new Texture2D(display.Device, width * columns, height * ((shots.Count + columns - 1) / columns));
        paper.SetData(new uint[paper.Width * paper.Height]);
        for (var i = 0; i < shots.Count; i++)
            paper.SetData(0, new(i % columns * width, i / columns * height, width, height), shots[i], 0, shots[i].Length);
        using var file = new MemoryStream();
        paper.SaveAsPng(file, paper.Width, paper.Height);
        return file.ToArray();
    });

    /// <summary>Runs the work on the device's thread, and waits for it.</summary>
    public T Order<T>(Func<Display, T> work)
    {
        var order = new Task<T>(() => work(display.Value));
        // macOS allows windows only on the first thread of the process.
        if (OperatingSystem.IsMacOS()) order.RunSynchronously();
        else orders.Add(order);
        return order.GetAwaiter().GetResult();
    }

    void Serve()
    {
        foreach (var order in orders.GetConsumingEnumerable()) order.RunSynchronously();
    }

    // Each world gets new renderers, so that its screenshots do not depend on earlier worlds. A used renderer would store the pictures at
    // other positions on its texture, and colours could differ by one.
    void ForgetLastWorld()
    {
        usual?.Dispose();
        plain?.Dispose();
        usual = plain = null;
    }

    static Display Open()
    {
        Sdl.StartVideo(mustBeSeen: false);
        return new(16, 16, waitsForScreen: false);
    }
}
