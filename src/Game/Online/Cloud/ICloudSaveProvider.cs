namespace Vorniks;

/// <summary>
/// Stores saved games outside the game itself, one for each account. The callbacks run on the game's thread, in a later step.
/// </summary>
public interface ICloudSaveProvider
{
    /// <summary>The player stays logged in after a restart.</summary>
    bool IsLoggedIn { get; }

    /// <summary>The id of the account, which is not secret. Null while signed out.</summary>
    string? UserId { get; }

    /// <summary>The code that signs in to the same account on another computer. It must never be written to a log.</summary>
    string? Code { get; }

    /// <summary>
    /// True if there is no server. The copy is then on this computer: no safer than the game itself, and out of reach of other computers.
    /// </summary>
    bool IsOnThisComputer { get; }

    /// <returns>True if cloud save can be used.</returns>
    bool Init();

    /// <param name="code">Null for this computer's own account, which is created if there is none.</param>
    void Login(string? code, Action onLoginComplete, Action onLoginCancelled);

    /// <summary>Cancels everything that is under way, and forgets the remote copy.</summary>
    void Logout();

    /// <param name="onFetchComplete">Gets false if it is still unknown what the cloud contains.</param>
    void Fetch(Action<bool> onFetchComplete);

    /// <summary>
    /// Uploads a game. It replaces only the copy that this computer last fetched or uploaded, never a newer one from another computer.
    /// </summary>
    void SaveFile(byte[] data);

    /// <summary>The last known remote copy, from memory: null while it is unknown, empty if the account has none.</summary>
    byte[]? GetRemoteSave();

    /// <summary>Replaces only the copy in memory, and uploads nothing.</summary>
    void OverrideRemoteSave(byte[] data);
}
