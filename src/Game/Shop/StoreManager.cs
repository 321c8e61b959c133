namespace Vorniks;

/// <summary>What can be bought, and for how much. It sells nothing yet.</summary>
public sealed class StoreManager : Manager<StoreManager>
{
    /// <summary>In credits.</summary>
    public int goldChestCost => LeanplumManager.Instance.GetStoreParameter("goldChestCost", 100);

    public DateTime GetNextDayDate() => Clock.Today.AddDays(1);

    public void Update(float deltaTime) { }
}
