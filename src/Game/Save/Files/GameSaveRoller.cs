namespace Vorniks;

/// <summary>
/// The ring of five save files. Each save goes to the slot after the last, and loading walks back from the newest to the first that is
/// whole, so a damaged file costs one save. No file that might hold a game is ever deleted: it moves to
/// <see cref="PlayerFiles.AsideFolder"/>.
/// </summary>
public sealed partial class GameSaveRoller : IDisposable
{
    public const int maxSaves = 5;

    /// <summary>The key of the number that tells the saves' order. Older versions of the game write none.</summary>
    public const string NumberKey = "saveNumber";

    /// <summary>No clock gets that far: a higher number is damage, or somebody's doing.</summary>
    const long HighestNumber = 1L << 53;

    const string FileName = "gdata", OldBackupName = "bdata", OldFileName = "data";

    static readonly TimeSpan LongestCopying = TimeSpan.FromMinutes(1), RoundingOfDisks = TimeSpan.FromSeconds(2);

    readonly List<string> damaged = [];

    /// <summary>The slots in the order of their saves. The list belongs to the writer while that is at work.</summary>
    readonly List<int> fromNewest = [];

    /// <summary>The highest that was found or given. At the start no file is dated after it.</summary>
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

    /// <summary>The last <see cref="Load"/> came past files that it could not use.</summary>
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
    /// The newest valid save. When there is none, damaged files stay where they are, so that the next start finds them too, until
    /// <see cref="KeepDamagedAside"/>.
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

    /// <summary>The valid saves before the one that was loaded, newest first, unscrambled.</summary>
    public IEnumerable<byte[]> LoadOlder() => SlotsFromNewest().Skip(1)
        .Select(slot => ReadValid(NameOf(slot), "Failed to unpack and validate an older save roll "))
        .OfType<byte[]>().Select(GameStateManager.EncodeData);

    /// <param name="data">Unscrambled.</param>
    /// <exception cref="InvalidDataException">It is no save map at all.</exception>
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
        // The disk may have refused.
        for (var slot = 0; slot < maxSaves; slot++) isToMove[slot] |= damaged.Contains(NameOf(slot));
        damaged.Clear();
    }

    /// <summary>For a save of which only a part could be used: the ring would soon roll over it.</summary>
    public void KeepCopyOfLoaded()
    {
        if (HasSave()) KeepAside(NameOf(fromNewest[0]), asCopy: true);
    }

    /// <summary>For a game that the player gives up. It throws when the disk refuses, and then nothing may be given up.</summary>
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

    // Readable files that are dated after the newest save go to the end of the list. They were put back, unless they have nearly its date:
    // then the whole folder was copied. Damaged ones stay before the newest, so that loading meets and reports them.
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

    // The save with the highest number, unless an older version of the game has saved since: its files have no number and a later date.
    // Such a file with fewer seconds of fights and an earlier date inside was put back.
    static Age FindNewest(List<Age> fromLatest)
    {
        var highest = fromLatest.MaxBy(age => age.Number);
        if (highest.Number == 0) return FindNewestWithoutNumbers(fromLatest);
        var since = fromLatest.FindAll(age => age.Number == 0 && NumberOf(age.Written) > highest.Number
            && (age.Fought >= highest.Fought || age.Saved >= highest.Saved));
        return since.Count == 0 ? highest : FindNewestWithoutNumbers(since);
    }

    // The dates count, unless they are all of one minute and none is that of its save: then the folder was copied without its file times,
    // or the clock put back. The seconds of all fights only ever grow; the date inside is for saves without a fight between them.
    static Age FindNewestWithoutNumbers(List<Age> fromLatest)
    {
        var ages = fromLatest.FindAll(age => fromLatest[0].Written - age.Written <= LongestCopying);
        return ages.Any(age => (Clock.ToLocal(age.Written) - age.Saved).Duration() <= RoundingOfDisks)
            ? ages[0]
            : ages.MaxBy(age => (age.Fought, age.Saved));
    }

    // A damaged file is reported when it is loaded.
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

    // One bad entry must not cost the others: it counts as none.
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
