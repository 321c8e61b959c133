using Vorniks.LocalServices;

namespace Vorniks.SaveTorture;

/// <summary>Damages the newest of two saves over and over. The loaded game must be exactly one of the two.</summary>
public static class Damage
{
    const int Games = 2;

    /// <returns>How often the damage was harmless, so that the newest save was still loaded.</returns>
    /// <exception cref="InvalidDataException">The loaded game was neither of the two.</exception>
    public static int Run(int times) => Enumerable.Range(0, Games).AsParallel().Sum(first => Run(first, times));

    static int Run(int firstSeed, int times)
    {
        using var game = new HeadlessGame(A.RichPlayer());
        var (older, newest) = (Save(), Save());
        var path = GameSaveRoller.GetSavePath(1);
        var (stored, writeTime) = (File.ReadAllBytes(path), File.GetLastWriteTimeUtc(path));
        Shared.Set<IExceptionHook>(null);

        var harmless = 0;
        for (var seed = firstSeed; seed < times; seed += Games)
        {
            File.WriteAllBytes(path, Spoil([.. stored], new Random(seed)));
            File.SetLastWriteTimeUtc(path, writeTime);
            var loaded = new GameSaveRoller().Load(decoded: true) ?? throw new InvalidDataException($"Damage {seed}: nothing was loaded.");
            if (loaded.AsSpan().SequenceEqual(older)) continue;
            var map = SavePacking.Unpack(loaded);
            if (!SavePacking.Unpack(newest).All(entry => IsIn(map, entry.Key.AsString()!, entry.Value)))
                throw new InvalidDataException($"Damage {seed}: a changed game was loaded.");
            harmless++;
        }
        return harmless;
    }

    static byte[] Save()
    {
        Inventory.totalCredits += 1;
        Saves.SaveToFile(false);
        return Saves.saveRoller.Load(decoded: true)!;
    }

    static byte[] Spoil(byte[] file, Random random)
    {
        var at = random.Next(file.Length);
        switch (random.Next(4))
        {
            case 0: return file[..at];
            case 1: file[at] ^= (byte)(1 << random.Next(8)); break;
            case 2: file.AsSpan(at, Math.Min(1 << random.Next(13), file.Length - at)).Clear(); break;
            default: file.AsSpan(at).Clear(); break;
        }
        return file;
    }

    static bool IsIn(SaveMap map, string key, SaveValue value) =>
        map.TryGet(key, out var found)
        && SavePacking.Pack(new() { { key, found } }).SequenceEqual(SavePacking.Pack(new() { { key, value } }));
}
