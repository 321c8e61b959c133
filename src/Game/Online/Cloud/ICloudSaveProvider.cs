namespace Vorniks;

/// <summary>Keeps one saved game for each account, somewhere else. Its callbacks come on the game's thread, in a later step.</summary>
public interface ICloudSaveProvider
{
    /// <summary>Lasts from one start to the next.</summary>
    bool IsLoggedIn { get; }

    /// <summary>Of the account; no secret. Null while signed out.</summary>
    string? UserId { get; }

    /// <summary>Signs in to the same account on another computer. It never goes into a log.</summary>
    string? Code { get; }

    /// <summary>There is no server, so the copy is no safer than this computer, and no other can reach it.</summary>
    bool IsOnThisComputer { get; }

    /// <returns>Whether it can be used.</returns>
    bool Init();

    /// <param name="code">Null for this computer's own account, which is made if there is none.</param>
    void Login(string? code, Action onLoginComplete, Action onLoginCancelled);

    /// <summary>Drops what is under way, and forgets the remote copy.</summary>
    void Logout();

    /// <param name="onFetchComplete">Hears false when it is still unknown what the cloud holds.</param>
    void Fetch(Action<bool> onFetchComplete);

    /// <summary>Takes the place of the copy that was fetched or uploaded last, and of no other.</summary>
    void SaveFile(byte[] data);

    /// <summary>The copy in memory: null while unknown, empty when the account has none.</summary>
    byte[]? GetRemoteSave();

    /// <summary>Changes only the copy in memory.</summary>
    void OverrideRemoteSave(byte[] data);
}
