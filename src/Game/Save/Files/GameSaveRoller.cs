namespace Vorniks;

/// <summary>
/// The ring of five save files. Each save is written to the slot after the previous one. Loading starts with the newest file and goes back
/// until it finds a valid one, so a damaged file costs only one save. Files that cannot be used are not deleted, but moved to
/// <see cref="PlayerFiles.AsideFolder"/>.
/// </summary>
public sealed partial class GameSaveRoller : IDisposable
{
    public const int maxSaves = 5;

    /// <summary>The key of the number that shows the order of the saves. Older versions of the game do not write it.</summary>
    public const string NumberKey = "saveNumber";

    /// <summary>No date gives a higher number than this, so a higher one comes from a damaged or edited file, and is ignored.</summary>
    const long HighestNumber = 1L << 53;

    const string FileName = "gdata", OldBackupName = "bdata", OldFileName = "data";

    static readonly TimeSpan LongestCopying = TimeSpan.FromMinutes(1), RoundingOfDisks = TimeSpan.FromSeconds(2);

    readonly List<string> damaged = [];

    /// <summary>The used slots, with the newest save first. While a save is being written, only the writer may access the list.</summary>
    readonly List<int> fromNewest = [];

    /// <summary>
    /// The highest save number so far. A number is usually the save's date in milliseconds, so at the start this is at least the date of
    /// the newest file.
    /// </summary>
    long lastNumber;

    public GameSaveRoller()
    {
        paths = [.. Enumerable.Range(0, maxSaves).Select(GetSavePath)];
        fromNewest.AddRange(Enumerable.Range(0, maxSaves).Where(slot => PlayerFiles.Exists(NameOf(slot)))
            .OrderByDescending(slot => PlayerFiles.WriteTimeUtc(NameOf(slot))));
        if (fromNewest.Count == 0) return;
        newestWriteTime = PlayerFiles.WriteTimeUtc(NameOf(fromNewest[0])) ?? default;
        Array.Fill(isOwn, true);
        CorrectOrder();
    }

    /// <summary>True if the last <see cref="Load"/> found files that it could not use.</summary>
    public bool MetDamage { get; private set; }

    public static string GetSavePath(int idx) => PlayerFiles.PathOf(NameOf(idx));

    /// <summary>The number of the next save: the date, but always higher than the number of any other save.</summary>
    public long NextNumber() => lastNumber = Math.Max(lastNumber + 1, NumberOf(Clock.UtcNow));

    public bool HasSave()
    {
        WaitForWriter();
        return fromNewest.Count > 0;
    }

    /// <summary>
    /// Returns the newest valid save, or null. Damaged files stay where they are until <see cref="KeepDamagedAside"/> is called: if the
    /// player quits instead of beginning a new game, the next start must find them again.
    /// </summary>
    public byte[]? Load(bool decoded)
    {
        var stored = LoadNewestSlot() ?? LoadOldBackup();
        MetDamage = damaged.Count > 0;
        if (stored != null) return decoded ? GameStateManager.EncodeData(stored) : stored;
        if (!PlayerFiles.Exists(OldFileName)) return null;

        Game.oldSavePresent = true;
        KeepAside(OldFileName);
        return null;
    }

    /// <summary>The valid saves that are older than the loaded one, newest first, unscrambled.</summary>
    public IEnumerable<byte[]> LoadOlder() => SlotsFromNewest().Skip(1)
        .Select(slot => ReadValid(NameOf(slot), "Failed to unpack and validate an older save roll "))
        .OfType<byte[]>().Select(GameStateManager.EncodeData);

    /// <param name="data">Unscrambled.</param>
    /// <exception cref="InvalidDataException">The data cannot be unpacked.</exception>
    public static bool IsDataValid(byte[] data) => IsValid(SavePacking.Unpack(data));

    public static bool IsValid(SaveMap map)
    {
        if (map.Get("bountyLevel", -1).AsInt() != -1) return true;
        ExceptionHook.Report("Bounty level in save is invalid.");
        return false;
    }

    public void KeepDamagedAside()
    {
        if (damaged.Count == 0) return;
        WaitForWriter();
        damaged.ForEach(name => KeepAside(name));
        // If a file could not be moved, the next save tries again.
        for (var slot = 0; slot < maxSaves; slot++) isToMove[slot] |= damaged.Contains(NameOf(slot));
        damaged.Clear();
    }

    /// <summary>Keeps a copy of a save that could only be loaded in part, because later saves will soon overwrite it.</summary>
    public void KeepCopyOfLoaded()
    {
        if (HasSave()) KeepAside(NameOf(fromNewest[0]), asCopy: true);
    }

    /// <summary>
    /// Keeps a copy of a game that the player gives up for another one. If this throws, there is no copy, and the game must not be
    /// replaced.
    /// </summary>
    /// <param name="stored">Scrambled, as in a file.</param>
    public static void KeepAside(string name, byte[] stored) =>
        SafeFile.Replace(PlayerFiles.FreePlaceAside(PlayerFiles.PathOf(name)), stored, Clock.UtcNow);

    public void ClearAllSaves()
    {
        WaitForWriter();
        for (var slot = 0; slot < maxSaves; slot++) PlayerFiles.Delete(NameOf(slot));
        fromNewest.Clear();
        Log.Info("Cleared all save data.");
    }

    static string NameOf(int slot) => slot == 0 ? FileName : FileName + slot;

