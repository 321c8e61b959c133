namespace Vorniks;

/// <summary>
/// The saved game: the state of all managers as one map, and back, which writes nothing before a load has completed.
/// </summary>
public sealed partial class GameStateManager : Manager<GameStateManager>, IDisposable
{
    const string VersionKey = "gameVersion";

    public bool gdprAccepted;

    /// <summary>The saved game that was read from the disk; null for a new game.</summary>
    internal SaveMap? gameData;

    bool isLoaded;

    public GameSaveRoller saveRoller { get; } = new();

    protected override bool OutlivesReload => true;

    // No byte of the key begins a value that a save can hold, so a stretch of zeros in a file never unpacks as a row of values.
    static byte[] ScrambleKey => Convert.FromHexString(CommonUtils.Setting("saveKey"));

    /// <summary>Scrambles and unscrambles. This is part of the format and protects nothing; with another key no save can be read.</summary>
    public static byte[] EncodeData(byte[] data)
    {
        byte[] copy = [.. data];
        Scramble(copy, ScrambleKey);
        return copy;
    }

    /// <summary>The newest valid file as it is stored.</summary>
    public byte[]? GetSaveGameData() => saveRoller.Load(decoded: false);

    /// <summary>The game ends only when its last save is on the disk.</summary>
    public void Dispose() => saveRoller.Dispose();

    static void Scramble(Span<byte> data, byte[] key)
    {
        for (var i = 0; i < data.Length; i++) data[i] ^= key[i % key.Length];
    }
}
