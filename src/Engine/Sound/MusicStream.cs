namespace Vorniks.Engine;

/// <summary>Keeps about a second of music queued for the sound card. Only used on the sound thread.</summary>
sealed class MusicStream : IDisposable
{
    const int Pieces = 6;

    readonly uint source = OpenAl.NewSource();
    MusicFile? file;
    MusicLoop? loop;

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
            loop ??= new MusicLoop(file.FullPath);
            // Checked before the heard pieces are dropped. If the music ran out between the two calls, restarting it would repeat pieces
            // that were already heard.
            var isStopped = Ask(OpenAl.SourceState) != OpenAl.Playing;
            DropHeard();
            for (var queued = Ask(OpenAl.BuffersQueued); queued < Pieces; queued++) QueuePiece(loop.NextPiece(), loop.Header);
            if (isStopped) OpenAl.alSourcePlay(source);
        }
        catch (Exception fault) when (fault is InvalidDataException || SafeFile.IsDiskError(fault))
        {
            file.Failed(fault.Message);
            Change(null);
        }
    }

    public void Dispose()
    {
        Change(null);
        OpenAl.alDeleteSources(1, source);
    }

    void QueuePiece(ReadOnlySpan<short> samples, WaveHeader header) =>
        OpenAl.alSourceQueueBuffers(source, 1, OpenAl.NewBuffer(samples, header.Channels, header.Rate));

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
