/*
 * Turns player requests into calls on MapServer or on the session's ship. The shared state is
 * SessionShipLink: MapServer.Enter attaches it, its presence means that the ship is on a map, and
 * movement orders reach the ship through it. The first entry requires that the link is missing, a
 * transfer that it exists.
 */
using System.Numerics;
using Orv;

namespace FleetClient.LocalServer;

// Handlers for player requests to the map server. Each session only controls the player's own ship.

[MessageHandler]
internal sealed class C2G_EnterMapHandler : AMHandler<C2G_EnterMap>
{
    /// <summary>Sends the reply first, because the client only then starts waiting for the map.</summary>
    protected override async OrvTask Run(Session session, C2G_EnterMap message)
    {
        if (session.GetComponent<SessionShipLink>() is not null)
        {
            session.Reply(new G2C_EnterMap
            {
                RpcId = message.RpcId, Error = RejectedRequest.ErrorCode,
                Message = PlayerLanguage.CombineLanguages("您的战舰已在地图上。", "Your ship is on a map already."),
            });
            return;
        }

        // The session id doubles as the unit id: Enter creates the ship with the same value.
        session.Reply(new G2C_EnterMap { RpcId = message.RpcId, MyId = session.Id });
        session.DomainScene()!.GetComponent<MapServer>()!.Enter(session);
        await OrvTask.CompletedTask;
    }
}

[MessageHandler]
internal sealed class C2M_TransferMapHandler : AMHandler<C2M_TransferMap>
{
    protected override async OrvTask Run(Session session, C2M_TransferMap message)
    {
        var reply = new M2C_TransferMap { RpcId = message.RpcId };
        if (session.GetComponent<SessionShipLink>() is null)
        {
            (reply.Error, reply.Message) =
                (RejectedRequest.ErrorCode, PlayerLanguage.CombineLanguages("您的战舰不在地图上。", "Your ship is on no map."));
        }

        session.Reply(reply);
        if (reply.Error == 0)
        {
            // Enter picks the map after the current one and wraps around: with two maps, index 0
            // leads to 1, and 1 back to 0.
            session.DomainScene()!.GetComponent<MapServer>()!.Enter(session);
        }

        await OrvTask.CompletedTask;
    }
}

[MessageHandler]
internal sealed class C2M_PathfindingResultHandler : AMHandler<C2M_PathfindingResult>
{
    protected override async OrvTask Run(Session session, C2M_PathfindingResult message)
    {
        var target = new Vector3(message.X, message.Y, message.Z);
        if (session.GetComponent<SessionShipLink>()?.Ship is not { } ship)
        {
            return;
        }

        // The limits are inclusive: an x of 1000 is valid, 1000.5 is not, and NaN fails the
        // comparison too.
        if (SampleMap.Contains(target))
        {
            ship.SetTarget(target);
        }
        else
        {
            // Also drops an earlier target. The error travels in the ship's M2C_Stop message, not
            // in the reply below.
            ship.Stop(RejectedRequest.ErrorCode);
        }

        MapReplies.ReplyToOrder(session, message);
        await OrvTask.CompletedTask;
    }
}

[MessageHandler]
internal sealed class C2M_StopHandler : AMHandler<C2M_Stop>
{
    protected override async OrvTask Run(Session session, C2M_Stop message)
    {
        // Without a ship there is nothing to stop, but a nonzero RpcId still gets its reply.
        session.GetComponent<SessionShipLink>()?.Ship.Stop();
        MapReplies.ReplyToOrder(session, message);
        await OrvTask.CompletedTask;
    }
}

internal static class MapReplies
{
    /// <summary>Replies to an order if the sender expects a reply, which is rare.</summary>
    public static void ReplyToOrder(Session session, IActorLocationMessage order)
    {
        if (order.RpcId != 0)
        {
            session.Reply(new ActorResponse { RpcId = order.RpcId });
        }
    }
}
