using System.Collections.Concurrent;
using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>The device on which photographs are made. MonoGame binds it to one thread for good, so it has a thread of its own.</summary>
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
        // Presenting is when MonoGame frees what was disposed.
        device.Present();
        return pixels;
    });

    /// <returns>A PNG file of the shots in rows, from the upper left.</returns>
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
        // macOS gives windows to the first thread only.
        if (OperatingSystem.IsMacOS()) order.RunSynchronously();
        else orders.Add(order);
        return order.GetAwaiter().GetResult();
    }

    void Serve()
    {
        foreach (var order in orders.GetConsumingEnumerable()) order.RunSynchronously();
    }

    // Each world gets new renderers. What an old one has drawn would decide where pictures are on its sheet, and so change colours by one.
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
