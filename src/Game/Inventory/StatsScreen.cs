namespace Vorniks;

/// <summary>The statistics. It does not open yet.</summary>
public sealed class StatsScreen : Component
{
    public bool IsLocked => true;

    public void SendAnalytics() { }

    [Template("Hud/InventoryPanels/StatisticsScrollView")]
    static Widget Layout(StatsScreen screen) => new();
}
