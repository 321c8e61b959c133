namespace Vorniks;

/// <summary>A bonus that is bound to one item and raises one skill. None can be rolled yet, and one that is made raises nothing.</summary>
public sealed class Blessing(string id, BlessingData.Type type, bool global)
{
    public BlessingData.Type type = type;

    /// <summary>Null when the game has no such blessing.</summary>
    public BlessingData? data = InventoryManager.Instance.blessings.GetById(id, global);

    public double Value => 0;

    public void Register() { }
    public void Unregister() { }

    /// <param name="item">The item whose value is asked for; null for what the player wears now.</param>
    public bool AppliesToCurrentSetup(UpgradableObject? item) => false;
}
