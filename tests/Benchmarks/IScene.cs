namespace Vorniks.Benchmarks;

/// <summary>Something to measure in the real window.</summary>
interface IScene
{
    /// <summary>False while it still loads.</summary>
    bool IsReady { get; }

    /// <summary>Whether the frame just shown had no hit, kill or save. Asked once a frame.</summary>
    bool WasCalm() => true;

    void Begin();

    /// <summary>After each picture, from the first on that showed it ready.</summary>
    void Shown(int frame, TimeSpan cost) { }
}