    static long NumberOf(DateTime utc) => (long)(utc - DateTime.UnixEpoch).TotalMilliseconds;

    int[] SlotsFromNewest()
    {
        WaitForWriter();
        return [.. fromNewest];
    }

    void MakeNewest(int slot)
    {
        fromNewest.Remove(slot);
        fromNewest.Insert(0, slot);
    }

    // The file with the latest date is not always the newest save. Readable files that are dated after the newest save go to the end of the
    // list. Usually somebody has copied them back, so they are also moved aside later. But if they are at most two seconds ahead, the whole
    // folder was copied, and they may stay. Damaged files stay before the newest save, so that loading finds and reports them.
    void CorrectOrder()
    {
        var ages = fromNewest.Select(ReadAge).OfType<Age>().ToList();
        if (ages.Count == 0) return;
        lastNumber = Math.Max(NumberOf(newestWriteTime), ages.Max(age => age.Number));
        var newest = FindNewest(ages);
        foreach (var misdated in ages.TakeWhile(age => age != newest))
        {
            fromNewest.Remove(misdated.Slot);
            fromNewest.Add(misdated.Slot);
            isToMove[misdated.Slot] = misdated.Written - newest.Written > RoundingOfDisks;
        }
    }

    // Returns the save with the highest number. Older versions of the game write no number, so a file without one that is dated later is
    // newer still. The exception is an old file that somebody has copied back: both its time in fights and the date inside it are behind
    // those of the numbered save.
    static Age FindNewest(List<Age> fromLatest)
    {
        var highest = fromLatest.MaxBy(age => age.Number);
        if (highest.Number == 0) return FindNewestWithoutNumbers(fromLatest);
        var since = fromLatest.FindAll(age => age.Number == 0 && NumberOf(age.Written) > highest.Number
            && (age.Fought > highest.Fought || age.Saved >= highest.Saved));
        return since.Count == 0 ? highest : FindNewestWithoutNumbers(since);
    }

    // Returns the file with the latest date, unless the file dates are wrong, because the folder was copied without them or the clock was
    // set back. They count as wrong if no file from the latest minute is dated like the save inside it. Then the save with the most time in
    // fights is the newest, because that time never decreases. If it is equal, the date inside decides.
    static Age FindNewestWithoutNumbers(List<Age> fromLatest)
    {
        var ages = fromLatest.FindAll(age => fromLatest[0].Written - age.Written <= LongestCopying);
        return ages.Any(age => (Clock.ToLocal(age.Written) - age.Saved).Duration() <= RoundingOfDisks)
            ? ages[0]
            : ages.MaxBy(age => (age.Fought, age.Saved));
    }

    // Returns null for a damaged file. Loading will report it.
    static Age? ReadAge(int slot)
    {
        try
        {
            if (PlayerFiles.WriteTimeUtc(NameOf(slot)) is not { } written || PlayerFiles.Read(NameOf(slot)) is not { } stored) return null;
            var save = SavePacking.Unpack(GameStateManager.EncodeData(stored));
            var number = ReadNumber(save, NumberKey);
            return new(slot, written, number is >= 1 and <= HighestNumber ? (long)number : 0,
                ReadNumber(save, "tpsTimeMinions") + ReadNumber(save, "tpsTimeBosses"),
                GameStateManager.ConvertNumberToDate(ReadNumber(save, "timeStamp")));
        }
        catch (Exception fault) when (fault is InvalidDataException || SafeFile.IsDiskError(fault))
        {
            return null;
        }
    }

    // A damaged entry counts as 0, so that the others can still be used.
    static double ReadNumber(SaveMap save, string key)
    {
        try
        {
            return save.Get(key, 0).AsDouble();
        }
        catch (InvalidDataException)
        {
            return 0;
        }
    }

    byte[]? LoadNewestSlot()
    {
        damaged.Clear();
        foreach (var (attempt, slot) in SlotsFromNewest().Index())
        {
            if (ReadValid(NameOf(slot), $"Failed to unpack and validate save roll {attempt}") is { } stored)
            {
                MakeNewest(slot);
                isToMove[slot] = false;
                return stored;
            }
            if (PlayerFiles.Exists(NameOf(slot))) damaged.Add(NameOf(slot));
        }
        return null;
    }

    byte[]? LoadOldBackup()
    {
        if (ReadValid(OldBackupName, "Failed to unpack and validate old backup data. Here we lost a save.") is not { } stored)
        {
            if (PlayerFiles.Exists(OldBackupName)) damaged.Add(OldBackupName);
            return null;
        }
        Save(stored);
        if (WaitForWriter()) KeepAside(OldBackupName);
        return stored;
    }

    static byte[]? ReadValid(string name, string complaint)
    {
        try
        {
            return PlayerFiles.Read(name) is { } stored && IsDataValid(GameStateManager.EncodeData(stored)) ? stored : null;
        }
        catch (Exception fault) when (fault is InvalidDataException || SafeFile.IsDiskError(fault))
        {
            ExceptionHook.Report($"{complaint} {fault}", fault);
            return null;
        }
    }

    static void KeepAside(string name, bool asCopy = false)
    {
        try
        {
            PlayerFiles.KeepAside(name, asCopy);
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            ExceptionHook.Report($"Failed to keep {name} aside: {fault}", fault);
        }
    }

    readonly record struct Age(int Slot, DateTime Written, long Number, double Fought, DateTime Saved);
}
