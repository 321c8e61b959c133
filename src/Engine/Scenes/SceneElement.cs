using System.Collections.Concurrent;
using System.Reflection;

namespace Vorniks.Engine;

/// <summary>
/// Anything that is part of a scene: a <see cref="SceneObject"/> or a <see cref="Component"/>. Callbacks tell it when it is created,
/// enabled, disabled, destroyed and so on. An exception in one of them is logged, and the game goes on.
/// </summary>
public abstract class SceneElement : Owner
{
    static readonly ConcurrentDictionary<Type, Call> stepsOfType = new();

    Call steps;
    bool isCreated;
    bool isStarted;

    /// <summary>This object itself, or the object that the component is on.</summary>
    public abstract SceneObject Object { get; }

    /// <summary>
    /// False switches off this element alone: its frame steps are not called, and if it is a <see cref="SceneObject"/>, it is not drawn and
    /// cannot be tapped. Its children and routines continue, and it still receives announcements, and calls such as pause and quit.
    /// </summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshRunning();
        }
    } = true;

    /// <summary>True if the element is enabled, and its object is active in the scene.</summary>
    public bool IsRunning { get; private set; }

    internal Call Listed { get; set; }
    internal int RoutineCount { get; set; }

    /// <summary>True if its frame steps only change the picture. They are left out if <see cref="World.IsUnseen"/> is set.</summary>
    protected virtual bool IsForShow => false;

    /// <summary>
    /// Starts a routine, and runs its first step at once. The routine is stopped when its object becomes inactive. Its <c>finally</c>
    /// blocks run in any case.
    /// </summary>
    /// <returns>Null if the routine has already ended, or if the object is not active.</returns>
    public Routine? StartRoutine(IEnumerator<Wait> steps) => World.Current.Routines.Start(this, steps);

    public void StopAllRoutines()
    {
        if (RoutineCount > 0) World.Current.Routines.StopAll(this);
    }

    /// <summary>Called while the element is being added to the scene, even if hidden. Its parts are already created and laid out.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the first frame. By then, the code that created the element has set its fields.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFrame(float seconds) { }

    /// <summary>Called after all frame steps, routines and tweens.</summary>
    protected virtual void OnLateFrame(float seconds) { }

    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }
    protected virtual void OnApplicationPause(bool paused) { }
    protected virtual void OnApplicationQuit() { }

    internal void Create()
    {
        if (isCreated || HasEnded) return;
        isCreated = true;
        steps = stepsOfType.GetOrAdd(GetType(), static type =>
            (Overrides(type, nameof(OnFrame)) ? Call.Frame : Call.None)
            | (Overrides(type, nameof(OnLateFrame)) ? Call.LateFrame : Call.None));
        Hear(Call.Created);
    }

    internal void RefreshRunning()
    {
        var runs = isCreated && !HasEnded && Enabled && Object.ActiveInHierarchy;
        if (runs == IsRunning) return;
        IsRunning = runs;
        if (runs && isStarted) JoinFrames();
        if (runs && !isStarted) World.Current.AwaitStart(this);
        Hear(runs ? Call.Enabled : Call.Disabled);
    }

    internal void Start()
    {
        if (isStarted || !IsRunning) return;
        isStarted = true;
        JoinFrames();
        Hear(Call.Started);
    }

    internal void Finish()
    {
        if (HasEnded) return;
        End();
        StopAllRoutines();
        RefreshRunning();
        if (isCreated) Hear(Call.Destroyed);
    }

    internal void Hear(Call call)
    {
        try
        {
            switch (call)
            {
                case Call.Frame: OnFrame(Time.Delta); break;
                case Call.LateFrame: OnLateFrame(Time.Delta); break;
                case Call.Created: OnCreated(); break;
                case Call.Enabled: OnEnabled(); break;
                case Call.Started: OnStarted(); break;
                case Call.Disabled: OnDisabled(); break;
                case Call.Destroyed: OnDestroyed(); break;
                case Call.Paused or Call.Resumed: OnApplicationPause(call == Call.Paused); break;
                case Call.Quit: OnApplicationQuit(); break;
            }
        }
        catch (Exception fault)
        {
            Log.Error($"{this}, {call}", fault);
        }
    }

    void JoinFrames()
    {
        if (IsForShow && World.Current.IsUnseen) return;
        if ((steps & Call.Frame) != 0) World.Current.Frames.Add(this);
        if ((steps & Call.LateFrame) != 0) World.Current.LateFrames.Add(this);
    }

    static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic, [typeof(float)])!.DeclaringType != typeof(SceneElement);
}
