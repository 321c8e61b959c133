namespace Vorniks;

/// <summary>
/// The saved game: the state of all managers as one map, and back. It outlives a reload, and writes nothing before a load has completed.
/// </summary>
public sealed partial class GameStateManager : Manager<GameStateManager>, IDisposable
{
    const string VersionKey = "gameVersion", ConsentKey = "gdpr_prompt_accepted";

    public bool gdprAccepted;

    bool isLoaded;

    public GameSaveRoller saveRoller { get; } = new();

    /// <summary>Scrambles and unscrambles. This is part of the format and protects nothing; with another key no save can be read.</summary>
    public static byte[] EncodeData(byte[] data)
    {
        var key = Convert.FromHexString(CommonUtils.Setting("saveKey"));
        var encoded = new byte[data.Length];
        for (int i = 0, k = 0; i < data.Length; i++, k = k + 1 == key.Length ? 0 : k + 1) encoded[i] = (byte)(data[i] ^ key[k]);
        return encoded;
    }

    /// <summary>The newest valid file as it is stored.</summary>
    public byte[]? GetSaveGameData() => saveRoller.Load(decoded: false);

    /// <summary>The game ends only when its last save is on the disk.</summary>
    public void Dispose() => saveRoller.Dispose();

    protected override void OnDropped() => Dispose();
}
