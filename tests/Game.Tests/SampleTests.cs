using System.Collections.Concurrent;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class SampleTests
{
    [Fact]
    public void Every_sample_runs_for_a_minute_without_a_fault()
    {
        var samples = Sample.Find([typeof(Gallery).Assembly], Environment.GetEnvironmentVariable("SAMPLES") ?? "*");
        Assert.NotEmpty(samples);
        Assert.Distinct(samples.Select(sample => sample.FileName));

        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(samples, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount / 2 + 1 }, sample =>
        {
            foreach (var fault in FaultsOf(sample)) faults.Add($"{sample.Name}: {fault}");
        });
        Assert.True(faults.IsEmpty, string.Join('\n', faults.Order()));
    }

    static HashSet<string> FaultsOf(Sample sample)
    {
        HashSet<string> faults = [];
        try
        {
            using var game = new HeadlessGame();
            sample.Open(game);
            for (var second = 0; second < 60; second += 10)
            {
                game.Draw();
                faults.UnionWith(game.TextFaults());
                game.Play(seconds: 10);
            }
        }
        catch (Exception fault)
        {
            faults.Add(fault.ToString());
        }
        return faults;
    }
}
