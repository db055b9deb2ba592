/*
 * Measures whether the frame time of the legion war's big map depends on the number of galaxies.
 * One logged-in game shows first a small and then a large generated map, each set up from scratch
 * by swapping the config files and sending the server's message by hand. The large map stays open
 * afterwards, and fleets are sent across it to measure the allocation of a frame. The config files
 * are static state, so they are reset at the end whatever happens.
 */
using System.Diagnostics;
using System.Numerics;
using FleetEngine;
using FleetEngine.Desktop;
using Orv;
using PB;

namespace FleetClient.Bench;

/// <summary>
/// Frame time of a legion war's big map at the closest zoom, with labels: with many galaxies, with few, and with moving
/// fleets. Needs the built content and a display.
/// </summary>
public sealed class MapsLegionBenchmark : IBenchmark
{
    private const int Fleets = 300;
    private const int MeasuredFrames = 200;
    private const double Frame = 1.0 / 60.0;

    /// <summary>
    /// Phase of the camera's movement, carried on from the small map to the large one.
    /// </summary>
    private int frameCount;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    public void Run(ResultTable table)
    {
        const string ResultName = "a frame over 4000 galaxies with labels, against 16";
        if (!GameRig.HasContent)
        {
            table.Add(ResultName, "not measured: run ./play first");
            return;
        }

        try
        {
            using var game = new GameRig(static folders => DesktopServices.Create(folders, "map"));
            game.WaitForLogin();
            game.LogIn(secondsPerFrame: 0.1);
            game.WaitUntil(CSharpCallLuaPort.Instance.IsCurScenePrepaired, 0.1);
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
            // The panel and the model's own data must have arrived first; otherwise the real
            // answer could come later and overwrite the generated map.
            game.WaitUntil(static () => LegionEntranceHudPanel.Instance is not null && Model.GetBornGalaxyId() > 0, 0.1);
            var smallMapTime = MeasureFrameTime(game.Engine, new GalaxyConfigFiles(4, 4));
            var largeMapTime = MeasureFrameTime(game.Engine, new GalaxyConfigFiles(50, 80));
            table.Add(
                ResultName, $"{largeMapTime / smallMapTime:0.00} x  ({largeMapTime:0.0} ms / {smallMapTime:0.0} ms)",
                "at most 1.5 x");
            // Must follow the large map: the routes use galaxy ids up to 3009, which the small one
            // lacks.
            SendFleets();
            table.MeasureAllocation(
                $"a frame of it with {Fleets} fleets in flight", () => game.Engine.RunFrames(1, Frame), Fleets);
        }
        catch (NoDisplayException)
        {
            table.Add(ResultName, "skipped: there is no display");
        }
        finally
        {
            // Also runs when there is no display or a step fails, so later benchmarks do not read
            // the generated galaxies.
            ConfigComponentSystem.Files = null;
        }
    }

    /// <summary>
    /// Best frame time in milliseconds while the camera moves. The best, because other programs may be running.
    /// </summary>
    private double MeasureFrameTime(EngineHost engine, GalaxyConfigFiles galaxyFiles)
    {
        // Set before the view is rebuilt, so that what is read from here on comes from the
        // generated files.
        ConfigComponentSystem.Files = galaxyFiles;
        UIManagerCS.Instance.CloseCS(PanelIdEnum.LegionEntraceHud);
        View.Destroy();
        // One frame between tearing down and rebuilding lets the engine process the removal of the
        // old view.
        engine.RunFrames(1, Frame);
        // The view gets a new camera object before Init, since the old view was destroyed above.
        SceneObject.Instantiate(
            (SceneObject)ResManager.Instance.LoadAsset("Assets/Res/Prefab/Scene/MapCamera.prefab", typeof(SceneObject))!.asset!);
        View.Init();
        UIManagerCS.Instance.OpenCS(PanelIdEnum.LegionEntraceHud, isAsync: false);
        // Plays the server's answer: all galaxies are unlocked and the player's home is the middle
        // id, for example 2000 of 4000.
        Model.S2CLDGetBigMapInfo(new S2CLDGetBigMapInfo
        {
            bornStellarId = galaxyFiles.Count / 2, openedAreaIds = { 1 }, map = new GalaxyMap
            {
                stellars =
                [
                    .. Enumerable.Range(1, galaxyFiles.Count).Select(static id => new Stellar { stellarId = id, unlock = true }),
                ],
            },
        });
        // Zooms by the whole range at once, so the camera ends at the limit whatever its zoom was
        // before.
        DungeonCameraMgr.Instance.ZoomCamera(-DungeonCameraMgr.Instance.ZoomRange);
        DungeonCameraMgr.Instance.OverZoomCamera();

        // The map creates one galaxy, one road and one label per frame. Drawing all these frames would take minutes.
        ScreenOptions.DrawInterval = galaxyFiles.Count;
        // One frame for each galaxy, and 100 more to let the last objects and labels finish.
        engine.RunFrames(galaxyFiles.Count + 100, Frame);
        // Back to drawing each frame, or most of the timed frames below would not include drawing.
        ScreenOptions.DrawInterval = 1;
        var center = Model.GetGalaxyLocationData(galaxyFiles.Count / 2).m_position;
        var minMilliseconds = double.MaxValue;
        for (var i = 0; i < MeasuredFrames; i++)
        {
            // The focus swings by up to 5 around the home galaxy. It is set before the clock
            // starts, so only the resulting frame is timed.
            DungeonCameraMgr.Instance.InitFocusPoint(center + new Vector3(MathF.Sin(++frameCount * 0.05f) * 5f, 0f, 0f));
            var start = Stopwatch.GetTimestamp();
            engine.RunFrames(1, Frame);
            minMilliseconds = Math.Min(minMilliseconds, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return minMilliseconds;
    }

    /// <summary>Sends each fleet on a long route. Half of the fleets belong to the player.</summary>
    private static void SendFleets()
    {
        var serverTime = (int)HeartBeatManager.Instance.ServerTpSec;
        var roleId = CSharpCallLuaPort.Instance.GetRoleId();
        // Fleet 3 starts at galaxy 3, belongs to nobody and has the route 30 to 39; fleet 4
        // belongs to the player. The end time lies 100,000 seconds ahead, so no fleet arrives
        // during the measurement.
        var fleets = Enumerable.Range(1, Fleets).Select(id => new DungeonFleet
        {
            entityId = id, roleId = id % 2 == 0 ? roleId : 0, stellarId = id, status = FleetStatus.BIG_MAP_MOVE,
            bigMapMoveTask = new BigMapMoveTask
            {
                fleetEntityId = id, startTime = serverTime, endTime = serverTime + 100_000, pathList =
                    [.. Enumerable.Range(id * 10, 10)],
            },
        }).ToList();
        // Both updates carry the same fleet objects: the first announces the fleets, the second
        // their move tasks.
        Model.S2CLDBigMapUpdate(new S2CLDBigMapUpdate
        {
            fleets =
            {
                new UpdateFleets { type = MapUpdateType.FLEET_BEGIN_JUMPING, fleets = fleets },
                new UpdateFleets { type = MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleets = fleets },
            },
        });
    }
}
