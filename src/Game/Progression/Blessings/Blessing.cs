namespace Vorniks;

/// <summary>A bonus that is bound to one item and raises one skill. None can be rolled yet, and one that is made raises nothing.</summary>
public sealed class Blessing
{
    public double Value => 0;

    public void Register() { }
    public void Unregister() { }

    /// <param name="item">The item whose value is asked for; null for what the player wears now.</param>
    public bool AppliesToCurrentSetup(UpgradableObject? item) => false;
}
