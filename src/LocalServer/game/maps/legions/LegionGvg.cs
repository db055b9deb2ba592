/*
 * Translates the protocol of the war between legions into calls to one shared GvgWar and its
 * galaxies. Registration creates the war, hooks it to the server's events and map lookup, and adds
 * the handlers, which LegionMessageHandlers wraps so that the war is brought up to date before
 * each and saved afterwards if urgent. A player enters the war, opens a galaxy, gives orders to
 * fleets there, and finally asks for the settlement. The structure mirrors LegionGve, but the
 * message types differ, and so do some replies and the settlement of players without a reward.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Handles client messages of the war against another legion (GvG).</summary>
internal sealed class LegionGvg : IGameFeature
{
    public void RegisterHandlers(GameServer server)
    {
        // Created once for each registration and captured by the handlers, so that players meet in
        // the same war and the tick and closing events act on it as well.
        var war = new GvgWar(server);
        var orders = new LegionMessageHandlers(server, war);
        orders.RegisterEvents();
        // Registers the method itself and not its result, so the map is looked up at the time of
        // each call.
        server.Maps[DoingType.DT_LegionGvg] = war.FindMap;

        RegisterMapRequests(orders, war);
        RegisterFleetOrders(orders, war);
    }

    private static void RegisterMapRequests(LegionMessageHandlers orders, GvgWar war)
    {
        // The first player who enters starts the war.
        orders.HandleRequest<C2SLegionGvgEnter, S2CLegionGvgEnter>(ProtoIdDefine.LEGION_GVG_ENTER, (player, _) =>
        {
            // Must come before CreateBigMapInfo, which would otherwise describe the war as it was
            // before this player entered.
            war.PrepareWar(player);
            war.OpenBigMap(player);
            return war.CreateBigMapInfo(player);
        });
        // The nested call enters the galaxy before its description is created, so the reply
        // already reflects the player's entry.
        orders.HandleRequest<C2SLegionGvgInnerMapInfo, S2CLegionGvgInnerMapInfo>(
            ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO,
            (player, request) => war.CreateGalaxyInfo(player, war.EnterGalaxy(player, request.stellarId)));
        // The reply repeats both ids from the request, while the resources come from OnMapBuilt,
        // which also gets the player and so can tell whose client has built the element.
        orders.HandleRequest<C2SLegionGvgGetResourcesList, S2CLegionGvgGetResourcesList>(
            ProtoIdDefine.LEGION_GVG_GET_RESOURCES_LIST, (player, request) => new S2CLegionGvgGetResourcesList
            {
                stellarId = request.stellarId, eleEntityId = request.eleEntityId,
                resourceList = war.OnMapBuilt(player, request.stellarId, request.eleEntityId),
            });
        orders.HandleRequest<C2SLegionGvgStellarExit, S2CLegionGvgStellarExit>(
            ProtoIdDefine.LEGION_GVG_STELLAR_EXIT, (player, request) =>
            {
                // exitBigMap = false leaves just the galaxy, so isOnBigMap is true; exitBigMap =
                // true leaves the big map as well and makes it false.
                war.LeaveGalaxy(player, isOnBigMap: !request.exitBigMap);
                return new S2CLegionGvgStellarExit();
            });
        orders.HandleRequest<C2SLegionGvgSetBornStellar, S2CLegionGvgSetBornStellar>(
            ProtoIdDefine.LEGION_GVG_SET_BORN_STELLAR, (_, request) =>
            {
                // Takes no player: the choice is made for the whole war, and a later request
                // changes it for everyone.
                war.SetBirthplace(request.stellarId);
                return new S2CLegionGvgSetBornStellar { stellarId = request.stellarId };
            });
        orders.HandleRequest<C2SLegionGvgSettle, S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, (player, _) =>
        {
            // The message that ends this war doesn't say who took part, so every client that gets it sends this request.
            var reward = war.FindUnpaidReward(player.AccountId) is null ? new LegionReward() : war.PayRewards(player);
            // An index splits one list in two: rewards before rankedCount are for the rank, the
            // rest for the legion. With 4 rewards and a count of 1, index 0 is for the rank and 1
            // to 3 are for the legion. With a count of 0 the rank gets none.
            var (settlement, rankedCount) = (reward.Settled, reward.RankedRewards);
            return new S2CLegionGvgSettle
            {
                bossKillRewards = settlement.bossKillRewards, taskRewards = settlement.taskRewards,
                legionRewards = settlement.legionRewards[rankedCount..], legionRankRewards =
                    settlement.legionRewards[..rankedCount],
                devote = settlement.devote, legionDevote = settlement.legionDevote, rank = settlement.rank,
                beginTimestamp = settlement.beginTimestamp, endTimeStamp = settlement.endTimeStamp,
            };
        });
        orders.HandleRequest<C2SLegionGvgViewOther, S2CLegionGvgViewOther>(ProtoIdDefine.LEGION_GVG_VIEW_OTHER, (_, request) =>
        {
            // Needs no ownership, unlike the fleet orders below, because it only reads the record.
            // The ships are converted to views for the client.
            var fleet = war.FindFleet(request.fleetEntityId);
            return new S2CLegionGvgViewOther
            {
                fleetEntityId = fleet.entityId, roleIcon = fleet.icon, roleName = fleet.roleName, roleId = fleet.roleId,
                npcDefineId = fleet.npcDefineId, ships = FleetShips.CreateShipViews(fleet), power = fleet.power,
            };
        });
    }

    /// <summary>
    /// For orders through HandleFleetOrder, GetOwnFleet resolves the fleet id for the sender's
    /// account before the lambda runs, so the lambdas need no check of their own. The other
    /// handlers pass the player or account id to the war.
    /// </summary>
    private static void RegisterFleetOrders(LegionMessageHandlers orders, GvgWar war)
    {
        orders.HandleRequest<C2SLegionGvgDispatchFleet, S2CLegionGvgDispatchFleet>(
            ProtoIdDefine.LEGION_GVG_DISPATCH_FLEET,
            (player, request) => new S2CLegionGvgDispatchFleet { slots = war.Dispatch(player, request.fleetIndex) });
        orders.HandleFleetOrder<C2SLegionGvgLeaveFleet, S2CLegionGvgLeaveFleet>(
            ProtoIdDefine.LEGION_GVG_LEAVE_FLEET, static request => request.fleetEntityId, static (galaxy, fleet, _) =>
            {
                galaxy.Map.SendFleetHome(fleet);
                return new S2CLegionGvgLeaveFleet();
            });
        // The client supplies the route in pathList. innerMove is optional; if it is null, the
        // fleet gets no destination inside the target galaxy.
        orders.HandleRequest<C2SLegionGvgBigMapMoveFleet, S2CLegionGvgBigMapMoveFleet>(
            ProtoIdDefine.LEGION_GVG_BIG_MAP_MOVE_FLEET, (player, request) => new S2CLegionGvgBigMapMoveFleet
            {
                task = war.SendFleetToGalaxy(
                    player.AccountId, request.fleetEntityId, request.toStellarId, request.pathList, request.continueMove,
                    request.innerMove is { } innerMove ? GetDestination(innerMove) : null),
            });
        orders.HandleRequest<C2SLegionGvgMoveFleet, S2CLegionGvgMoveFleet>(
            ProtoIdDefine.LEGION_GVG_MOVE_FLEET, (player, request) =>
            {
                // A move can yield a task inside the galaxy and one between galaxies, and the
                // reply has a field for each. It also lists the cargo dropped because of the
                // order, so that the client can update its view.
                var (innerTask, outerTask, droppedCargoIds) = war.MoveFleet(
                    player.AccountId, request.fleetEntityId, request.stellarId, GetDestination(request));
                return new S2CLegionGvgMoveFleet
                {
                    fleetEntityId = request.fleetEntityId, innerTask = innerTask, outerTask = outerTask, dropResEntityIds =
                        droppedCargoIds,
                };
            });
        orders.HandleFleetOrder<C2SLegionGvgChallengeFortress, S2CLegionGvgChallengeFortress>(
            ProtoIdDefine.LEGION_GVG_CHALLENGE_FORTRESS, static request => request.fleetEntityId,
            static (galaxy, fleet, request) =>
            {
                // Starting and stopping share this message. The reply repeats the stop flag, which
                // tells the client which of the two was carried out.
                galaxy.AttackFortress(fleet, request.stop);
                return new S2CLegionGvgChallengeFortress { fleetEntityId = fleet.Id, stop = request.stop };
            });
        orders.HandleFleetOrder<C2SLegionGvgLade, S2CLegionGvgLade>(
            ProtoIdDefine.LEGION_GVG_LADE, static request => request.fleetEntityId,
            static (galaxy, fleet, request) =>
            {
                // Loading acts on the map of the galaxy where the fleet was found, so the resource
                // id is looked up there and not in the whole war.
                galaxy.Map.LoadCargo(fleet, request.resEntityId);
                return new S2CLegionGvgLade();
            });
        orders.HandleFleetOrder<C2SLegionGvgCancelLade, S2CLegionGvgCancelLade>(
            ProtoIdDefine.LEGION_GVG_CANCEL_LADE, static request => request.fleetEntityId,
            static (galaxy, fleet, request) =>
            {
                galaxy.Map.StopLoading(fleet, request.resEntityId);
                return new S2CLegionGvgCancelLade();
            });
        orders.HandleFleetOrder<C2SLegionGvgSetAutoOption, S2CLegionGvgSetAutoOption>(
            ProtoIdDefine.LEGION_GVG_SET_AUTO_OPTION, static request => request.fleetEntityId,
            static (galaxy, fleet, request) =>
            {
                (fleet.Record.autoUpRes, fleet.Record.autoBack) = (request.autoUpload, request.autoBack);
                // Needed because setting the record's fields raises no map event, and those events
                // are what otherwise marks the galaxy as changed. The new options could be missing
                // from the next save without it.
                galaxy.IsChanged = true;
                return new S2CLegionGvgSetAutoOption
                {
                    fleetEntityId = fleet.Id, autoUpload = request.autoUpload, autoBack = request.autoBack,
                };
            });
    }

    /// <summary>
    /// Shared by the inner move and the optional move within a big map order. It passes on all
    /// three possible targets and leaves the choice between them to FleetDestination.Create.
    /// </summary>
    private static FleetDestination GetDestination(C2SLegionGvgMoveFleet order) =>
        FleetDestination.Create(order.toPos, order.eleEntityId, order.traceEntityId);
}
