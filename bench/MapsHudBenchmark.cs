/*
 * Measures how much the dungeon panel adds to a frame by timing the same map with the panel open
 * and closed. The two states alternate for six rounds and each keeps its minimum, so a slow spell
 * of the machine does not hit only one of them. Each timed frame first moves the camera, which
 * makes the labels follow.
 */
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
    private const int Rounds = 6;
    private const int FramesPerRound = 40;
    private const double Frame = 1.0 / 60.0;

    /// <summary>
    /// Runs on through all measurements, so the camera continues its swing instead of jumping back
    /// to the start.
    /// </summary>
    private int frameCount;

    public void Run(ResultTable table)
    {
        const string ResultName = "the panel over 100 fleets, against the same map without";
        if (!GameRig.HasContent)
        {
            table.Add(ResultName, "not measured: run ./play first");
            return;
        }

        try
        {
            using var map = new DungeonMapRig(static folders => DesktopServices.Create(folders, "map"), secondsPerFrame: 0.1);
            map.AddFleetsUpTo(Fleets);
            var (withHud, withoutHud) = (double.MaxValue, double.MaxValue);
            for (var i = 0; i < Rounds; i++)
            {
                withHud = Math.Min(withHud, MeasureFrameTime(map.Engine));
                UIManagerCS.Instance.CloseCS(PanelIdEnum.DungeonHUD);
                withoutHud = Math.Min(withoutHud, MeasureFrameTime(map.Engine));
                // Opened synchronously, so the next round finds the panel there when it starts
                // with the open state.
                UIManagerCS.Instance.OpenCS(PanelIdEnum.DungeonHUD, isAsync: false);
            }

            table.Add(ResultName, $"{withHud / withoutHud:0.00} x  ({withHud:0.0} ms / {withoutHud:0.0} ms)", "at most 1.25 x");
        }
        catch (NoDisplayException)
        {
            table.Add(ResultName, "skipped: there is no display");
        }
    }

    /// <summary>
    /// Best frame time in milliseconds after all labels were created. The best, because other programs may be running.
    /// </summary>
    private double MeasureFrameTime(EngineHost engine)
    {
        // These 300 frames are not timed. They are needed in each round because the panel has just
        // been reopened or closed.
        MoveCamera(engine, 3 * Fleets);
        var minMilliseconds = double.MaxValue;
        for (var i = 0; i < FramesPerRound; i++)
        {
            var start = Stopwatch.GetTimestamp();
            MoveCamera(engine, 1);
            minMilliseconds = Math.Min(minMilliseconds, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return minMilliseconds;
    }

    /// <summary>
    /// Swings the focus along x between -300 and 300. The phase grows by 0.05 per frame, so the
    /// focus moves by at most 15 a frame and a full swing takes about 126 frames.
    /// </summary>
    private void MoveCamera(EngineHost engine, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            var cameraOffset = MathF.Sin(++frameCount * 0.05f) * 300f;
            DungeonCameraManager.Instance.SetFocusPos(new Vector3(cameraOffset, 0f, 0f), isFollowMoveDFleet: false);
            engine.RunFrames(1, Frame);
        }
    }
}
