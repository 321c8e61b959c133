namespace Kestrune;

/// <summary>Runs work on the game's thread, in the next step. Get the instance on that thread; then any thread may use it.</summary>
public sealed class KSMainThreadDispatcher : Component
{
    readonly World world = World.Current;

    public static KSMainThreadDispatcher Instance =>
        Shared.Find<KSMainThreadDispatcher>() ?? Persistent.Create<KSMainThreadDispatcher>();

    public void Enqueue(IEnumerator<Wait> routine) => world.Post(() => StartRoutine(routine));
    public void Enqueue(Action action) => world.Post(action);
}
