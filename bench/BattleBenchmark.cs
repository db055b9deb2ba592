/*
 * Measures how fast battles simulate, what a frame allocates, and whether memory grows from battle
 * to battle. The three measurements share one battle object and run in turn, so each ends its
 * battle before the next begins. The limits are printed beside the results; nothing here fails
 * when one is missed.
 */
using System.Diagnostics;
using FleetClient.LocalServer;

namespace FleetClient.Bench;

/// <summary>Simulation speed of whole battles without a window. Needs the built content in out/content.</summary>
public sealed class BattleBenchmark : IBenchmark
{
    private const int MinSpeedup = 30;
    private const int Seconds = 10;

    /// <summary>Number of runs. The first are slow, because the JIT compiler is still working.</summary>
    private const int Rounds = 8;

    /// <summary>Seconds of fighting that fill the object pools before memory is measured.</summary>
    private const int WarmUpSeconds = 20;

    /// <summary>
    /// Memory after the last battle is compared with that after the third, when pools and caches
    /// have had time to fill.
    /// </summary>
    private const int Battles = 100;
    private const int WarmUpBattles = 3;

    public void Run(ResultTable table)
    {
        using var battle = Fleets.CreateBattle();
        MeasureFleets(table, battle);
        MeasureAllocations(table, battle);
        MeasureMemory(table, battle);
    }

    private static void MeasureFleets(ResultTable table, SeededBattle battle)
    {
        var bestSeconds = double.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            Fleets.StartFight(battle);
            // Starting and ending the fight stay outside the timed span. The best round counts, as
            // it is the least disturbed: 10 s simulated in 0.25 s gives 40 x.
            var start = Stopwatch.GetTimestamp();
            battle.RunFrames(Seconds * Fleets.FramesPerSecond);
            bestSeconds = Math.Min(bestSeconds, Stopwatch.GetElapsedTime(start).TotalSeconds);
            SeededBattle.EndBattle();
        }

        table.Add(
            $"{Fleets.ShipsPerSide} against {Fleets.ShipsPerSide} ships in the thick of it",
            $"{Seconds / bestSeconds:0} x as fast as a clock",
            $"at least {MinSpeedup} x");
    }

    private static void MeasureAllocations(ResultTable table, SeededBattle battle)
    {
        Fleets.StartFight(battle);
        // Runs unmeasured, so that the growth of pools and lists early in the fight doesn't count
        // as a steady cost.
        battle.RunFrames(WarmUpSeconds * Fleets.FramesPerSecond);
        var bytesPerFrame = new long[Seconds * Fleets.FramesPerSecond];
        for (var i = 0; i < bytesPerFrame.Length; i++)
        {
            // Counts the allocations of this thread alone. The result array exists before the loop
            // and so adds nothing.
            var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
            battle.RunFrames();
            bytesPerFrame[i] = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        }

        SeededBattle.EndBattle();
        // The median needs sorted values. Next to the average it tells a steady cost from rare
        // spikes: one frame of 3000 bytes among 300 gives an average of 10 and a median of 0.
        Array.Sort(bytesPerFrame);
        table.Add(
            $"allocated there in a frame, {WarmUpSeconds} s later",
            $"{bytesPerFrame.Average():0} bytes, {bytesPerFrame[bytesPerFrame.Length / 2]} in the median", "0 bytes");
    }

    private static void MeasureMemory(ResultTable table, SeededBattle battle)
    {
        long initialMemory = 0;
        for (var i = 1; i <= Battles; i++)
        {
            battle.Begin(10001, i);
            battle.RunFrames(Seconds * Fleets.FramesPerSecond);
            SeededBattle.EndBattle();
            // Read after the battle has ended and with a forced collection, so that only objects
            // still referenced count.
            initialMemory = i == WarmUpBattles ? GC.GetTotalMemory(forceFullCollection: true) : initialMemory;
        }

        table.Add(
            $"memory after {Battles} battles against that after {WarmUpBattles}",
            $"{(double)GC.GetTotalMemory(forceFullCollection: true) / initialMemory:0.00} x", "at most 1.02 x");
    }
}
