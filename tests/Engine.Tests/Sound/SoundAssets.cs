using System.Runtime.InteropServices;

namespace Vorniks.Engine.Tests;

/// <summary>A folder of assets with "beep" (half a second at one level) and "tone" (music: 110 whole waves of 100 samples).</summary>
sealed class SoundAssets : IDisposable
{
    public const int Rate = 44100, ToneLength = 11000;

    public SoundAssets()
    {
        File.WriteAllBytes(PathOf("beep.wav"), Wave());
        File.WriteAllText(PathOf("broken.ogg"), "no music");
        File.Copy(Path.Combine(WorldSetup.FindAssets(), "../tests/Engine.Tests/Sound/tone.ogg"), PathOf("tone.ogg"));
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("vorniks-").FullName;

    public static byte[] Wave(byte bits = 16)
    {
        var samples = MemoryMarshal.AsBytes(Enumerable.Repeat((short)8192, Rate / 2).ToArray().AsSpan());
        return
        [
            .. "RIFF\0\0\0\0WAVE"u8, .. "note"u8, 1, 0, 0, 0, 7, 0,
            .. "fmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, .. BitConverter.GetBytes(Rate), .. BitConverter.GetBytes(2 * Rate), 2, 0, bits, 0,
            .. "data"u8, .. BitConverter.GetBytes(samples.Length), .. samples,
        ];
    }

    public string PathOf(string name) => Path.Combine(Folder, name);
    public Headless Start() => new(setup => setup with { AssetFolder = Folder });
    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
