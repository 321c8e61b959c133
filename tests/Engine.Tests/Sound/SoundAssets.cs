using System.Runtime.InteropServices;

namespace Vorniks.Engine.Tests;

/// <summary>A folder of assets with "beep" (half a second at one level) and "tone" (music: 110 whole waves of 100 samples).</summary>
sealed class SoundAssets : IDisposable
{
    public const int Rate = 44100, ToneLength = 11000;

    public SoundAssets()
    {
        File.WriteAllBytes(PathOf("beep.wav"), Wave());
        File.WriteAllText(PathOf("broken.wav"), "no music");
        File.WriteAllBytes(PathOf("tone.wav"), Wave([.. Enumerable.Range(0, 2 * ToneLength).Select(i => Tone(i / 2))], channels: 2));
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("vorniks-").FullName;

    public static byte[] Wave(byte bits = 16) => Wave([.. Enumerable.Repeat((short)8192, Rate / 2)], channels: 1, bits);

    public static byte[] Wave(short[] samples, byte channels, byte bits = 16) =>
    [
        .. "RIFF\0\0\0\0WAVE"u8, .. "note"u8, 1, 0, 0, 0, 7, 0,
        .. "fmt "u8, 16, 0, 0, 0, 1, 0, channels, 0, .. BitConverter.GetBytes(Rate), .. BitConverter.GetBytes(2 * channels * Rate),
        (byte)(2 * channels), 0, bits, 0,
        .. "data"u8, .. BitConverter.GetBytes(2 * samples.Length), .. MemoryMarshal.AsBytes(samples.AsSpan()),
        .. "note"u8, 2, 0, 0, 0, 7, 7,
    ];

    public string PathOf(string name) => Path.Combine(Folder, name);
    public Headless Start() => new(setup => setup with { AssetFolder = Folder });
    public void Dispose() => Directory.Delete(Folder, recursive: true);

    static short Tone(int sample) => (short)(16384 * Math.Sin(Math.Tau * sample / 100));
}
