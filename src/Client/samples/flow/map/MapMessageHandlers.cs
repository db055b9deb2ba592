using System.Numerics;

namespace Orv;

// What the map's server says. Their sessions stand in the zone scene, so it is their domain.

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
            if (units.Get(info.UnitId) is null)
            {
                await MapShips.Create(map, info);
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

/// <summary>Lets a ship go where its server sends it. The server's stop has the last word on where that ends.</summary>
[MessageHandler]
public sealed class M2C_PathfindingResultHandler : AMHandler<M2C_PathfindingResult>
{
    protected override async OrvTask Run(Session session, M2C_PathfindingResult message)
    {
        if (session.DomainScene()!.CurrentScene()?.GetComponent<UnitComponent>()?.Get(message.Id) is { } ship)
        {
            MapShips.Walk(ship, message.Xs, message.Ys, message.Zs);
        }

        await OrvTask.CompletedTask;
    }
}

[MessageHandler]
public sealed class M2C_StopHandler : AMHandler<M2C_Stop>
{
    protected override async OrvTask Run(Session session, M2C_Stop message)
    {
        var place = new Vector3(message.X, message.Y, message.Z);
        var rotation = new Quaternion(message.A, message.B, message.C, message.W);
        if (session.DomainScene()!.CurrentScene()?.GetComponent<UnitComponent>()?.Get(message.Id) is { } ship)
        {
            ship.GetComponent<MoveComponent>()!.Stop();
            if (MapShips.IsSomewhere(place) && MapShips.IsRotation(rotation))
            {
                (ship.Position, ship.Rotation) = (place, rotation);
            }

            ship.GetComponent<ObjectWait>()?.Notify(new WaitType.Wait_UnitStop { Error = message.Error });
        }

        await OrvTask.CompletedTask;
    }
}
