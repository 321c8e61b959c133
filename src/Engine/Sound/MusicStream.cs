using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>Keeps about a second of music decoded ahead of what is heard. Lives on the sound thread.</summary>
sealed class MusicStream : IDisposable
{
    const int Pieces = 6;

    readonly uint source = OpenAl.NewSource();
    readonly float[] piece = new float[16384];
    MusicFile? file;
    OggLoop? loop;

    public bool IsPlaying => file != null;

    public void SetVolume(float volume) => OpenAl.alSourcef(source, OpenAl.Gain, volume);

    public void Change(MusicFile? music)
    {
        OpenAl.alSourceStop(source);
        DropHeard();
        loop?.Dispose();
        (file, loop) = (music, null);
    }

    public void Refill()
    {
        if (file == null) return;
        try
        {
            loop ??= new OggLoop(file.FullPath);
            // Asked first: a source that ran dry would begin again with whatever heard pieces it still holds.
            var isStopped = Ask(OpenAl.SourceState) != OpenAl.Playing;
            DropHeard();
            for (var queued = Ask(OpenAl.BuffersQueued); queued < Pieces; queued++) QueuePiece(loop);
            if (isStopped) OpenAl.alSourcePlay(source);
        }
        catch (Exception fault)
        {
            // The decoder answers a damaged file with exceptions of every kind.
            file.Failed(fault.Message);
            Change(null);
        }
    }

    public void Dispose()
    {
        Change(null);
        OpenAl.alDeleteSources(1, source);
    }

    void QueuePiece(OggLoop from)
    {
        from.Fill(piece);
        var bytes = MemoryMarshal.AsBytes(piece.AsSpan());
        OpenAl.alGenBuffers(1, out var buffer);
        OpenAl.alBufferData(buffer, from.Channels == 1 ? OpenAl.MonoFloat : OpenAl.StereoFloat, bytes, bytes.Length, from.Rate);
        OpenAl.alSourceQueueBuffers(source, 1, buffer);
    }

    void DropHeard()
    {
        for (var heard = Ask(OpenAl.BuffersProcessed); heard > 0; heard--)
        {
            OpenAl.alSourceUnqueueBuffers(source, 1, out var buffer);
            OpenAl.alDeleteBuffers(1, buffer);
        }
    }

    int Ask(int question)
    {
        OpenAl.alGetSourcei(source, question, out var answer);
        return answer;
    }
}
