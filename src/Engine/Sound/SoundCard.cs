namespace Vorniks.Engine;

/// <summary>The system's default output, open for as long as this lives.</summary>
sealed class SoundCard : IDisposable
{
    readonly nint device;
    readonly nint context;

    public SoundCard()
    {
        device = OpenAl.alcOpenDevice(name: 0);
        if (device == 0) throw new IOException("There is no sound device.");
        // The limiter keeps a loud battle from clipping. Simulated ears would dull what was mixed for two speakers.
        context = OpenAl.alcCreateContext(device, [OpenAl.OutputLimiter, 1, OpenAl.SimulatedEars, 0, 0]);
        if (context != 0 && OpenAl.alcMakeContextCurrent(context) != 0) return;
        Dispose();
        throw new IOException("The sound device cannot be used.");
    }

    /// <summary>Stops the mixer itself, so that a minimised game costs no processor time.</summary>
    public void SetPaused(bool isPaused) => OpenAl.CallExtension(device, isPaused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT");

    public void Dispose()
    {
        OpenAl.alcMakeContextCurrent(0);
        if (context != 0) OpenAl.alcDestroyContext(context);
        OpenAl.alcCloseDevice(device);
    }
}
