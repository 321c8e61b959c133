using System.Collections.Concurrent;
using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>The device on which photographs are made. MonoGame binds it to one thread for good, so it has a thread of its own.</summary>
sealed class OffscreenDevice
{
    static readonly Lazy<OffscreenDevice> only = new(() => new());

    readonly BlockingCollection<Task> orders = [];
    readonly Lazy<(GraphicsDevice Device, Renderer Renderer)> tools = new(Equip);
    World? lastWorld;

    OffscreenDevice() => new Thread(Serve) { IsBackground = true, Name = nameof(OffscreenDevice) }.Start();

    public static OffscreenDevice Instance => only.Value;

    public uint[] Expose(World world, int width, int height, bool plainly) => Order(() =>
    {
        var (device, renderer) = tools.Value;
        if (world != lastWorld) renderer.Forget();
        lastWorld = world;
        using var film = new RenderTarget2D(device, width, height);
        device.SetRenderTarget(film);
        renderer.BeginFrame(width);
        if (plainly) renderer.DrawPlainly(world);
        else
        {
            renderer.Draw(world);
            renderer.PaintAhead();
            renderer.KeepStaticLayer();
        }
        device.SetRenderTarget(null);
        var pixels = new uint[width * height];
        film.GetData(pixels);
        // Presenting is when MonoGame frees what was disposed.
        device.Present();
        return pixels;
    });

    /// <returns>A PNG file of the shots in rows, from the upper left.</returns>
    public byte[] Print(IReadOnlyList<uint[]> shots, int width, int height, int columns) => Order(() =>
    {
        using var paper = new Texture2D(tools.Value.Device, width * columns, height * ((shots.Count + columns - 1) / columns));
        paper.SetData(new uint[paper.Width * paper.Height]);
        for (var i = 0; i < shots.Count; i++)
            paper.SetData(0, new(i % columns * width, i / columns * height, width, height), shots[i], 0, shots[i].Length);
        using var file = new MemoryStream();
        paper.SaveAsPng(file, paper.Width, paper.Height);
        return file.ToArray();
    });

    T Order<T>(Func<T> work)
    {
        var order = new Task<T>(work);
        // macOS gives windows to the first thread only.
        if (OperatingSystem.IsMacOS()) order.RunSynchronously();
        else orders.Add(order);
        return order.GetAwaiter().GetResult();
    }

    void Serve()
    {
        foreach (var order in orders.GetConsumingEnumerable()) order.RunSynchronously();
    }

    static (GraphicsDevice, Renderer) Equip()
    {
        Sdl.StartVideo(mustBeSeen: false);
        var device = new Display(16, 16, waitsForScreen: false).Device;
        return (device, new(device, new PageStore(), Colour.Black));
    }
}
