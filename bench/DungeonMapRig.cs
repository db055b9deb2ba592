using System.Text;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient.Bench;

/// <summary>The whole game on a dungeon map with a chosen number of moving fleets. Needs the built content.</summary>
internal sealed class DungeonMapRig : IDisposable
{
    private const int Dungeon = 13001;
    private const int FirstFleetId = 1_000_000;

    private readonly GameRig gameRig;
    private int fleetCount;

    /// <param name="createServices">Creates the engine services, for example with a window. Null runs without a window.</param>
    /// <param name="secondsPerFrame">See <see cref="GameRig.LogIn"/>.</param>
    public DungeonMapRig(Func<Folders, EngineServices>? createServices = null, double secondsPerFrame = 0.001)
    {
        gameRig = new GameRig(createServices);
        gameRig.WaitForLogin();
        gameRig.LogIn(secondsPerFrame);
        gameRig.WaitUntil(CSharpCallLuaPort.Instance.IsCurScenePrepaired, secondsPerFrame);
        LuaManager.Instance.MyLuaEnv!.Run(
            Encoding.UTF8.GetBytes($"require('Model/Expedition').begin({Dungeon})"), "benchmark");
        gameRig.WaitUntil(static () => DungeonHUDPanel.Instance is not null, secondsPerFrame);
    }

    public EngineHost Engine => gameRig.Engine;

    /// <summary>Adds fleets until the map has this many. Their destinations are far away, so they keep moving.</summary>
    public void AddFleetsUpTo(int targetCount)
    {
        var serverTime = (int)HeartBeatManager.Instance.ServerTpSec;
        var shipClass = SpaceshipCategory.Instance!.GetOne()!.spaceShipId;
        for (; fleetCount < targetCount; fleetCount++)
        {
            var fleetId = FirstFleetId + (fleetCount * 2);
            DFleetManager.Instance.AddDFleet(
                new DungeonFleet
                {
                    entityId = fleetId, status = FleetStatus.MOVE, moveSpeed = 60f, fleetType = FleetType.NPC,
                    pos = new DungeonPos { x = fleetCount % 32 * 60 - 960, y = fleetCount / 32 * 60 - 960 },
                    ships = { new DungeonShip { entityId = fleetId + 1, defineId = shipClass, hp = 100, maxHp = 100 } },
                    moveTask = new DungeonMoveTask
                    {
                        toPos = new DungeonPos { x = 1e6f }, beginTime = serverTime, endTime = serverTime + 100_000,
                    },
                },
                isPlayDFEnterPerform: false);
        }
    }

    public void Dispose() => gameRig.Dispose();
}
