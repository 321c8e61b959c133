namespace Vorniks;

/// <summary>Stands behind the windows of a tournament. It does not open yet.</summary>
public sealed class ArenaBackground : Component
{
    [Template("Hud/ArenaBackground")]
    static Widget Layout(ArenaBackground screen) => new();
}
