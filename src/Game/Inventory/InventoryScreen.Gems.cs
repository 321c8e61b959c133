namespace Vorniks;

// The gem window. It does not open yet.
partial class InventoryScreen
{
    bool IsGemWindowOpen => false;

    public void OnGemsButton() => Scene.ShowLocked("INVENTORY_GEMS");
    public void CancelGemDrag() { }

    void InitGems() { }
    void HideGemWindow() { }
    void HideGemTooltip() { }
}
