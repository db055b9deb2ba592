using System.Diagnostics;
using System.Runtime;

namespace FleetClient.Bench;

/// <summary>
/// Collects and prints results. For a ratio, both sides are measured in turn and the best time of each counts, so that
/// other programs affect both alike.
/// </summary>
public sealed class ResultTable
{
    private readonly List<(string Name, string Measured, string Aim)> rows = [];

    /// <summary>Measures the time of an action relative to a baseline that does the same work with minimal code.</summary>
    /// <param name="cleanUp">Runs after each call of either action. Not measured.</param>
    public void MeasureRatio(
        string name, double? maxRatio, Action action, Action baseline, int rounds = 15, Action? cleanUp = null)
    {
        WarmUp(action, cleanUp);
        WarmUp(baseline, cleanUp);
        double minSeconds = double.MaxValue, minBaselineSeconds = double.MaxValue;
        for (var i = 0; i < rounds; i++)
        {
            minBaselineSeconds = Math.Min(minBaselineSeconds, MeasureSeconds(baseline, cleanUp));
            minSeconds = Math.Min(minSeconds, MeasureSeconds(action, cleanUp));
        }

        Add(name,
            $"{minSeconds / minBaselineSeconds:0.00} x  ({minSeconds * 1000:0.000} ms / {minBaselineSeconds * 1000:0.000} ms)",
            maxRatio is null ? "" : $"at most {maxRatio:0.##} x");
    }

    /// <summary>
    /// Measures the bytes that an action allocates on this thread after a warm-up. Takes the lowest of several runs,
    /// because the runtime allocates too when it recompiles a method.
    /// </summary>
    public void MeasureAllocation(string name, Action action, int warmUpCount = 200)
    {
        for (var i = 0; i < warmUpCount; i++)
        {
            action();
        }

        var minBytes = long.MaxValue;
        for (var round = 0; round < 10; round++)
        {
            var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
            action();
            minBytes = Math.Min(minBytes, GC.GetAllocatedBytesForCurrentThread() - bytesBefore);
        }

        Add(name, $"{minBytes} bytes", "0 bytes");
    }

    /// <summary>Adds a result that was measured elsewhere.</summary>
    public void Add(string name, string result, string target = "")
    {
        rows.Add((name, result, target));
        Console.WriteLine($"  {name}: {result}");
    }

    public void Print()
    {
        var nameWidth = rows.Select(row => row.Name.Length).DefaultIfEmpty().Max();
        var measuredWidth = rows.Select(row => row.Measured.Length).DefaultIfEmpty().Max();
        Console.WriteLine();
        foreach (var (name, result, target) in rows)
        {
            Console.WriteLine($"{name.PadRight(nameWidth)}  {result.PadRight(measuredWidth)}  {target}".TrimEnd());
        }
    }

    /// <summary>
    /// Repeats an action until the JIT compiler has optimised it: until no method has been compiled for a while. The
    /// compiler optimises frequently called methods in several stages, on a background thread.
    /// </summary>
    public static void WarmUp(Action action, Action? cleanUp = null)
    {
        var start = Stopwatch.GetTimestamp();
        var methodCount = JitInfo.GetCompiledMethodCount();
        do
        {
            MeasureSeconds(action, cleanUp);
            if (JitInfo.GetCompiledMethodCount() is var newMethodCount && newMethodCount != methodCount)
            {
                (start, methodCount) = (Stopwatch.GetTimestamp(), newMethodCount);
            }
        }
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < 0.4);
    }

    private static double MeasureSeconds(Action action, Action? cleanUp)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        cleanUp?.Invoke();
        return seconds;
    }
}
