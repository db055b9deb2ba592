using System.Diagnostics;
using System.Numerics;
using FleetEngine;
using FleetEngine.Desktop;

namespace FleetClient.Bench;

/// <summary>
/// Cost of fleet and element labels on a map while the camera moves, which updates all of them. Needs the built content and
/// a display.
/// </summary>
public sealed class MapsHudBenchmark : IBenchmark
{
    private const int Fleets = 100;
    private const int Turns = 6;
    private const int FramesPerTurn = 40;
    private const double Frame = 1.0 / 60.0;

    private int frame;

    public void Run(ResultTable table)
    {
        const string Name = "the panel over 100 fleets, against the same map without";
        if (!GameRig.HasContent)
        {
            table.Add(Name, "not measured: run ./play first");
            return;
        }

        try
        {
            using var map = new MapGame(static folders => DesktopServices.Create(folders, "map"), secondsPerFrame: 0.1);
            map.AddUpTo(Fleets);
            var (with, without) = (double.MaxValue, double.MaxValue);
            for (var i = 0; i < Turns; i++)
            {
                with = Math.Min(with, Measure(map.Engine));
                UIManagerCS.Instance.CloseCS(PanelIdEnum.DungeonHUD);
                without = Math.Min(without, Measure(map.Engine));
                UIManagerCS.Instance.OpenCS(PanelIdEnum.DungeonHUD, isAsync: false);
            }

            table.Add(Name, $"{with / without:0.00} x  ({with:0.0} ms / {without:0.0} ms)", "at most 1.25 x");
        }
        catch (NoDisplayException)
        {
            table.Add(Name, "skipped: there is no display");
        }
    }

    /// <summary>
    /// Best frame time in milliseconds after all labels were created. The best, because other programs may be running.
    /// </summary>
    private double Measure(EngineHost engine)
    {
        Move(engine, 3 * Fleets);
        var best = double.MaxValue;
        for (var i = 0; i < FramesPerTurn; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Move(engine, 1);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return best;
    }

    private void Move(EngineHost engine, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            var way = MathF.Sin(++frame * 0.05f) * 300f;
            DungeonCameraManager.Instance.SetFocusPos(new Vector3(way, 0f, 0f), isFollowMoveDFleet: false);
            engine.RunFrames(1, Frame);
        }
    }
}
