namespace Vorniks;

/// <summary>Rewarded ads. There are none yet.</summary>
public sealed class AdManager : Manager<AdManager>
{
    public void Update(float deltaTime) { }
}
