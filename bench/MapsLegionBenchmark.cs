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
    private const int Turns = 200;
    private const double Frame = 1.0 / 60.0;

    private int frame;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    public void Run(ResultTable table)
    {
        const string Name = "a frame over 4000 galaxies with labels, against 16";
        if (!GameRig.HasContent)
        {
            table.Add(Name, "not measured: run ./play first");
            return;
        }

        try
        {
            using var game = new GameRig(static folders => DesktopServices.Create(folders, "map"));
            game.SeeLogin();
            game.LogIn(secondsPerFrame: 0.1);
            game.Until(CSharpCallLuaPort.Instance.IsCurScenePrepaired, 0.1);
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
            game.Until(static () => LegionEntranceHudPanel.Instance is not null && Model.GetBornGalaxyId() > 0, 0.1);
            var few = Measure(game.Engine, new GalaxyFiles(4, 4));
            var full = Measure(game.Engine, new GalaxyFiles(50, 80));
            table.Add(Name, $"{full / few:0.00} x  ({full:0.0} ms / {few:0.0} ms)", "at most 1.5 x");
            SendFleets();
            table.Allocation($"a frame of it with {Fleets} fleets in flight", () => game.Engine.RunFrames(1, Frame), Fleets);
        }
        catch (NoDisplayException)
        {
            table.Add(Name, "skipped: there is no display");
        }
        finally
        {
            ConfigComponentSystem.Files = null;
        }
    }

    /// <summary>
    /// Best frame time in milliseconds while the camera moves. The best, because other programs may be running.
    /// </summary>
    private double Measure(EngineHost engine, GalaxyFiles files)
    {
        ConfigComponentSystem.Files = files;
        UIManagerCS.Instance.CloseCS(PanelIdEnum.LegionEntraceHud);
        View.Destroy();
        engine.RunFrames(1, Frame);
        SceneObject.Instantiate(
            (SceneObject)ResManager.Instance.LoadAsset("Assets/Res/Prefab/Scene/MapCamera.prefab", typeof(SceneObject))!.asset!);
        View.Init();
        UIManagerCS.Instance.OpenCS(PanelIdEnum.LegionEntraceHud, isAsync: false);
        Model.S2CLDGetBigMapInfo(new S2CLDGetBigMapInfo
        {
            bornStellarId = files.Count / 2, openedAreaIds = { 1 }, map = new GalaxyMap
            {
                stellars =
                [
                    .. Enumerable.Range(1, files.Count).Select(static id => new Stellar { stellarId = id, unlock = true }),
                ],
            },
        });
        DungeonCameraMgr.Instance.ZoomCamera(-DungeonCameraMgr.Instance.ZoomRange);
        DungeonCameraMgr.Instance.OverZoomCamera();

        // The map creates one galaxy, one road and one label per frame. Drawing all these frames would take minutes.
        ScreenOptions.DrawInterval = files.Count;
        engine.RunFrames(files.Count + 100, Frame);
        ScreenOptions.DrawInterval = 1;
        var middle = Model.GetGalaxyLocationData(files.Count / 2).m_position;
        var best = double.MaxValue;
        for (var i = 0; i < Turns; i++)
        {
            DungeonCameraMgr.Instance.InitFocusPoint(middle + new Vector3(MathF.Sin(++frame * 0.05f) * 5f, 0f, 0f));
            var start = Stopwatch.GetTimestamp();
            engine.RunFrames(1, Frame);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return best;
    }

    /// <summary>Sends each fleet on a long route. Half of the fleets belong to the player.</summary>
    private static void SendFleets()
    {
        var now = (int)HeartBeatManager.Instance.ServerTpSec;
        var me = CSharpCallLuaPort.Instance.GetRoleId();
        var fleets = Enumerable.Range(1, Fleets).Select(id => new DungeonFleet
        {
            entityId = id, roleId = id % 2 == 0 ? me : 0, stellarId = id, status = FleetStatus.BIG_MAP_MOVE,
            bigMapMoveTask = new BigMapMoveTask
            {
                fleetEntityId = id, startTime = now, endTime = now + 100_000, pathList = [.. Enumerable.Range(id * 10, 10)],
            },
        }).ToList();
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
