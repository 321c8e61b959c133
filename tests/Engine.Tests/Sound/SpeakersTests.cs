/*
 * Plays through OpenAL into a wave file and checks the recorded samples. Start writes the settings
 * and sets the environment variables before the game starts; RealDevices.HandIn then brings in the
 * real output, and Record waits until it is open, runs the test's actions and reads the file.
 * Sound runs on beside the test, so results are awaited by polling. The path is the same for the
 * whole process, so Dispose deletes the folder to give the next test a clean start.
 */
using System.Runtime.InteropServices;

namespace Vorniks.Engine.Tests;

/// <summary>
/// Tests the real sound device, which writes its output to a file here. OpenAL reads its settings only once, so these tests share them.
/// </summary>
public sealed class SpeakersTests : IDisposable
{
    /// <summary>
    /// Samples begin after this many bytes, and a frame is a left and a right 32-bit float, 8
    /// bytes. This must agree with the channels and sample-type that Start writes.
    /// </summary>
    const int Header = 68, BytesPerSample = 2 * sizeof(float);
    static readonly string Folder = Path.Combine(Path.GetTempPath(), $"vorniks-heard-{Environment.ProcessId}");
    static readonly string Recording = Path.Combine(Folder, "heard.wav");

    readonly SoundAssets assets = new();

    /// <summary>
    /// The division drops a frame that is only partly written, and a file shorter than its header
    /// gives zero or less. A file that does not exist throws.
    /// </summary>
    static int Recorded => (int)(new FileInfo(Recording).Length - Header) / BytesPerSample;

    public void Dispose()
    {
        assets.Dispose();
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
    }

    [UnixFact]
    public void Music_loops_without_a_gap_though_the_game_takes_no_step()
    {
        var heard = Record(_ =>
        {
            Sounds.Music.Volume = 0.5f;
            Sounds.Music.Play("tone");
            Await(() => ReadRecording().Count(sample => sample != 0) > 1.5 * SoundAssets.Rate);
        });
        // The silence before the music varies in length, so the window is counted from the first
        // sound.
        var music = heard.SkipWhile(sample => sample == 0).Skip(1000).Take(6 * SoundAssets.ToneLength - 2000).ToArray();
        Assert.InRange(music.Max(), 0.23, 0.27);
        // One sample too many or too few at a seam would put all later waves out of step by 0.016.
        for (var i = SoundAssets.ToneLength; i < music.Length; i++) Assert.Equal(music[i - SoundAssets.ToneLength], music[i], 0.002);
    }

    [UnixFact]
    public void Shots_add_up_and_pitch_shortens_them()
    {
        var heard = Record(_ =>
        {
            Sounds.Effects.Play("beep", volume: 0.5f);
            Sounds.Effects.Play("beep", volume: 1, semitones: 12);
            // The last sample being 0 again means both shots are over; the Max rules out the
            // silence before them. The pattern also keeps Max away from an empty array.
            Await(() => ReadRecording() is [.., 0] all && all.Max() > 0);
        });
        // Heard alone at full volume a beep is 0.25 high, so the two add up to 0.125 + 0.25 =
        // 0.375 while both sound. The one an octave up lasts 0.25 s instead of 0.5 s; the other
        // goes on alone at 0.125, above 0.06 but below 0.2.
        Assert.Equal(0.25 * 1.5, heard.Where(sample => sample > 0.2).Average(), 0.02);
        Assert.InRange(heard.Count(sample => sample > 0.06) / (double)SoundAssets.Rate, 0.48, 0.52);
        Assert.InRange(heard.Count(sample => sample > 0.2) / (double)SoundAssets.Rate, 0.23, 0.27);
    }

