namespace Vorniks.Engine;

/// <summary>Something a routine can wait for: another routine, a web request, a scene.</summary>
public interface IAwaited
{
    bool IsDone { get; }
}
