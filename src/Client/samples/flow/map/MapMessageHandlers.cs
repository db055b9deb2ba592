/*
 * Applies map server messages to the zone: changing the scene, adding and removing units, moving
 * and stopping ships. The unit handlers look up the current map when a message arrives, so without
 * a map, or for an unknown unit, moves, stops and removals have no effect. The player's own unit
 * takes another route, through the zone's ObjectWait.
 */
using System.Numerics;

namespace Orv;

// Handlers for messages of the map server. The sessions belong to the zone scene.

[MessageHandler]
public sealed class M2C_StartSceneChangeHandler : AMHandler<M2C_StartSceneChange>
{
    protected override async OrvTask Run(Session session, M2C_StartSceneChange message) =>
        await SceneChangeHelper.SceneChangeTo(session.ZoneScene()!, message.SceneName ?? "", message.SceneInstanceId);
}

[MessageHandler]
public sealed class M2C_CreateMyUnitHandler : AMHandler<M2C_CreateMyUnit>
{
    protected override async OrvTask Run(Session session, M2C_CreateMyUnit message)
    {
        // Only wakes the code waiting on the zone scene; no unit is created here.
        // GateLineComponentSystem.OnEnd notifies the same wait with Cancel, so a waiter has to
        // check Error before using Message.
        session.DomainScene()!.GetComponent<ObjectWait>()!.Notify(new WaitType.Wait_CreateMyUnit { Message = message });
        await OrvTask.CompletedTask;
    }
}

[MessageHandler]
public sealed class M2C_CreateUnitsHandler : AMHandler<M2C_CreateUnits>
{
    protected override async OrvTask Run(Session session, M2C_CreateUnits message)
    {
        if (session.DomainScene()!.CurrentScene() is not { IsDisposed: false } map)
        {
            return;
        }

        var units = map.GetComponent<UnitComponent>()!;
        foreach (var info in message.Units)
        {
            // A unit already on the map is left as it is. MapShipFactory.Create would refuse the
            // duplicate id too, but with a warning in the log.
            if (units.Get(info.UnitId) is null)
            {
                await MapShipFactory.Create(map, info);
            }
        }
    }
}

[MessageHandler]
public sealed class M2C_RemoveUnitsHandler : AMHandler<M2C_RemoveUnits>
{
    protected override async OrvTask Run(Session session, M2C_RemoveUnits message)
    {
        var units = session.DomainScene()!.CurrentScene()?.GetComponent<UnitComponent>();
        foreach (var id in message.Units)
        {
            units?.Remove(id);
        }

        await OrvTask.CompletedTask;
    }
}

/// <summary>Moves a ship along the server's path. The final position comes with the stop message.</summary>
[MessageHandler]
public sealed class M2C_PathfindingResultHandler : AMHandler<M2C_PathfindingResult>
{
    protected override async OrvTask Run(Session session, M2C_PathfindingResult message)
    {
        if (session.DomainScene()!.CurrentScene()?.GetComponent<UnitComponent>()?.Get(message.Id) is { } ship)
        {
            MapShipFactory.MoveAlongPath(ship, message.Xs, message.Ys, message.Zs);
        }

        await OrvTask.CompletedTask;
    }
}

[MessageHandler]
public sealed class M2C_StopHandler : AMHandler<M2C_Stop>
{
    protected override async OrvTask Run(Session session, M2C_Stop message)
    {
        var position = new Vector3(message.X, message.Y, message.Z);
        var rotation = new Quaternion(message.A, message.B, message.C, message.W);
        if (session.DomainScene()!.CurrentScene()?.GetComponent<UnitComponent>()?.Get(message.Id) is { } ship)
        {
            // Ends the running path before the final position is set, so that the old movement
            // doesn't carry the ship on from there.
            ship.GetComponent<MoveComponent>()!.Stop();
            // Position and rotation are applied together or not at all. A rotation of (0, 0, 0, 0)
            // has length 0, outside 0.9 to 1.1, so even a valid position is then ignored; the
            // waiter below is notified in both cases.
            if (MapShipFactory.IsValidPosition(position) && MapShipFactory.IsValidRotation(rotation))
            {
                (ship.Position, ship.Rotation) = (position, rotation);
            }

            ship.GetComponent<ObjectWait>()?.Notify(new WaitType.Wait_UnitStop { Error = message.Error });
        }

        await OrvTask.CompletedTask;
    }
}
