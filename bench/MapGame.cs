using System.Text;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient.Bench;

/// <summary>The whole game on a dungeon map with a chosen number of moving fleets. Needs the built content.</summary>
internal sealed class MapGame : IDisposable
{
    private const int Dungeon = 13001;
    private const int FirstId = 1_000_000;

    private readonly GameRig game;
    private int count;

    /// <param name="choose">Creates the engine services, for example with a window. Null runs without a window.</param>
    /// <param name="secondsPerFrame">See <see cref="GameRig.LogIn"/>.</param>
    public MapGame(Func<Folders, EngineServices>? choose = null, double secondsPerFrame = 0.001)
    {
        game = new GameRig(choose);
        game.SeeLogin();
        game.LogIn(secondsPerFrame);
        game.Until(CSharpCallLuaPort.Instance.IsCurScenePrepaired, secondsPerFrame);
        LuaManager.Instance.MyLuaEnv!.Run(
            Encoding.UTF8.GetBytes($"require('Model/Expedition').begin({Dungeon})"), "benchmark");
        game.Until(static () => DungeonHUDPanel.Instance is not null, secondsPerFrame);
    }

    public EngineHost Engine => game.Engine;

    /// <summary>Adds fleets until the map has this many. Their destinations are far away, so they keep moving.</summary>
    public void AddUpTo(int all)
    {
        var now = (int)HeartBeatManager.Instance.ServerTpSec;
        var ship = SpaceshipCategory.Instance!.GetOne()!.spaceShipId;
        for (; count < all; count++)
        {
            var id = FirstId + (count * 2);
            DFleetManager.Instance.AddDFleet(
                new DungeonFleet
                {
                    entityId = id, status = FleetStatus.MOVE, moveSpeed = 60f, fleetType = FleetType.NPC,
                    pos = new DungeonPos { x = count % 32 * 60 - 960, y = count / 32 * 60 - 960 },
                    ships = { new DungeonShip { entityId = id + 1, defineId = ship, hp = 100, maxHp = 100 } },
                    moveTask = new DungeonMoveTask
                    {
                        toPos = new DungeonPos { x = 1e6f }, beginTime = now, endTime = now + 100_000,
                    },
                },
                isPlayDFEnterPerform: false);
        }
    }

    public void Dispose() => game.Dispose();
}
