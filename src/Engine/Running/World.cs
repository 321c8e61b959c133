using System.Collections.Concurrent;

namespace Vorniks.Engine;

/// <summary>
/// A running game, with its tree of objects, its shared instances and its time. A window or a test owns the world and calls its steps. Game
/// code uses <see cref="Shared"/>, <see cref="Time"/>, <see cref="Scenes"/> and similar classes instead.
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

    /// <summary>The game that runs on this thread.</summary>
    public static World Current => running ?? NoneRuns();

    public WorldSetup Setup { get; }

    /// <summary>While true, steps follow each other as fast as possible.</summary>
    public bool IsLoading { get; set; }

    /// <summary>
    /// True if nobody will look at this game, so that only its timing matters: skeletons report their events without moving, clips jump
    /// from event to event, and elements that are only for show are not stepped. Set this before the first scene is created.
    /// </summary>
    public bool IsUnseen { get; set; }

    /// <summary>Draws only after every second step.</summary>
    public bool SavesBattery { get; set; }

    /// <summary>The object that is shown, blurred and dark, beside the canvas of a wide window.</summary>
    public SceneObject? Backdrop { get; set; }

    public bool WantsToQuit { get; private set; }

    /// <summary>Called when the player closes the window. Return false to keep it open, for example to ask a question first.</summary>
    public Func<bool> MayClose { get; set; } = static () => true;

    /// <summary>Whether a game runs on this thread. A game may only be used on its own thread.</summary>
    public static bool RunsHere => running != null;

    internal static World? Running => running;
    internal SceneObject Root { get; }
    internal InstanceTable Instances { get; } = new();
    internal Pointers Pointers { get; }
    internal Chance RulesChance { get; }
    internal Chance LooksChance { get; }
    internal bool IsLogVerbose { get; set; } = true;

    /// <summary>The last frame in which any list was scrolled.</summary>
    internal long ScrollFrame { get; set; } = -1;

    /// <summary>Makes this the game that runs on the calling thread.</summary>
    public void Enter() => running = this;

    /// <summary>Runs some work on the game's thread, at the start of the next step. Can be called from any thread.</summary>
    public void Post(Action work) => posted.Enqueue(work);

    /// <summary>Asks the window to end the game after this step.</summary>
    public void Quit() => WantsToQuit = true;

    /// <summary>Ends the game. All elements get their quit call, once, and files and devices are released.</summary>
    public void Dispose()
    {
        if (hasQuit) return;
        hasQuit = true;
        Enter();
        Tell(Call.Quit);
        Abandon();
    }

    /// <summary>Ends the game without any quit calls, as if the process had been killed.</summary>
    public void Abandon()
    {
        hasQuit = true;
        Enter();
        Instances.Dispose();
        running = null;
    }

    /// <summary>Can be called from any thread. An error that repeats, such as one in every frame, is only written once.</summary>
    public void Write(LogLine line)
    {
        if (line.Level != LogLevel.Error && !IsLogVerbose) return;
        lock (posted)
        {
            if (line.Cause == null || !Repeats(line.Text)) Setup.Log(line);
        }
    }

    internal void Draw(DrawList list) => Draw(list, Root);

    /// <summary>Draws one branch of the tree, at its place in the world.</summary>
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
