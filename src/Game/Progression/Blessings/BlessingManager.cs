namespace Vorniks;

/// <summary>The blessings there are and what rolling one costs. It knows none yet.</summary>
public sealed class BlessingManager
{
    public void LoadBlessings() { }

    /// <summary>As the live values name it; nothing makes a second roll cheaper yet.</summary>
    public static double GetBlessingShardPrice(BlessingData.Type type, int tier, bool isReroll) =>
        LeanplumManager.Instance.GetBlessingParameter($"tier{tier}_price_{type.ToString().ToLowerInvariant()}", 0d);

    public BlessingData? GetById(string id, bool global)
    {
        Log.Warning("[BlessingManager] Cannot find blessing with id: " + id);
        return null;
    }
}
