using System.Diagnostics;
using FleetClient.LocalServer;

namespace FleetClient.Bench;

/// <summary>Simulation speed of whole battles without a window. Needs the built content in out/content.</summary>
public sealed class BattleBenchmark : IBenchmark
{
    private const int Aim = 30;
    private const int Seconds = 10;

    /// <summary>Number of runs. The first are slow, because the JIT compiler is still working.</summary>
    private const int Rounds = 8;

    /// <summary>Seconds of fighting that fill the object pools before memory is measured.</summary>
    private const int WarmUp = 20;

    private const int Battles = 100;
    private const int Settled = 3;

    public void Run(ResultTable table)
    {
        using var battle = Fleets.Open();
        MeasureFleets(table, battle);
        MeasureAllocations(table, battle);
        MeasureMemory(table, battle);
    }

    private static void MeasureFleets(ResultTable table, SeededBattle battle)
    {
        var best = double.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            Fleets.Meet(battle);
            var start = Stopwatch.GetTimestamp();
            battle.RunFrames(Seconds * Fleets.FramesPerSecond);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
            SeededBattle.Leave();
        }

        table.Add(
            $"{Fleets.ShipsPerSide} against {Fleets.ShipsPerSide} ships in the thick of it",
            $"{Seconds / best:0} x as fast as a clock",
            $"at least {Aim} x");
    }

    private static void MeasureAllocations(ResultTable table, SeededBattle battle)
    {
        Fleets.Meet(battle);
        battle.RunFrames(WarmUp * Fleets.FramesPerSecond);
        var frames = new long[Seconds * Fleets.FramesPerSecond];
        for (var i = 0; i < frames.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            battle.RunFrames();
            frames[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        SeededBattle.Leave();
        Array.Sort(frames);
        table.Add(
            $"allocated there in a frame, {WarmUp} s later",
            $"{frames.Average():0} bytes, {frames[frames.Length / 2]} in the median", "0 bytes");
    }

    private static void MeasureMemory(ResultTable table, SeededBattle battle)
    {
        long settled = 0;
        for (var i = 1; i <= Battles; i++)
        {
            battle.Begin(10001, i);
            battle.RunFrames(Seconds * Fleets.FramesPerSecond);
            SeededBattle.Leave();
            settled = i == Settled ? GC.GetTotalMemory(forceFullCollection: true) : settled;
        }

        table.Add(
            $"memory after {Battles} battles against that after {Settled}",
            $"{(double)GC.GetTotalMemory(forceFullCollection: true) / settled:0.00} x", "at most 1.02 x");
    }
}
