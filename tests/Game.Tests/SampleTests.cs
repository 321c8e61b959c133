using System.Collections.Concurrent;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class SampleTests
{
    [Fact]
    public void Every_sample_runs_for_a_minute_without_a_fault() => CheckEverySample((sample, game, faults) =>
    {
        sample.Open(game);
        for (var second = 0; second < 60; second += 10)
        {
            game.Draw();
            faults.UnionWith(game.TextFaults());
            game.Play(seconds: 10);
        }
    });

    // Opening is what takes the time, so it is done once. Texts that are written only then get the language with the longest words.
    [Fact(Skip = "Until the newest screens are translated.")]
    public void Every_sample_has_room_for_every_language() => CheckEverySample((sample, game, faults) =>
    {
        game.Speak(Environment.GetEnvironmentVariable("SAMPLES_LANGUAGE") ?? "de_DE");
        sample.Open(game);
        foreach (var _ in Locale.languages)
        {
            faults.UnionWith(game.TextFaults().Select(fault => $"{Locale.GetCurrentLocale()}: {fault}"));
            Locale.SetNextLocale();
            game.Step();
        }
    });

    static void CheckEverySample(Action<Sample, HeadlessGame, HashSet<string>> check)
    {
        var samples = Sample.Find(Wiring.Assemblies, Environment.GetEnvironmentVariable("SAMPLES") ?? "*");
        Assert.NotEmpty(samples);
        Assert.Distinct(samples.Select(sample => sample.FileName));

        var faults = new ConcurrentBag<(string Sample, string Text)>();
        Parallel.ForEach(samples, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount / 2 + 1 }, sample =>
        {
            foreach (var fault in FaultsOf(sample, check)) faults.Add((sample.Name, fault));
        });
        // What is wrong in the battle behind a window is wrong in hundreds of samples.
        var distinct = faults.Order().DistinctBy(fault => fault.Text);
        Assert.True(faults.IsEmpty, string.Join('\n', distinct.Select(fault => $"{fault.Sample}: {fault.Text}")));
    }

    static HashSet<string> FaultsOf(Sample sample, Action<Sample, HeadlessGame, HashSet<string>> check)
    {
        HashSet<string> faults = [];
        try
        {
            using var game = new HeadlessGame();
            check(sample, game, faults);
        }
        catch (Exception fault)
        {
            faults.Add(fault.ToString());
        }
        return faults;
    }
}
