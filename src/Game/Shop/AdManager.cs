namespace Vorniks;

/// <summary>Rewarded ads. There are none yet.</summary>
public sealed class AdManager : Manager<AdManager>
{
    public void Update(float deltaTime) { }

    public bool IsAdAvailable => false;
    public bool IsAdPlaying => false;

    public void ShowAd(BonusObject bonusObject, string location) { }
    public void InitializeAdFinishedCallback(Action callback) { }
}
