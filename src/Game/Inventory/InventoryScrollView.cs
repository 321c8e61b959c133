namespace Vorniks;

/// <summary>The list of one kind of item. It does not open yet.</summary>
public sealed class InventoryScrollView : Component
{
    [Template("Hud/InventoryPanels/WeaponScrollView")]
    [Template("Hud/InventoryPanels/ArmorScrollView")]
    [Template("Hud/InventoryPanels/RobotScrollView")]
    [Template("Hud/InventoryPanels/ArtefactScrollView")]
    static Widget Layout(InventoryScrollView screen) => new();
}
