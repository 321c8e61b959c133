/*
 * Checks effects and looping music without a sound device. A test starts a headless game from the
 * SoundAssets it owns, drives the static Sounds, then reads what the silent output recorded in
 * Sounds.Silent or which errors the game logged. The tests of length and seams pull pieces
 * straight from a MusicLoop instead. xUnit makes a new instance for each case, so no case sees the
 * broken files another has written.
 */
namespace Vorniks.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    readonly SoundAssets assets = new();

    public void Dispose() => assets.Dispose();

    [Fact]
    public void Effects_ring_until_the_last_has_ended()
    {
        using var game = assets.Start();
        (Sounds.Effects.Volume, Sounds.Music.Volume) = (0.5f, 0.1f);
        Sounds.Effects.Play("beep", volume: 0.5f, semitones: -12);
        Sounds.Effects.Play("beep", volume: 7);
        // The recorded volume is the request times the channel's volume: 0.5 × 0.5 = 0.25, while 7
        // is limited to 1 first and gives 0.5.
        Assert.Equal([new("beep", 0.25f, -12), new("beep", 0.5f, 0)], Sounds.Silent.Played);
        game.Play(0.9);
        // An octave down stretches the half-second beep to one second, so after 0.9 s only that
        // one still rings, and after 1.1 s neither does.
        Assert.True(Sounds.Effects.IsPlaying);
        game.Play(0.2);
        Assert.False(Sounds.Effects.IsPlaying);
    }

    [Fact]
    public void Minimising_ends_effects_and_keeps_the_music_which_only_stopping_ends()
    {
        using var game = assets.Start();
        Sounds.Music.Play("tone");
        Sounds.Effects.Play("beep");
        game.World.Pause();
        Sounds.Effects.Play("beep");
        game.World.Resume();
        Sounds.Music.Volume = 0.3f;
        // Only the beep before the pause is recorded; the one asked for while paused is dropped,
        // not kept for Resume.
        Assert.Single(Sounds.Silent.Played);
        Assert.Equal((false, true, 1), (Sounds.Effects.IsPlaying, Sounds.Music.IsPlaying, Sounds.Silent.MusicStarts));
        Sounds.Effects.Play("beep");
        Sounds.StopAll();
        Assert.False(Sounds.Effects.IsPlaying || Sounds.Music.IsPlaying);
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("empty")]
    [InlineData("cut")]
    [InlineData("coarse")]
    public void A_bad_file_is_named_once_and_stays_silent(string name)
    {
        File.WriteAllBytes(assets.PathOf("empty.wav"), []);
        File.WriteAllBytes(assets.PathOf("cut.wav"), SoundAssets.Wave()[..100]);
        File.WriteAllBytes(assets.PathOf("coarse.wav"), SoundAssets.Wave(bits: 8));
        using var game = assets.Start();
        Assert.Equal(name != "missing", Sounds.Exists(name));
        Assert.False(EffectsSource.Preload(name));
        Sounds.Effects.Play(name);
        // Preload and Play both fail on the same name, yet together they may log just one line.
        Assert.Contains($"\"{name}\"", Assert.Single(game.TakeErrors()));
        Assert.False(Sounds.Effects.IsPlaying);
        if (name != "missing") Assert.Throws<InvalidDataException>(() => new MusicLoop(assets.PathOf($"{name}.wav")));
    }

    [Fact]
    public void Missing_music_is_named_once()
    {
        using var game = assets.Start();
        Sounds.Music.Play("missing");
        Sounds.Music.Play("missing");
        Assert.Contains("\"missing\"", Assert.Single(game.TakeErrors()));
        Assert.False(Sounds.Music.IsPlaying);
    }

    [Theory]
    [InlineData("Music/leisure-game-music.wav", 6_272_000)]
    public void Shipped_music_has_its_exact_length_and_plays_without_garbage(string track, int samples)
    {
        using var game = new Headless();
        using var loop = new MusicLoop(Resources.FindFile(track)!);
        Assert.Equal(samples * 2 * sizeof(short), loop.Header.Length);
        loop.NextPiece();
        var before = GC.GetAllocatedBytesForCurrentThread();
        // A piece holds the values of both channels, so 2 * samples values are one whole round,
        // which crosses the seam.
        for (var played = 0; played < 2 * samples;) played += loop.NextPiece().Length;
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Shots_make_no_garbage_and_only_the_latest_are_remembered()
    {
        using var game = assets.Start();
        Sounds.Effects.Play("beep");
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) Sounds.Effects.Play("beep", semitones: i % 7);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // The last shot has i = 999, so the newest entry must have 999 % 7 = 5 semitones.
        Assert.Equal((Recent<PlayedSound>.Capacity, 999 % 7f), (Sounds.Silent.Played.Count, Sounds.Silent.Played[^1].Semitones));
    }

    [Fact]
    public void Every_shipped_effect_can_be_played()
    {
        using var game = new Headless();
        Assert.NotEmpty(Resources.Names("Sounds"));
        Assert.All(Resources.Names("Sounds"), name => Assert.True(EffectsSource.Preload($"Sounds/{name}")));
    }

    [Fact]
    public void Music_repeats_at_the_exact_sample()
    {
        using var loop = new MusicLoop(assets.PathOf("tone.wav"));
        const int round = 2 * SoundAssets.ToneLength;
        List<short> samples = [];
        while (samples.Count < 3 * round) samples.AddRange(loop.NextPiece());
        // Compares the samples with themselves one round later. The lengths must match too, so the
        // pieces have to add up to exactly 3 * round.
        Assert.Equal(samples[..(2 * round)], samples[round..]);
    }
}
