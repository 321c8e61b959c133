namespace Vorniks;

/// <summary>Signs in at the back end. It does not call it yet.</summary>
public sealed class LoginManager : Manager<LoginManager>
{
    public bool versionUnsupported;

    public void Initialize() { }
}
