namespace Vorniks.Engine;

/// <summary>Something that a routine can wait for: another routine, a web request or a scene.</summary>
public interface IAwaited
{
    bool IsDone { get; }
}
