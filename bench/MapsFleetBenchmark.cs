using System.Diagnostics;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Frame time with many moving fleets on a dungeon map. Needs the built content; runs without a window.</summary>
public sealed class MapsFleetBenchmark : IBenchmark
{
    private const int Crowd = 300;
    private const int Many = 1000;
    private const int Few = 100;
    private const double FrameTime = 1.0 / 60.0;

    public void Run(ResultTable table)
    {
        if (!GameRig.HasContent)
        {
            table.Add("fleets on maps", "not measured: run ./play first");
            return;
        }

        using var game = new MapGame();
        UIManagerCS.Instance.CloseCS(PanelIdEnum.DungeonHUD);

        var empty = SecondsAFrame(game.Engine);
        game.AddUpTo(Few);
        var few = SecondsAFrame(game.Engine) - empty;
        game.AddUpTo(Crowd);
        table.Allocation(
            $"a frame of a map with {Crowd} fleets in flight", () => game.Engine.RunFrames(1, FrameTime), warmUps: 2 * Crowd);
        game.AddUpTo(Many);
        var many = SecondsAFrame(game.Engine) - empty;
        table.Add(
            $"what a fleet adds to a frame, {Many} against {Few}",
            $"{many / Many / (few / Few):0.00} x  ({many * 1e6 / Many:0.00} us / {few * 1e6 / Few:0.00} us)", "at most 1.2 x");
    }

    /// <summary>
    /// Best of many measurements, because other programs may be running. All models are loaded before the first one.
    /// </summary>
    private static double SecondsAFrame(EngineHost engine)
    {
        engine.RunFrames(Many + Crowd, FrameTime);
        var best = double.MaxValue;
        for (var turn = 0; turn < 300; turn++)
        {
            var start = Stopwatch.GetTimestamp();
            engine.RunFrames(10, FrameTime);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds / 10);
        }

        return best;
    }
}
