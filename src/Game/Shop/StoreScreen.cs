namespace Vorniks;

/// <summary>The store. It does not open yet.</summary>
public sealed class StoreScreen : Component
{
    public void ForceRefresh() { }

    [Template("Hud/InventoryPanels/StoreScreen")]
    static Widget Layout(StoreScreen screen) => new();
}
