/*
 * Connects client requests to a single GveWar that all players share. Registration creates the
 * war, ties it to the server's tick, closing and login events, offers its maps for lookup, and
 * then adds handlers for maps and rewards and for fleets. Each request runs inside a wrapper that
 * first advances the war to the current time, then calls the handler given here, then saves if
 * that is urgent. The handlers keep no state of their own; they translate between protocol
 * messages and calls to the war, a galaxy or its map.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Handles client messages of the war against NPCs (GvE).</summary>
internal sealed class LegionGve : IGameFeature
{
    public void RegisterHandlers(GameServer server)
    {
        // The events, the map lookup and the handlers must all get this same instance. With a
        // second one, ticks and saves would miss what the requests change.
        var war = new GveWar(server);
        var orders = new LegionMessageHandlers(server, war);
        orders.RegisterEvents();
        server.Maps[DoingType.DT_LegionGve] = war.FindMap;

        RegisterMapRequests(orders, war);
        RegisterFleetOrders(orders, war);
    }

    private static void RegisterMapRequests(LegionMessageHandlers orders, GveWar war)
    {
        orders.HandleRequest<C2SLDStart, S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, (player, _) =>
        {
            // The reply is built last, so it describes the war after it has been prepared and the
            // big map opened. The next handler only reopens the big map and doesn't prepare a war.
            war.PrepareWar(player);
            war.OpenBigMap(player);
            return new S2CLDStart { mapInfo = war.CreateBigMapInfo(player) };
        });
        orders.HandleRequest<C2SLDGetBigMapInfo, S2CLDGetBigMapInfo>(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO, (player, _) =>
        {
            war.OpenBigMap(player);
            return war.CreateBigMapInfo(player);
        });
        // EnterGalaxy runs first because it is an argument, and the galaxy that it returns is the
        // one described in the reply.
        orders.HandleRequest<C2SLDGetInnerMapInfo, S2CLDGetInnerMapInfo>(
            ProtoIdDefine.LEGION_GVE_INNER_MAP_INFO,
            (player, request) => war.CreateGalaxyInfo(player, war.EnterGalaxy(player, request.stellarId)));
        orders.HandleRequest<C2SLDGetResourcesList, S2CLDGetResourcesList>(
            ProtoIdDefine.LEGION_GVE_GET_RESOURCESLIST, (player, request) => new S2CLDGetResourcesList
            {
                stellarId = request.stellarId, eleEntityId = request.eleEntityId,
                resourceList = war.OnMapBuilt(player, request.stellarId, request.eleEntityId),
            });
        orders.HandleRequest<C2SLDJumpOut, S2CLDJumpOut>(ProtoIdDefine.LEGION_GVE_JUMP_OUT, (player, request) =>
        {
            // The flag is inverted: bigMap = true means that the player leaves the big map too, so
            // isOnBigMap becomes false. With bigMap = false the player only goes back from the
            // galaxy to the big map.
            war.LeaveGalaxy(player, isOnBigMap: !request.bigMap);
            return new S2CLDJumpOut();
        });
        orders.HandleRequest<C2SLDSetBornStellar, S2CLDSetBornStellar>(
            ProtoIdDefine.LEGION_GVE_SET_BORN_STELLAR, (_, request) =>
            {
                // The player isn't passed on, so the birthplace belongs to the war and not to
                // whoever sent the request.
                war.SetBirthplace(request.stellarId);
                return new S2CLDSetBornStellar { stellarId = request.stellarId };
            });
        orders.HandleRequest<C2SLDSettle, S2CLDSettle>(ProtoIdDefine.LEGION_GVE_SETTLE, (player, _) =>
        {
            var reward = war.PayRewards(player);
            // The list of legion rewards starts with those for the rank, and rankedCount says how
            // many they are. With 5 rewards and a count of 2, indexes 0 and 1 go to
            // legionRankRewards and 2 to 4 to legionRewards. A count above the list's length would
            // make the slices throw.
            var (settlement, rankedCount) = (reward.Settled, reward.RankedRewards);
            return new S2CLDSettle
            {
                bossKillRewards = settlement.bossKillRewards, taskRewards = settlement.taskRewards,
                legionRewards = settlement.legionRewards[rankedCount..], legionRankRewards =
                    settlement.legionRewards[..rankedCount],
                devote = settlement.devote, legionDevote = settlement.legionDevote, rank = settlement.rank,
                beginTimestamp = settlement.beginTimestamp, endTimeStamp = settlement.endTimeStamp,
            };
        });
        orders.HandleRequest<C2SLDViewOtherRole, S2CLDViewOtherRole>(ProtoIdDefine.LEGION_GVE_VIEW_OTHER_ROLE, (_, request) =>
        {
            // The lookup takes only the fleet's id, so players can view fleets that they don't
            // own, including those of NPCs.
            var fleet = war.FindFleet(request.fleetEntityId);
            return new S2CLDViewOtherRole
            {
                fleetEntityId = fleet.entityId, roleIcon = fleet.icon, roleName = fleet.roleName, roleId = fleet.roleId,
                npcDefineId = fleet.npcDefineId, ships = FleetShips.CreateShipViews(fleet), power = fleet.power, frameId =
                    fleet.frameId,
            };
        });
    }

    /// <summary>
    /// Orders that need just a fleet and its galaxy use HandleFleetOrder, which finds both and
    /// checks the owner. Dispatching and moving go through the war instead, with the player or
    /// account id passed along, because they concern a fleet slot or another galaxy.
    /// </summary>
    private static void RegisterFleetOrders(LegionMessageHandlers orders, GveWar war)
    {
        orders.HandleRequest<C2SLDDispatchFleet, S2CLDDispatchFleet>(
            ProtoIdDefine.LEGION_GVE_DISPATCH_FLEET,
            (player, request) => new S2CLDDispatchFleet { slots = war.Dispatch(player, request.fleetIndex) });
        orders.HandleFleetOrder<C2SLDLeaveFleet, S2CLDLeaveFleet>(
            ProtoIdDefine.LEGION_GVE_LEAVE_FLEET, static request => request.fleetEntityId, static (galaxy, fleet, _) =>
            {
                galaxy.Map.SendFleetHome(fleet);
                return new S2CLDLeaveFleet();
            });
        // The order can contain a second one for the inner map of the target galaxy. Without it
        // the destination is null, and only the route between galaxies is given.
        orders.HandleRequest<C2SLDBigMapMoveFleet, S2CLDBigMapMoveFleet>(
            ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, (player, request) => new S2CLDBigMapMoveFleet
            {
                task = war.SendFleetToGalaxy(
                    player.AccountId, request.fleetEntityId, request.toStellarId, request.pathList, request.continueMove,
                    request.moveFleetReq is { } innerMove ? GetDestination(innerMove) : null),
            });
        orders.HandleRequest<C2SLDMoveFleet, S2CLDMoveFleet>(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, (player, request) =>
        {
            // The discarded middle value is the task that the GvG handler returns as outerTask;
            // this reply carries only the inner one.
            var (task, _, droppedCargoIds) =
                war.MoveFleet(player.AccountId, request.fleetEntityId, request.toStellarId, GetDestination(request));
            return new S2CLDMoveFleet { fleetEntityId = request.fleetEntityId, task = task, dropResEntityIds = droppedCargoIds };
        });
        orders.HandleFleetOrder<C2SLDChallengeFortress, S2CLDChallengeFortress>(
            ProtoIdDefine.LEGION_GVE_CHALLENGE_FORTRESS, static request => request.fleetEntityId,
            static (galaxy, fleet, request) =>
            {
                // The request names no target, since a galaxy has one stronghold and
                // AttackFortress picks it. The same message ends the attack when stop is true.
                galaxy.AttackFortress(fleet, request.stop);
                return new S2CLDChallengeFortress();
            });
        orders.HandleFleetOrder<C2SLDUploadResources, S2CLDUploadResources>(
            ProtoIdDefine.LEGION_GVE_UPLOAD_RESOURCES, static request => request.fleetEntityId,
            static (galaxy, fleet, request) =>
            {
                galaxy.Map.LoadCargo(fleet, request.resEntityId);
                return new S2CLDUploadResources();
            });
        orders.HandleFleetOrder<C2SLDCancelUploadResources, S2CLDCancelUploadResources>(
            ProtoIdDefine.LEGION_GVE_CANCEL_UPLOADRESOURCES, static request => request.fleetEntityId,
            static (galaxy, fleet, request) =>
            {
                galaxy.Map.StopLoading(fleet, request.resEntityId);
                return new S2CLDCancelUploadResources();
            });
        orders.HandleFleetOrder<C2SLDSetAutoOption, S2CLDSetAutoOption>(
            ProtoIdDefine.LEGION_GVE_SET_AUTO_OPTION, static request => request.fleetEntityId,
            static (galaxy, fleet, request) =>
            {
                (fleet.Record.autoUpRes, fleet.Record.autoBack) = (request.autoUpload, request.autoBack);
                // The options are written straight into the record, which bypasses
                // OnFleetsChanged, where the galaxy is otherwise marked. Without this line the
                // galaxy wouldn't count as having unsaved changes.
                galaxy.IsChanged = true;
                return new S2CLDSetAutoOption
                {
                    fleetEntityId = fleet.Id, autoUpload = request.autoUpload, autoBack = request.autoBack,
                };
            });
    }

    /// <summary>
    /// Used both for a direct move and for the one nested in a big map order, so that place,
    /// element and pursued fleet are read alike in both.
    /// </summary>
    private static FleetDestination GetDestination(C2SLDMoveFleet order) =>
        FleetDestination.Create(order.toPos, order.eleEntityId, order.traceEntityId);
}
