using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>The effects that play at the same time. Only used on the sound thread.</summary>
sealed class Voices : IDisposable
{
    public const int Count = 32;

    readonly Voice[] voices = [.. Enumerable.Range(0, Count).Select(_ => new Voice())];
    readonly Dictionary<SoundClip, uint> buffers = [];
    float volume;

    public void Play(Shot shot)
    {
        var voice = NearestToItsEnd();
        (voice.Volume, voice.EndsAt) = (shot.Volume, Stopwatch.GetElapsedTime(0).TotalSeconds + shot.Seconds);
        OpenAl.alSourceStop(voice.Source);
        OpenAl.alSourcei(voice.Source, OpenAl.Buffer, BufferOf(shot.Clip));
        OpenAl.alSourcef(voice.Source, OpenAl.Gain, shot.Volume * volume);
        OpenAl.alSourcef(voice.Source, OpenAl.Pitch, shot.Speed);
        OpenAl.alSourcePlay(voice.Source);
    }

    public void SetVolume(float ofAll)
    {
        volume = ofAll;
        foreach (var voice in voices) OpenAl.alSourcef(voice.Source, OpenAl.Gain, voice.Volume * volume);
    }

    public void StopAll()
    {
        foreach (var voice in voices)
        {
            OpenAl.alSourceStop(voice.Source);
            voice.EndsAt = 0;
        }
    }

    public void Dispose()
    {
        foreach (var voice in voices) OpenAl.alDeleteSources(1, voice.Source);
        foreach (var buffer in buffers.Values) OpenAl.alDeleteBuffers(1, buffer);
    }

    Voice NearestToItsEnd()
    {
        var nearest = voices[0];
        foreach (var voice in voices)
            if (voice.EndsAt < nearest.EndsAt) nearest = voice;
        return nearest;
    }

    uint BufferOf(SoundClip clip) => buffers.TryGetValue(clip, out var buffer) ? buffer : buffers[clip] = Load(clip);

    /// <returns>0, which is silent, if the file has disappeared in the meantime.</returns>
    static unsafe uint Load(SoundClip clip)
    {
        var (channels, rate, start, length) = clip.Header;
        var count = length / channels;
        var memory = NativeMemory.AllocZeroed((nuint)count, sizeof(short));
        try
        {
            var stereo = new Span<short>(memory, count);
            using var file = File.OpenHandle(clip.FullPath);
            RandomAccess.Read(file, MemoryMarshal.AsBytes(stereo)[..length], start);
            // Mono is turned into stereo, because OpenAL would place a mono sound in a virtual room. There, it would be 4.5 dB too quiet
            // compared with the music.
            if (channels == 1)
                for (var i = count - 1; i > 0; i--) stereo[i] = stereo[i / 2];
            return OpenAl.NewBuffer(stereo, channels: 2, rate);
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            return 0;
        }
        finally
        {
            NativeMemory.Free(memory);
        }
    }

    sealed class Voice
    {
        public uint Source { get; } = OpenAl.NewSource();
        public float Volume { get; set; }
        public double EndsAt { get; set; }
    }
}
