namespace Vorniks;

/// <summary>The copy of the saved game in the cloud. Nobody can sign in yet.</summary>
public sealed class CloudSaveManager : Manager<CloudSaveManager>
{
    public DateTime lastLogout;
    public bool promptShown1, promptShown2;

    public bool Enabled { get; set; }
    public bool IsLoggedIn => false;

    /// <summary>Of the cloud account; null while nobody is signed in.</summary>
    public string? UserId => null;

    public void Init() { }
    public void Login() { }
    public void Logout(bool updateLastLogout) { }
    public void Save(ReadOnlySpan<byte> data, bool ignoreTimer, bool overrideRemoteSave) { }
    public void Fetch() { }
    public void OverrideLocalSave() { }
    public void OverrideRemoteSave() { }
}
