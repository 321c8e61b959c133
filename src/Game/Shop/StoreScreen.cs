/*
 * Keeps the store shut: IsLocked is constantly true, the refresh and scroll methods do nothing,
 * and the template yields an empty widget.
 */
namespace Vorniks;

/// <summary>The store. It does not open yet.</summary>
public sealed class StoreScreen : Component
{
    public bool IsLocked => true;

    public void ForceRefresh() { }
    public void ScrollToChests() { }
    public void ScrollToCredits() { }
    public void ScrollToMonthlyCard() { }

    [Template("Hud/InventoryPanels/StoreScreen")]
    static Widget Layout(StoreScreen screen) => new();
}
