namespace Vorniks;

/// <summary>The blessings there are and what rolling one costs. It knows none yet.</summary>
public sealed class BlessingManager
{
    public void LoadBlessings() { }
}
