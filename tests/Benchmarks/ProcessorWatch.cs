using System.Diagnostics;

namespace Vorniks.Benchmarks;

/// <summary>Measures how busy the whole process is from now on.</summary>
sealed class ProcessorWatch
{
    readonly long start = Stopwatch.GetTimestamp();
    readonly TimeSpan used = Environment.CpuUsage.TotalTime;

    public double PercentOfOneCore => 100 * (Environment.CpuUsage.TotalTime - used) / Stopwatch.GetElapsedTime(start);
}
