namespace Vorniks;

/// <summary>What tells two saved games apart. The defaults stand for no game at all.</summary>
public sealed record SaveInfo
{
    public const string UnknownDevice = "unknown";

    public string? version, deviceId, deviceName;

    /// <summary>The number of the bounty.</summary>
    public int level = -1;

    public int stage = -1;

    /// <summary>How often the stage was begun anew.</summary>
    public int restarts;

    public DateTime timeStamp;
    public long cups;

    /// <summary>There is a file, and it is no saved game.</summary>
    public bool isUnreadable;

    public bool IsOfNewerVersion => CommonUtils.CompareVersions(version) == CommonUtils.VersionCompareResult.Newer;

    /// <param name="stored">Scrambled, as in a file.</param>
    public static SaveInfo Of(byte[]? stored)
    {
        if (stored is null or []) return new();
        try
        {
            var map = SavePacking.Unpack(GameStateManager.EncodeData(stored));
            var info = new SaveInfo
            {
                version = map.Get("gameVersion", Device.AppVersion).AsString(),
                stage = map["evolutionStage"].AsInt(),
                restarts = map.TryGet("stageResetCount", out var count) ? count.AsInt() : 0,
                level = map["bountyLevel"].AsInt(),
                timeStamp = map.TryGet("timeStamp", out var stamp) ? stamp.AsDate() : default,
                cups = map["arenaPoints"].AsLong(),
                deviceId = map.Get("device_id", UnknownDevice).AsString(),
                deviceName = map.Get("device_name", Locale.GetString("UNKNOWN")).AsString(),
            };
            return info is { stage: >= 1, level: >= 0 } ? info : throw new InvalidDataException("It has no stage or level.");
        }
        catch (InvalidDataException fault)
        {
            Log.Warning("[CloudSaveManager] The remote copy cannot be read: " + fault.Message);
            return new() { isUnreadable = true };
        }
    }
}
