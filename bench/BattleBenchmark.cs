using System.Diagnostics;
using FleetClient.LocalServer;

namespace FleetClient.Bench;

/// <summary>Whole battles without a window. Needs the built content in out/content.</summary>
public sealed class BattleBenchmark : IBenchmark
{
    private const long RoleId = 1;
    private const int Aim = 30;
    private const int FramesPerSecond = 30;
    private const int Seconds = 10;
    private const int ShipsPerSide = 20;
    private const int Battles = 100;
    private const int Settled = 3;

    /// <summary>Every class that players and enemies fly.</summary>
    private static readonly int[] own = [2001, 2002, 2011, 2012, 2021, 2022, 2031];
    private static readonly int[] enemies = [2101, 2102, 2103];

    public void Run(ResultTable table)
    {
        using var battle = new SeededBattle(Path.GetFullPath(Path.Combine("out", "content", "app")));
        MeasureFleets(table, battle);
        MeasureMemory(table, battle);
    }

    private static List<int> Line(int[] classes) =>
        [.. Enumerable.Range(0, ShipsPerSide).Select(i => classes[i % classes.Length])];

    private static void MeasureFleets(ResultTable table, SeededBattle battle)
    {
        var (best, bytes) = (double.MaxValue, 0L);
        for (var round = 0; round < 3; round++)
        {
            battle.Begin(RangeFight.Build(Line(own), Line(enemies), RoleId), seed: 7);
            battle.RunFrames(Seconds * FramesPerSecond); // until they are in reach of each other
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            battle.RunFrames(Seconds * FramesPerSecond);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
            bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / (Seconds * FramesPerSecond);
            SeededBattle.Leave();
        }

        table.Add(
            $"{ShipsPerSide} against {ShipsPerSide} ships in the thick of it", $"{Seconds / best:0} x as fast as a clock",
            $"at least {Aim} x");
        table.Add("allocated there in a frame", $"{bytes} bytes");
    }

    private static void MeasureMemory(ResultTable table, SeededBattle battle)
    {
        long settled = 0;
        for (var i = 1; i <= Battles; i++)
        {
            battle.Begin(10001, i);
            battle.RunFrames(Seconds * FramesPerSecond);
            SeededBattle.Leave();
            settled = i == Settled ? GC.GetTotalMemory(forceFullCollection: true) : settled;
        }

        table.Add(
            $"memory after {Battles} battles against that after {Settled}",
            $"{(double)GC.GetTotalMemory(forceFullCollection: true) / settled:0.00} x", "at most 1.02 x");
    }
}
