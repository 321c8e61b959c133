namespace Kestrune;

partial class KestruneSDK
{
    /// <summary>The service has delivered other values for its variables.</summary>
    public static event Action OnResourcesChanged
    {
        add => LiveVariables.Instance.Changed += value;
        remove => LiveVariables.Instance.Changed -= value;
    }

    /// <summary>Lets a campaign ask the player whether to be notified. There are no campaigns yet.</summary>
    public void EnablePush() { }

    static void InitializeLeanplum() => Shared.Find<ILiveOperations>()?.Start();
}
