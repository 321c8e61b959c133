namespace Vorniks;

/// <summary>A place for one gem. It shows none yet.</summary>
public sealed class GemCell : Component
{
    public UpgradableObject? equippedOnObject;
    public InventoryScreen? touchDelegate;

    public Gem? Gem { get; set; }

    [Template("Hud/GemCellEquipped")]
    static Widget Layout(GemCell cell) => new Picture("ui/slot", 84);
}
