using System.Diagnostics;
using Microsoft.Xna.Framework;

namespace Vorniks.Benchmarks;

/// <summary>The baseline: what MonoGame costs when it shows nothing.</summary>
sealed class EmptyWindow(int frames) : Game
{
    readonly FrameTimes costs = new(frames);
    ProcessorWatch? processor;
    long begun;
    int shown;

    public static void Measure(int frames)
    {
        using var window = new EmptyWindow(frames);
        var (_, _, width, height) = Trial.Place;
        _ = new GraphicsDeviceManager(window)
        {
            PreferredBackBufferWidth = width, PreferredBackBufferHeight = height, SynchronizeWithVerticalRetrace = false,
        };
        window.Run();
    }

    protected override void Draw(GameTime gameTime)
    {
        begun = Stopwatch.GetTimestamp();
        GraphicsDevice.Clear(Color.Black);
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        if (shown++ == 0) Figure.FirstFrame.Tell();
        else costs.Add(Stopwatch.GetElapsedTime(begun));
        processor ??= new();
        if (shown != frames + 1) return;
        Figure.Busy.Tell(processor.PercentOfOneCore);
        Figures.TellMemory();
        costs.Tell();
        Exit();
    }
}
