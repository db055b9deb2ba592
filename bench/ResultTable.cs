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
    public void Ratio(
        string name, double? aim, Action ours, Action baseline, int rounds = 15, Action? cleanUp = null)
    {
        WarmUp(ours, cleanUp);
        WarmUp(baseline, cleanUp);
        double bestOurs = double.MaxValue, bestBaseline = double.MaxValue;
        for (var i = 0; i < rounds; i++)
        {
            bestBaseline = Math.Min(bestBaseline, Seconds(baseline, cleanUp));
            bestOurs = Math.Min(bestOurs, Seconds(ours, cleanUp));
        }

        Add(name, $"{bestOurs / bestBaseline:0.00} x  ({bestOurs * 1000:0.000} ms / {bestBaseline * 1000:0.000} ms)",
            aim is null ? "" : $"at most {aim:0.##} x");
    }

    /// <summary>
    /// Measures the bytes that an action allocates on this thread after a warm-up. Takes the lowest of several runs,
    /// because the runtime allocates too when it recompiles a method.
    /// </summary>
    public void Allocation(string name, Action action, int warmUps = 200)
    {
        for (var i = 0; i < warmUps; i++)
        {
            action();
        }

        var least = long.MaxValue;
        for (var turn = 0; turn < 10; turn++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        Add(name, $"{least} bytes", "0 bytes");
    }

    /// <summary>Adds a result that was measured elsewhere.</summary>
    public void Add(string name, string measured, string aim = "")
    {
        rows.Add((name, measured, aim));
        Console.WriteLine($"  {name}: {measured}");
    }

    public void Print()
    {
        var nameWidth = rows.Select(row => row.Name.Length).DefaultIfEmpty().Max();
        var measuredWidth = rows.Select(row => row.Measured.Length).DefaultIfEmpty().Max();
        Console.WriteLine();
        foreach (var (name, measured, aim) in rows)
        {
            Console.WriteLine($"{name.PadRight(nameWidth)}  {measured.PadRight(measuredWidth)}  {aim}".TrimEnd());
        }
    }

    /// <summary>
    /// Repeats an action until the JIT compiler has optimised it: until no method has been compiled for a while. The
    /// compiler optimises frequently called methods in several stages, on a background thread.
    /// </summary>
    private static void WarmUp(Action action, Action? cleanUp)
    {
        var start = Stopwatch.GetTimestamp();
        var compiled = JitInfo.GetCompiledMethodCount();
        do
        {
            Seconds(action, cleanUp);
            if (JitInfo.GetCompiledMethodCount() is var now && now != compiled)
            {
                (start, compiled) = (Stopwatch.GetTimestamp(), now);
            }
        }
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < 0.4);
    }

    private static double Seconds(Action action, Action? cleanUp)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        cleanUp?.Invoke();
        return seconds;
    }
}
