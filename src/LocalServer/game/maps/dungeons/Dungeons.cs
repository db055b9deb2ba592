/*
 * Connects client messages to the runs that DungeonRuns keeps. RegisterHandlers restores saved
 * runs, then hooks up ticks, logins, map lookups and the request handlers. Most requests pass
 * through HandleRequest, which finds the player's run, brings it up to date, calls the handler and
 * saves urgent changes before the reply goes out. Orders to a fleet already on the map take one
 * more step, HandleFleetOrder, which looks the fleet up by its owner. The handlers hold little
 * logic: they translate between protocol messages and DungeonRun or its MapSimulation.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Handles client messages for dungeons: entering them, and giving orders to fleets.</summary>
internal sealed class Dungeons : IGameFeature
{
    /// <summary>First type of dungeon that belongs to a campaign. Players can start the types below it directly.</summary>
    private const int FirstCampaignType = 40;

    /// <summary>
    /// Set by RegisterHandlers, which must run before anything else here; the registered handlers
    /// read it on later calls.
    /// </summary>
    private GameServer server = null!;

    public void RegisterHandlers(GameServer server)
    {
        // Needed before the Register methods below, which use the field.
        this.server = server;
        // Comes first, so that saved runs are back in the list before ticks, logins or requests
        // look for them.
        server.Dungeons.Restore();
        server.Teams.Register(TeamType.DUNGEON, server.Dungeons);
        server.Ticked += server.Dungeons.Tick;
        server.AddLoginHandler((player, _) => SendCurrentRun(player));
        // Both kinds share one lookup, because campaign dungeons are kept in the same list of
        // runs. The run is ticked first, so the caller gets the map as of now, or null if the
        // player has no run. Urgent changes from this tick aren't saved here: their flag stays set
        // until the next tick of DungeonRuns.
        server.Maps[DoingType.DT_Dungeon] = server.Maps[DoingType.DT_Reprisal] = player =>
        {
            var run = server.Dungeons.Find(player.AccountId);
            run?.Tick(GameServer.Now);
            return run?.Map;
        };

        RegisterMapRequests();
        RegisterResultRequests();
        RegisterFleetOrders();
        RegisterCargoOrders();
    }

    /// <summary>
    /// Describes a player's fleet or a guard. Only guards have an npcDefineId, so a player's fleet
    /// gets npcEntityId 0, while a guard with entity id 12 gets 12 both there and in fleetEntityId.
    /// </summary>
    private static S2CViewOtherRole CreateRoleView(DungeonFleet fleet) => new()
    {
        roleId = fleet.roleId, roleName = fleet.roleName, roleIcon = fleet.icon, frameId = fleet.frameId,
        npcEntityId = fleet.npcDefineId == 0 ? 0 : fleet.entityId, npcDefineId = fleet.npcDefineId, power = fleet.power,
        fleetEntityId = fleet.entityId,
        ships = FleetShips.CreateShipViews(fleet),
    };

    /// <summary>Entering and leaving a dungeon, and what players see of its map.</summary>
    private void RegisterMapRequests()
    {
        // Registered directly with the server, because HandleRequest would reject players who have
        // no run, and they need the list of dungeons, too.
        server.HandleRequest<C2SGetExploreredDungeon,
            S2CGetExploreredDungeon>(ProtoIdDefine.DUNGEON_INFO, (player, _) => GetExploredDungeons(player));
        HandleRequest<C2SDungeonEnter, S2CDungeonEnter>(
            ProtoIdDefine.DUNGEON_ENTER, static (run, player, _) => run.OpenMap(player));
        // Also registered directly: leaving succeeds even if the run is already gone, for example
        // because it has been paid and deleted.
        server.HandleRequest<C2SJumpOut, S2CJumpOut>(ProtoIdDefine.DUNGEON_JUMP_OUT, (player, _) =>
        {
            server.Dungeons.Find(player.AccountId)?.CloseMap(player);
            return new S2CJumpOut();
        });
        HandleRequest<C2SGetResourcesList, S2CGetResourcesList>(
            ProtoIdDefine.DUNGEON_GET_RESOURCESLIST, static (run, player, request) =>
            {
                // This request also serves as the sign that the client has built its map, so the
                // viewer is told before the resources are returned. An unknown element yields an
                // empty list, not an error.
                run.OnMapBuilt(player);
                return new S2CGetResourcesList
                {
                    eleEntityId = request.eleEntityId,
                    resourceList = run.Map.FindElement(request.eleEntityId)?.resources ?? [],
                };
            });
        HandleRequest<C2SViewOtherRole, S2CViewOtherRole>(
            ProtoIdDefine.DUNGEON_VIEW_OTHER_ROLE, static (run, _, request) =>
                CreateRoleView(run.Map.Find(request.fleetEntityId)?.Record
                ?? throw new RequestRejectedException("目标已经消失。")));
    }

    /// <summary>Results of a run, and their payment.</summary>
    private void RegisterResultRequests()
    {
        HandleRequest<C2SGetFinalResources, S2CGetFinalResources>(
            ProtoIdDefine.DUNGEON_GET_FINAL_RESOURCES, static (run, player, _) => new S2CGetFinalResources
            {
                awards = run.GetTeamGoods(player.AccountId), dungeonCoin = run.Find(player.AccountId)!.Value.Player.Coins,
            });
        // Only shows the result and pays nothing, so it can be repeated until DUNGEON_SETTLE marks
        // the player as paid. After that, the lookup no longer returns this run.
        HandleRequest<C2SCheckSettle, S2CCheckSettle>(ProtoIdDefine.DUNGEON_CHECK_SETTLE, static (run, player, _) =>
        {
            var endMessage = run.CreateEndMessage(run.Find(player.AccountId)!.Value.Player);
            return new S2CCheckSettle
            {
                awards = endMessage.awards, dungeonCoin = endMessage.dungeonCoin, teamType = endMessage.teamType,
                reprisalGalaxyId = endMessage.reprisalGalaxyId,
            };
        });
        // PayRewards saves the player first and then requests an urgent save of the run, which
        // HandleRequest performs before replying. If everybody is paid and concluded by then, that
        // save also removes the run.
        HandleRequest<C2SSettle, S2CSettle>(ProtoIdDefine.DUNGEON_SETTLE, static (run, player, _) => run.PayRewards(player));
    }

    private void RegisterFleetOrders()
    {
        // Takes the player and a fleet index instead of the id of a fleet on the map, hence
        // HandleRequest and not HandleFleetOrder.
        HandleRequest<C2SDispatchFleet, S2CDispatchFleet>(ProtoIdDefine.DUNGEON_DISPATCH_FLEET, static (run, player, request) =>
            new S2CDispatchFleet { slots = run.Dispatch(player, request.fleetIndex) });
        HandleFleetOrder<C2SLeaveFleet, S2CLeaveFleet>(
            ProtoIdDefine.DUNGEON_LEAVE_FLEET, static request => request.fleetEntityId, static (run, fleet, _) =>
            {
                run.Map.SendFleetHome(fleet);
                return new S2CLeaveFleet();
            });
        HandleFleetOrder<C2SMoveFleet, S2CMoveFleet>(
            ProtoIdDefine.DUNGEON_MOVE_FLEET, static request => request.fleetEntityId, static (run, fleet, request) =>
            {
                var unfinishedCargo = MapSimulation.FindUnfinishedCargo(fleet); // don't cancel loading here: Move may refuse
                return new S2CMoveFleet
                {
                    fleetEntityId = fleet.Id, dropResEntityIds = unfinishedCargo,
                    task = run.Map.MoveFleet(fleet, request.toPos, request.eleEntityId, request.traceEntityId),
                };
            });
        HandleFleetOrder<C2SChallengeFleet, S2CChallengeFleet>(
            ProtoIdDefine.DUNGEON_CHALLENGE_FLEET, static request => request.fleetEntityId, static (run, fleet, request) =>
            {
                // An attack is a move without a target position, aimed at an enemy's id.
                run.Map.MoveFleet(fleet, null, enemyId: request.enemyEntityId);
                return new S2CChallengeFleet();
            });
        HandleFleetOrder<C2SSetAutoOption, S2CSetAutoOption>(
            ProtoIdDefine.DUNGEON_SET_AUTO_OPTION, static request => request.fleetEntityId, static (run, fleet, request) =>
            {
                (fleet.Record.autoUpRes, fleet.Record.autoBack) = (request.autoUpload, request.autoBack);
                // The options are written straight to the record, so the run must be marked by
                // hand; otherwise the periodic save would skip it until something else changes.
                // The change isn't urgent and can wait for that save.
                run.IsChanged = true;
                return new S2CSetAutoOption
                {
                    fleetEntityId = fleet.Id, autoUpload = request.autoUpload, autoBack = request.autoBack,
                };
            });
    }

    private void RegisterCargoOrders()
    {
        HandleFleetOrder<C2SUploadResources, S2CUploadResources>(
            ProtoIdDefine.DUNGEON_UPLOAD_RESOURCES, static request => request.fleetEntityId, static (run, fleet, request) =>
            {
                run.Map.LoadCargo(fleet, request.resEntityId);
                return new S2CUploadResources();
            });
        HandleFleetOrder<C2SAutoLoadRes, S2CAutoLoadRes>(
            ProtoIdDefine.DUNGEON_AUTO_LOADRES, static request => request.fleetEntityId, static (run, fleet, _) =>
            {
                // Unlike DUNGEON_UPLOAD_RESOURCES, this names no piece of cargo.
                run.Map.LoadCargo(fleet);
                return new S2CAutoLoadRes { fleetEntityId = fleet.Id };
            });
        HandleFleetOrder<C2SCancelUploadResources, S2CCancelUploadResources>(
            ProtoIdDefine.DUNGEON_CANCEL_UPLOADRESOURCES, static request => request.fleetEntityId,
            static (run, fleet, request) =>
            {
                run.Map.StopLoading(fleet, request.resEntityId);
                return new S2CCancelUploadResources();
            });
        HandleFleetOrder<C2SBlackMarketBuy, S2CBlackMarketBuy>(
            ProtoIdDefine.DUNGEON_BLACK_MARKET_BUY, static request => request.fleetEntityId,
            static (run, fleet, request) => new S2CBlackMarketBuy
            {
                elementId = request.elementId, market = run.Buy(fleet, request.elementId, request.uniqueId),
            });
    }

    /// <summary>Registers a request handler that gets the player's run, updated to the current time.</summary>
    private void HandleRequest<TRequest, TReply>(int protoId, Func<DungeonRun, Player, TRequest, TReply> handler)
        where TReply : class => server.HandleRequest<TRequest, TReply>(protoId, (player, request) =>
        {
            // This can also be a finished run that the player hasn't been paid for, which the
            // result requests rely on.
            var run = server.Dungeons.Find(player.AccountId) ?? throw new RequestRejectedException("您不在远征途中。");
            // Orders must meet the current state: if time has run out, this tick can end the run
            // and remove the player's fleets before the handler sees them.
            run.Tick(GameServer.Now);
            var reply = handler(run, player, request);
            // The tick may have set this as well as the handler. If the handler throws, or the
            // save fails, the flag stays set and the next tick of DungeonRuns tries again.
            if (run.MustSaveImmediately)
            {
                server.Dungeons.Save(run);
            }

            return reply;
        });

    /// <summary>Registers a handler for an order to a fleet. Only the fleet's owner can give it.</summary>
    private void HandleFleetOrder<TRequest, TReply>(
        int protoId, Func<TRequest, int> getFleetId, Func<DungeonRun, MapFleet, TRequest, TReply> handler)
        where TReply : class => HandleRequest<TRequest, TReply>(protoId, (run, player, request) =>
            handler(run, run.Map.GetOwnFleet(player.AccountId, getFleetId(request)), request));

    /// <summary>At login, returns the player to the current run, or shows the result of a finished one.</summary>
    private void SendCurrentRun(Player player)
    {
        // Runs still in progress are found before finished ones. A finished run is found again at
        // each login until the player is paid.
        if (server.Dungeons.Find(player.AccountId) is not { } run)
        {
            return;
        }

        var member = run.Find(player.AccountId)!.Value.Player;
        if (member.Over == 0)
        {
            player.Push(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER, run.CreateBeginMessage());
        }
        else
        {
            player.Push(ProtoIdDefine.DUNGEON_OVER, run.CreateEndMessage(member));
        }
    }

    private S2CGetExploreredDungeon GetExploredDungeons(Player player)
    {
        // Null without a run; the reply then has no dungeon, and 0 as its id and end time.
        var runMessage = server.Dungeons.Find(player.AccountId)?.CreateBeginMessage();
        return new S2CGetExploreredDungeon
        {
            dungeon = runMessage?.dungeon, dungeonDefineId = runMessage?.dungeonDefineId ?? 0, endSeconds =
                runMessage?.endSeconds ?? 0,
            types =
            [
                .. MapTables.Dungeons.Where(static row => row.dungeonSubType < FirstCampaignType)
                    .GroupBy(static row => row.dungeonSubType, static row => row.dungeonId)
                    .Select(static typeGroup => new DungeonUnLockType { type = typeGroup.Key, dungeonIds = [.. typeGroup] }),
            ],
        };
    }
}
