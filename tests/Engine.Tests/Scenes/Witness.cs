namespace Vorniks.Engine.Tests;

/// <summary>Records every call that it gets from the engine, and performs an action during one of them.</summary>
sealed class Witness(string name, List<string> diary) : Component
{
    public (string Call, Action<Witness> Act) At { get; init; }

    protected override void OnCreated() => Note("created");
    protected override void OnEnabled() => Note("enabled");
    protected override void OnStarted() => Note("started");
    protected override void OnFrame(float seconds) => Note("frame");
    protected override void OnLateFrame(float seconds) => Note("late");
    protected override void OnDisabled() => Note("disabled");
    protected override void OnDestroyed() => Note("destroyed");
    protected override void OnApplicationPause(bool paused) => Note(paused ? "paused" : "resumed");
    protected override void OnApplicationQuit() => Note("quit");

    public void Hear(Notification notification) => Note(notification.name);

    void Note(string call)
    {
        diary.Add($"{name} {call}");
        if (call == At.Call) At.Act(this);
    }
}
