namespace Vorniks;

/// <summary>All about one artefact. It does not open yet.</summary>
public sealed class ArtefactDetails : Component
{
    [Template("Hud/ArtefactDetails")]
    static Widget Layout(ArtefactDetails screen) => new();
}
