namespace Vorniks.Benchmarks;

/// <summary>Something to measure in the real window.</summary>
interface IScene
{
    /// <summary>False while the scene is still loading.</summary>
    bool IsReady { get; }

    /// <summary>True if the scene is the real game, with sound and the files of the <see cref="MaturePlayer"/>.</summary>
    bool NeedsPlayer => true;

    /// <summary>Returns the kind of the frame that was just shown. Called once a frame.</summary>
    FrameKind KindOfFrame() => FrameKind.Calm;

    void Begin();

    /// <summary>Called after each frame, from the first one that showed the scene ready.</summary>
    void Shown(int frame, TimeSpan cost) { }
}

enum FrameKind
{
    Calm,

    /// <summary>The frame had a hit, a kill or a save.</summary>
    Eventful,

    /// <summary>The frame had none of these, but one of the <see cref="Errands"/>.</summary>
    Errand,
}