    [UnixFact]
    public void Broken_music_is_named_and_the_next_track_plays() => Record(game =>
    {
        Sounds.Music.Play("broken");
        Await(() =>
        {
            game.Step();
            return !Sounds.Music.IsPlaying;
        });
        Assert.Contains("\"broken\"", Assert.Single(game.TakeErrors()));
        game.Leave(TimeSpan.FromHours(1));
        Sounds.Music.Play("tone");
        Await(() => ReadRecording().Any(sample => sample != 0));
    });

    [UnixFact]
    public void Without_a_device_one_line_is_logged_and_the_game_goes_on()
    {
        // Folder is not created here, so the recording cannot be opened, which plays the part of a
        // missing device.
        using var game = Start();
        RealDevices.HandIn();
        Await(() => game.Log.Count > 0);
        Sounds.Effects.Play("beep");
        Sounds.Music.Play("tone");
        game.Leave(TimeSpan.FromHours(1));
        Assert.Contains("no sound device", Assert.Single(game.TakeErrors()));
    }

    [SkippableFact]
    public void Music_goes_on_elsewhere_when_its_output_is_lost()
    {
        Skip.IfNot(File.Exists("/dev/full"), "Needs an output that fails.");
        Directory.CreateDirectory(Folder);
        // Through the link the output opens, but writing to it fails. Once the link is deleted,
        // the same path can become an ordinary file.
        File.CreateSymbolicLink(Recording, "/dev/full");
        Record(_ =>
        {
            Sounds.Music.Play("tone");
            File.Delete(Recording);
            Await(() => File.Exists(Recording) && ReadRecording().Any(sample => sample != 0));
        });
    }

    [UnixFact]
    public void Sound_moves_to_a_new_output_once_and_as_soon_as_that_is_ready()
    {
        Directory.CreateDirectory(Folder);
        using var game = Start();
        using var card = new SoundCard();
        var now = 0;
        Assert.False(Moves());

        card.NoticeNewOutput();
        // Without its folder the output cannot open. The notice must outlast that failed try, lead
        // to one move when the folder is back, and then be used up.
        Directory.Delete(Folder, recursive: true);
        Assert.False(Moves());
        Directory.CreateDirectory(Folder);
        Assert.True(Moves());
        Assert.False(Moves());

        // OpenAL starts a new file whenever it opens its output.
        bool Moves()
        {
            // File.Delete throws when the folder itself is missing.
            if (Directory.Exists(Folder)) File.Delete(Recording);
            card.FollowOutput(now += 1000);
            return File.Exists(Recording);
        }
    }

    float[] Record(Action<Headless> play)
    {
        Directory.CreateDirectory(Folder);
        using (var game = Start())
        {
            RealDevices.HandIn();
            Await(() => ((Speakers)Sounds.Output).IsOpen);
            play(game);
        }
        // Read only after the game is disposed, when the recording is finished.
        return ReadRecording();
    }

    Headless Start()
    {
        var settings = assets.PathOf("alsoft.conf");
        File.WriteAllText(settings, $"frequency={SoundAssets.Rate}\nchannels=stereo\nsample-type=float32\n[wave]\nfile={Recording}\n");
        // setenv returns 0 on success and -1 on failure, so the sum is 0 only if both worked.
        Assert.Equal(0, setenv("ALSOFT_CONF", settings, 1) + setenv("ALSOFT_DRIVERS", "wave", 1));
        return assets.Start();
    }

    /// <summary>Returns the left channel of the recording.</summary>
    static float[] ReadRecording() => Recorded <= 0
        ? []
        : [.. MemoryMarshal.Cast<byte, Vector2>(File.ReadAllBytes(Recording).AsSpan(Header)).ToArray().Select(pair => pair.X)];

    static void Await(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(30)));

    // Native libraries do not see variables that are set through Environment.
    [DllImport("libc")]
    static extern int setenv(string name, string value, int overwrite);

    sealed class UnixFactAttribute : FactAttribute
    {
        public UnixFactAttribute() => Skip = OperatingSystem.IsWindows() ? "Needs setenv." : null;
    }
}
