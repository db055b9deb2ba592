/*
 * Compares the frame time that one moving fleet costs on a crowded map with its cost on a sparse
 * one. A single map is filled in steps from 0 to 100, 300 and 1000 fleets, because the rig only
 * adds fleets, and the time of the empty map is subtracted from each later time. Allocation of a
 * frame is measured at the middle step.
 */
using System.Diagnostics;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Frame time with many moving fleets on a dungeon map. Needs the built content; runs without a window.</summary>
public sealed class MapsFleetBenchmark : IBenchmark
{
    private const int AllocationTestFleets = 300;
    private const int ManyFleets = 1000;
    private const int FewFleets = 100;
    private const double FrameTime = 1.0 / 60.0;

    public void Run(ResultTable table)
    {
        if (!GameRig.HasContent)
        {
            table.Add("fleets on maps", "not measured: run ./play first");
            return;
        }

        using var game = new DungeonMapRig();
        // The fleet labels belong to another benchmark; with the panel closed they stay out of
        // these times.
        UIManagerCS.Instance.CloseCS(PanelIdEnum.DungeonHUD);

        var emptySeconds = MeasureSecondsPerFrame(game.Engine);
        game.AddFleetsUpTo(FewFleets);
        var fewSeconds = MeasureSecondsPerFrame(game.Engine) - emptySeconds;
        game.AddFleetsUpTo(AllocationTestFleets);
        table.MeasureAllocation(
            $"a frame of a map with {AllocationTestFleets} fleets in flight", () =>
                game.Engine.RunFrames(1, FrameTime), warmUpCount: 2 * AllocationTestFleets);
        game.AddFleetsUpTo(ManyFleets);
        var manySeconds = MeasureSecondsPerFrame(game.Engine) - emptySeconds;
        // Both times are divided by their fleet count first. An extra 10 ms for 1000 fleets and 1
        // ms for 100 are both 10 us each, which gives 1.00 x.
        table.Add(
            $"what a fleet adds to a frame, {ManyFleets} against {FewFleets}",
            $"{manySeconds / ManyFleets / (fewSeconds / FewFleets):0.00} x  ({manySeconds * 1e6 / ManyFleets:0.00} us "
                + $"/ {fewSeconds * 1e6 / FewFleets:0.00} us)", "at most 2 x");
    }

    /// <summary>
    /// Best of many measurements, because other programs may be running. All models are loaded before the first one.
    /// </summary>
    private static double MeasureSecondsPerFrame(EngineHost engine)
    {
        ResultTable.WarmUp(() => engine.RunFrames(ManyFleets + AllocationTestFleets, FrameTime));
        var minSeconds = double.MaxValue;
        for (var round = 0; round < 300; round++)
        {
            var start = Stopwatch.GetTimestamp();
            engine.RunFrames(10, FrameTime);
            // Ten frames are timed together, so the time is divided by 10.
            minSeconds = Math.Min(minSeconds, Stopwatch.GetElapsedTime(start).TotalSeconds / 10);
        }

        return minSeconds;
    }
}
