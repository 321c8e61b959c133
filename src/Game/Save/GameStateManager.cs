namespace Vorniks;

/// <summary>Saves the state of all managers as one map, and loads it again. Nothing is saved before a load has completed.</summary>
public sealed partial class GameStateManager : Manager<GameStateManager>, IDisposable
{
    const string VersionKey = "gameVersion";

    public bool gdprAccepted;

    /// <summary>The saved game that was read from the disk; null for a new game.</summary>
    internal SaveMap? gameData;

    bool isLoaded;

    public GameSaveRoller saveRoller { get; } = new();

    protected override bool OutlivesReload => true;

    // If a damaged file contains zeros, unscrambling turns them into the bytes of this key. No value in a save can begin with any of these
    // bytes, so the damage is always noticed.
    static byte[] ScrambleKey => Convert.FromHexString(CommonUtils.Setting("saveKey"));

    /// <summary>
    /// Scrambles data, or unscrambles it. The scrambling is part of the format, not a protection. With another key, existing saves cannot
    /// be read.
    /// </summary>
    public static byte[] EncodeData(byte[] data)
    {
        byte[] copy = [.. data];
        Scramble(copy, ScrambleKey);
        return copy;
    }

    /// <summary>The newest valid save, scrambled as in its file; null if there is none.</summary>
    public byte[]? GetSaveGameData() => saveRoller.Load(decoded: false);

    /// <summary>Waits until the last save is on the disk, so that it is complete when the game ends.</summary>
    public void Dispose() => saveRoller.Dispose();

    static void Scramble(Span<byte> data, byte[] key)
    {
        for (var i = 0; i < data.Length; i++) data[i] ^= key[i % key.Length];
    }
}
