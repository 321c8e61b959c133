namespace Vorniks.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    readonly SoundAssets assets = new();

    public void Dispose() => assets.Dispose();

    [Fact]
    public void EffectsRingUntilTheLastHasEnded()
    {
        using var game = assets.Start();
        (Sounds.Effects.Volume, Sounds.Music.Volume) = (0.5f, 0.1f);
        Sounds.Effects.Play("beep", volume: 0.5f, semitones: -12);
        Sounds.Effects.Play("beep", volume: 7);
        Assert.Equal([new("beep", 0.25f, -12), new("beep", 0.5f, 0)], Sounds.Silent.Played);
        game.Play(0.9);
        Assert.True(Sounds.Effects.IsPlaying);
        game.Play(0.2);
        Assert.False(Sounds.Effects.IsPlaying);
    }

    [Fact]
    public void MinimisingEndsEffectsAndKeepsTheMusicWhichOnlyStoppingEnds()
    {
        using var game = assets.Start();
        Sounds.Music.Play("tone");
        Sounds.Effects.Play("beep");
        game.World.Pause();
        Sounds.Effects.Play("beep");
        game.World.Resume();
        Sounds.Music.Volume = 0.3f;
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
    public void ABadFileIsNamedOnceAndStaysSilent(string name)
    {
        File.WriteAllBytes(assets.PathOf("empty.wav"), []);
        File.WriteAllBytes(assets.PathOf("cut.wav"), SoundAssets.Wave()[..100]);
        File.WriteAllBytes(assets.PathOf("coarse.wav"), SoundAssets.Wave(bits: 8));
        using var game = assets.Start();
        Assert.Equal(name != "missing", Sounds.Exists(name));
        Assert.False(EffectsSource.Preload(name));
        Sounds.Effects.Play(name);
        Assert.Contains($"\"{name}\"", Assert.Single(game.TakeErrors()));
        Assert.False(Sounds.Effects.IsPlaying);
        if (name != "missing") Assert.Throws<InvalidDataException>(() => new MusicLoop(assets.PathOf($"{name}.wav")));
    }

    [Fact]
    public void MissingMusicIsNamedOnce()
    {
        using var game = assets.Start();
        Sounds.Music.Play("missing");
        Sounds.Music.Play("missing");
        Assert.Contains("\"missing\"", Assert.Single(game.TakeErrors()));
        Assert.False(Sounds.Music.IsPlaying);
    }

    [Theory]
    [InlineData("Music/leisure-game-music.wav", 6_272_000)]
    public void ShippedMusicHasItsExactLengthAndPlaysWithoutGarbage(string track, int samples)
    {
        using var game = new Headless();
        using var loop = new MusicLoop(Resources.FindFile(track)!);
        Assert.Equal(samples * 2 * sizeof(short), loop.Header.Length);
        loop.NextPiece();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var played = 0; played < 2 * samples;) played += loop.NextPiece().Length;
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void ShotsMakeNoGarbageAndOnlyTheLatestAreRemembered()
    {
        using var game = assets.Start();
        Sounds.Effects.Play("beep");
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) Sounds.Effects.Play("beep", semitones: i % 7);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal((Recent<PlayedSound>.Capacity, 999 % 7f), (Sounds.Silent.Played.Count, Sounds.Silent.Played[^1].Semitones));
    }

    [Fact]
    public void EveryShippedEffectCanBePlayed()
    {
        using var game = new Headless();
        Assert.NotEmpty(Resources.Names("Sounds"));
        Assert.All(Resources.Names("Sounds"), name => Assert.True(EffectsSource.Preload($"Sounds/{name}")));
    }

    [Fact]
    public void MusicRepeatsAtTheExactSample()
    {
        using var loop = new MusicLoop(assets.PathOf("tone.wav"));
        const int round = 2 * SoundAssets.ToneLength;
        List<short> samples = [];
        while (samples.Count < 3 * round) samples.AddRange(loop.NextPiece());
        Assert.Equal(samples[..(2 * round)], samples[round..]);
    }
}
