namespace Vorniks;

/// <summary>All about one weapon, armour or minion. It does not open yet.</summary>
public sealed class ObjectDetails : Component
{
    [Template("Hud/ObjectDetails")]
    static Widget Layout(ObjectDetails screen) => new();
}
