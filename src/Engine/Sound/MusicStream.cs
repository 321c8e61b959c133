namespace Vorniks.Engine;

/// <summary>Keeps about a second of music queued ahead of what is heard. Lives on the sound thread.</summary>
sealed class MusicStream : IDisposable
{
    const int Pieces = 6;

    // Enough to be done with a track in some seconds, and little enough not to delay an effect.
    const int PiecesDecodedAhead = 4;

    readonly uint source = OpenAl.NewSource();
    MusicFile? file;
    OggLoop? loop;

    public bool IsPlaying => file != null;

    public void SetVolume(float volume) => OpenAl.alSourcef(source, OpenAl.Gain, volume);

    public void Change(MusicFile? music)
    {
        OpenAl.alSourceStop(source);
        DropHeard();
        file = music;
        loop?.Rewind();
        if (music != null && music.FullPath != loop?.Path) Forget();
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
            loop.DecodeAhead(PiecesDecodedAhead);
        }
        catch (Exception fault)
        {
            // The decoder answers a damaged file with exceptions of every kind.
            file.Failed(fault.Message);
            Change(null);
            Forget();
        }
    }

    public void Dispose()
    {
        Change(null);
        Forget();
        OpenAl.alDeleteSources(1, source);
    }

    void Forget()
    {
        loop?.Dispose();
        loop = null;
    }

    void QueuePiece(OggLoop from) => OpenAl.alSourceQueueBuffers(source, 1, OpenAl.NewBuffer(from.NextPiece(), from.Channels, from.Rate));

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
