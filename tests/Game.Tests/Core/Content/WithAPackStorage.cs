using System.IO.Compression;
using System.Text;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A game that can be started again on the same device, and the storage that its packs come from.</summary>
public abstract class WithAPackStorage : IDisposable
{
    protected static readonly byte[] Pixel =
        Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==");

    readonly string folder = Directory.CreateTempSubdirectory("vorniks-").FullName;
    int publications;

    protected WithAPackStorage() => Window = Start();

    protected HeadlessGame Window { get; private set; }

    protected static List<DLCEntry> Entries => DLCManager.Instance.entries;

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Window.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Restarts the game. It keeps the time stamp of the table of contents, as the saved game would.</summary>
    protected void Restart()
    {
        var stamp = (double)DLCManager.Instance.lastModified.ToBinary();
        Window.Dispose();
        Window = Start();
        DLCManager.Instance.lastModified = DateTime.FromBinary((long)stamp);
    }

    protected void Boot()
    {
        DLCManager.Instance.Initialize();
        var load = DLCManager.Instance.StartRoutine(DLCManager.Instance.InitialLoad());
        Window.PlayUntil(() => load?.IsDone != false, atMostSeconds: 3.1);
        Window.Play(seconds: 1);
    }

    protected void BootWith(byte[] pack)
    {
        Publish("winter", pack);
        PublishTable("winter,,1,");
        Boot();
    }

    protected void AwaitNextSync()
    {
        Window.Leave(TimeSpan.FromHours(2));
        Window.Play(seconds: 1);
    }

    protected void PublishTable(params string[] rows) =>
        Publish("ToC.csv", Encoding.UTF8.GetBytes(string.Join('\n', ["PACK_NAME,URL,VERSION,CHECKSUM", .. rows])));

    protected void Publish(string name, byte[] content) => SafeFile.Replace(
        Path.Combine(folder, "cloud", "vorniks", "dlc", DLCManager.GetPlatformString(), name), content,
        new DateTime(2027, 1, 1, 0, 0, ++publications, DateTimeKind.Utc).AddTicks(12345));

    protected bool WasLogged(string start) => Window.Log.Any(line => line.Text.StartsWith(start));

    /// <param name="assets">The content of each asset, as bytes or a string, with a path that begins with the folder of its kind.</param>
    protected static byte[] Pack(params (string Path, object Content)[] assets)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var (path, content) in assets)
            {
                using var entry = zip.CreateEntry("assets/assetbundles/winter/" + path, CompressionLevel.Fastest).Open();
                entry.Write(content as byte[] ?? Encoding.UTF8.GetBytes((string)content));
            }
        }
        return bytes.ToArray();
    }

    HeadlessGame Start() => new(setup => setup with { PlayerFolder = folder });
}
