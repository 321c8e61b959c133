using Vorniks.LocalServices;

namespace Vorniks.Tests;

public abstract class OnACanvas : IDisposable
{
    protected readonly HeadlessGame game = new();
    protected readonly Canvas canvas = Scenes.Root.Add(new Canvas());

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        game.Dispose();
    }

    protected T Shown<T>(T widget) where T : Widget
    {
        canvas.Add(widget);
        game.Play(seconds: .5);
        return widget;
    }
}
