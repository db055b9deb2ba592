using System.Diagnostics;
using System.Text;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient.Bench;

/// <summary>Fleets in flight on the map of a dungeon. Needs the built content; nothing is drawn.</summary>
public sealed class MapsFleetBenchmark : IBenchmark
{
    private const int Dungeon = 13001;
    private const int FirstId = 1_000_000;
    private const int Crowd = 300;
    private const int Many = 1000;
    private const int Few = 100;
    private const double FrameTime = 1.0 / 60.0;

    private readonly List<DFleet> fleets = [];

    public void Run(ResultTable table)
    {
        if (!GameRig.HasContent)
        {
            table.Add("fleets on maps", "not measured: run ./play first");
            return;
        }

        using var game = new GameRig();
        game.SeeLogin();
        game.LogIn();
        game.Until(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        LuaManager.Instance.MyLuaEnv!.Run(
            Encoding.UTF8.GetBytes($"require('Model/Expedition').begin({Dungeon})"), "benchmark");
        game.Until(static () => DungeonManager.Instance.IsInit);

        var empty = SecondsAFrame(game.Engine);
        Add(Few);
        var few = SecondsAFrame(game.Engine) - empty;
        Add(Crowd);
        table.Allocation(
            $"a frame of a map with {Crowd} fleets in flight", () => game.Engine.RunFrames(1, FrameTime), warmUps: 2 * Crowd);
        Add(Many);
        var many = SecondsAFrame(game.Engine) - empty;
        table.Add(
            $"what a fleet adds to a frame, {Many} against {Few}",
            $"{many / Many / (few / Few):0.00} x  ({many * 1e6 / Many:0.00} us / {few * 1e6 / Few:0.00} us)", "at most 1.2 x");
    }

    /// <summary>At best, as the machine has other work as well. All models are there by then.</summary>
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

    /// <summary>They have a long way before them.</summary>
    private void Add(int count)
    {
        var now = (int)HeartBeatManager.Instance.ServerTpSec;
        var ship = SpaceshipCategory.Instance!.GetOne()!.spaceShipId;
        while (fleets.Count < count)
        {
            var id = FirstId + (fleets.Count * 2);
            DFleetManager.Instance.AddDFleet(
                new DungeonFleet
                {
                    entityId = id, status = FleetStatus.MOVE, moveSpeed = 60f, fleetType = FleetType.NPC,
                    pos = new DungeonPos { x = fleets.Count % 32 * 60 - 960, y = fleets.Count / 32 * 60 - 960 },
                    ships = { new DungeonShip { entityId = id + 1, defineId = ship, hp = 100, maxHp = 100 } },
                    moveTask = new DungeonMoveTask
                    {
                        toPos = new DungeonPos { x = 1e6f }, beginTime = now, endTime = now + 100_000,
                    },
                },
                isPlayDFEnterPerform: false);
            fleets.Add(DFleetManager.Instance.GetDFleet(id)!);
        }
    }
}
