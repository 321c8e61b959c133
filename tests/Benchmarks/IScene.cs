namespace Vorniks.Benchmarks;

/// <summary>Something to measure in the real window.</summary>
interface IScene
{
    /// <summary>False while it still loads.</summary>
    bool IsReady { get; }

    void Begin();

    /// <summary>After each picture, from the first on that showed it ready.</summary>
    void Shown(int frame, TimeSpan cost) { }
}
