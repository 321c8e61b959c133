namespace Vorniks;

/// <summary>The statistics. It does not open yet.</summary>
public sealed class StatsScreen : Component
{
    [Template("Hud/InventoryPanels/StatisticsScrollView")]
    static Widget Layout(StatsScreen screen) => new();
}
