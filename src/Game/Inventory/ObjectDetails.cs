namespace Vorniks;

/// <summary>All about one weapon, armour or minion. It does not open yet.</summary>
public sealed class ObjectDetails : Component
{
    public void SetTargetObject(UpgradableObject obj) { }
    public void Show(bool showUpgradeButton) { }

    [Template("Hud/ObjectDetails")]
    static Widget Layout(ObjectDetails screen) => new();
}
