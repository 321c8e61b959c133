namespace Vorniks;

// The gem window, its tooltip and the gem that is being moved. Each is created when it is first needed.
partial class InventoryScreen
{
    GemsWindow? madeGemsWindow;
    GemTooltip? madeGemTooltip;

    public GemsWindow gemsWindow => madeGemsWindow ??= Templates.Instantiate<GemsWindow>(gemsRoot);
    public GemTooltip gemTooltip => madeGemTooltip ??= Scene.LoadUITemplate<GemTooltip>(active: false, modal: false);

    public bool IsGemWindowOpen => madeGemsWindow is { Object.Active: true };

    FlyingGem draggingGemVisual => field ??= Scene.uiRoot.Add(new FlyingGem());

    public void OnGemsButton()
    {
        Sound.PlayInterfaceTapSound();
        gemsWindow.Object.Active = !IsGemWindowOpen;
        if (IsGemWindowOpen) Tutorials.EndRests();
    }

    public void OnGemWindowClosed()
    {
        CancelGemDrag();
        HideGemTooltip();
    }

    void HideGemWindow() => madeGemsWindow?.Object.Active = false;

    void HideGemTooltip() => madeGemTooltip?.Hide();
}
