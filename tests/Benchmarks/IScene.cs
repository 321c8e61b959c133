namespace Vorniks.Benchmarks;

/// <summary>Something to measure in the real window.</summary>
interface IScene
{
    /// <summary>False while it still loads.</summary>
    bool IsReady { get; }

    /// <summary>It is the game as the <see cref="MaturePlayer"/> starts it, with his files and with sound.</summary>
    bool NeedsPlayer => true;

    /// <summary>Of the frame just shown. Asked once a frame.</summary>
    FrameKind KindOfFrame() => FrameKind.Calm;

    void Begin();

    /// <summary>After each picture, from the first on that showed it ready.</summary>
    void Shown(int frame, TimeSpan cost) { }
}

enum FrameKind
{
    Calm,

    /// <summary>It had a hit, a kill or a save.</summary>
    Eventful,

    /// <summary>It had none of these, but one of the <see cref="Errands"/>.</summary>
    Errand,
}
