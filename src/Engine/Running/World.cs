using System.Collections.Concurrent;

namespace Vorniks.Engine;

/// <summary>
/// One running game: its tree, its shared instances, its time. A window or a test owns it and steps it; game code reaches it
/// through <see cref="Shared"/>, <see cref="Time"/>, <see cref="Scenes"/> and their like.
/// </summary>
public sealed partial class World : IDisposable
{
    [ThreadStatic] static World? running;

    readonly ConcurrentQueue<Action> posted = new();
    readonly Dictionary<string, long> lastFrameOfFault = [];
    bool hasQuit;

    public World(WorldSetup setup)
    {
        Setup = setup;
        RulesChance = new Chance(setup.Seed);
        LooksChance = new Chance(~setup.Seed);
        running = this;
        Root = SceneObject.MakeRoot();
        Pointers = new Pointers(this);
    }

    /// <summary>The game that this thread runs.</summary>
    public static World Current => running ?? NoneRuns();

    public WorldSetup Setup { get; }

    /// <summary>While true, steps follow each other without waiting.</summary>
    public bool IsLoading { get; set; }

    /// <summary>
    /// Nobody will look at this game, so only its time matters: skeletons report their events without moving, clips jump from event
    /// to event, and what is only for show takes no steps. Set it before the first scene is made.
    /// </summary>
    public bool IsUnseen { get; set; }

    /// <summary>Draws only every second step.</summary>
    public bool SavesBattery { get; set; }

    /// <summary>Shown blurred and dark beside the canvas in a wide window.</summary>
    public SceneObject? Backdrop { get; set; }

    public bool WantsToQuit { get; private set; }

    /// <summary>Asked when the player closes the window. False keeps it open, for a question that he must answer first.</summary>
    public Func<bool> MayClose { get; set; } = static () => true;

    /// <summary>Whether this thread runs a game; only there may it be touched.</summary>
    public static bool RunsHere => running != null;

    internal static World? Running => running;
    internal SceneObject Root { get; }
    internal InstanceTable Instances { get; } = new();
    internal Pointers Pointers { get; }
    internal Chance RulesChance { get; }
    internal Chance LooksChance { get; }
    internal bool IsLogVerbose { get; set; } = true;

    /// <summary>In which any list was last moved.</summary>
    internal long ScrollFrame { get; set; } = -1;

    /// <summary>Makes this the game that the thread runs.</summary>
    public void Enter() => running = this;

    /// <summary>Hands work over from any thread; it runs at the start of the next step.</summary>
    public void Post(Action work) => posted.Enqueue(work);

    /// <summary>Asks whoever runs the game to end it after this step.</summary>
    public void Quit() => WantsToQuit = true;

    /// <summary>Tells everybody that the game ends, once, and lets go of files and devices.</summary>
    public void Dispose()
    {
        if (hasQuit) return;
        hasQuit = true;
        Enter();
        Tell(Call.Quit);
        Abandon();
    }

    /// <summary>Ends the game as a dying process does: nobody is told.</summary>
    public void Abandon()
    {
        hasQuit = true;
        Enter();
        Instances.Dispose();
        running = null;
    }

    /// <summary>Also from other threads. A line that repeats, as a fault in a frame step does, is written once.</summary>
    public void Write(LogLine line)
    {
        if (line.Level != LogLevel.Error && !IsLogVerbose) return;
        lock (posted)
        {
            if (line.Cause == null || !Repeats(line.Text)) Setup.Log(line);
        }
    }

    internal void Draw(DrawList list) => Draw(list, Root);

    /// <summary>Draws one branch of the tree, where it stands.</summary>
    internal void Draw(DrawList list, SceneObject branch)
    {
        Enter();
        LayOut();
        list.Clear();
        branch.DrawTree(list, DrawState.Root with { Transform = branch.Parent?.WorldMatrix ?? Matrix3x2.Identity });
    }

    bool Repeats(string fault)
    {
        var repeats = lastFrameOfFault.TryGetValue(fault, out var frame) && Frame - frame <= Time.StepsPerSecond;
        if (lastFrameOfFault.Count > 256) lastFrameOfFault.Clear();
        lastFrameOfFault[fault] = Frame;
        return repeats;
    }

    void Tell(Call call)
    {
        foreach (var element in Root.FindAll<SceneElement>().ToArray())
            if (element.IsAlive()) element.Hear(call);
    }

    static World NoneRuns() => throw new InvalidOperationException("No game runs on this thread. Hand work over with World.Post.");
}
