namespace Vorniks;

/// <summary>Explains a perk. It does not open yet.</summary>
public sealed class PerkDescription : Component
{
    [Template("Hud/PerkDescription")]
    static Widget Layout(PerkDescription screen) => new();
}
