namespace Vorniks.Engine;

/// <summary>A scene that is being loaded.</summary>
public sealed class SceneLoad : IAwaited
{
    /// <summary>The progress at which everything is loaded. The scene then only waits for <see cref="AllowActivation"/>.</summary>
    public const float Ready = .9f;

    readonly Template scene;
    readonly Task[] preparation;

    internal SceneLoad(Template scene, Task[] preparation)
    {
        (this.scene, this.preparation) = (scene, preparation);
        World.Current.Post(Advance);
    }

    public string Path => scene.Path;

    /// <summary>While false, the progress stops at <see cref="Ready"/>.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    public bool IsDone => Progress >= 1;

    void Advance()
    {
        var finished = preparation.Count(work => work.IsCompleted);
        Progress = finished == preparation.Length ? Ready : Ready * finished / preparation.Length;
        if (Progress >= Ready && AllowActivation) Activate();
        else World.Current.Post(Advance);
    }

    void Activate()
    {
        foreach (var failed in preparation.Where(work => work.IsFaulted))
            Log.Error($"Preparing {Path}", failed.Exception!.GetBaseException());
        Scenes.Unload();
        Progress = 1;
        Shared.Set(this);
        try
        {
            scene.Instantiate();
        }
        catch (Exception fault)
        {
            Log.Error($"Loading {Path}", fault);
        }
    }
}
