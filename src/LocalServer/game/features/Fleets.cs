using PB;

namespace FleetClient.LocalServer;

/// <summary>The ships of each fleet, and which fleet is in use.</summary>
internal sealed class Fleets : IGameFeature
{
    private const int MaxShips = 6;

    /// <summary>Maximum sum of the ships' sizes, so that large ships don't replace all others.</summary>
    private const int MaxFleetSize = 12;
    private const int MaxNameLength = 12;

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler(static (player, login) => login.fleet = player.GetData<S2CUpdateFleets>().fleet);
        server.HandleRequest<C2SSaveFleets, S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, SaveFleets);
        server.HandleRequest<C2SRenameFleet, S2CRenameFleet>(ProtoIdDefine.FLEET_RENAME_FLEET, (player, request) =>
        {
            if (string.IsNullOrWhiteSpace(request.name) || request.name.Length > MaxNameLength)
            {
                throw new RequestRejectedException("名字不合适。");
            }

            return new S2CRenameFleet { id = request.id, name = Find(player, request.id).name = request.name };
        });
        server.HandleRequest<C2SFleetSetUsing, S2CFleetSetUsing>(ProtoIdDefine.FLEET_SET_USING, (player, request) =>
        {
            var id = Find(player, request.id).id;
            player.GetData<S2CUpdateFleets>().usedFleetId = player.GetData<RoleInfo>().usedFleet = id;
            return new S2CFleetSetUsing { id = id };
        });
    }

    /// <summary>
    /// The player's fleet with this id, or the fleet in use for 0. Throws a <see cref="RequestRejectedException"/> if it doesn't
    /// exist.
    /// </summary>
    public static FleetInfo Find(Player player, int id)
    {
        var fleets = player.GetData<S2CUpdateFleets>();
        id = id == 0 ? fleets.usedFleetId : id;
        return fleets.fleet.Find(fleet => fleet.id == id) ?? throw new RequestRejectedException("没有这支舰队。");
    }

    private static int GetSize(Player player, List<FleetPos> ships) =>
        ships.Sum(slot => FightTables.FindShip(Ships.Find(player, slot.spaceshipId).defineId)?.fleetCost ?? 0);

    private static S2CSaveFleets SaveFleets(Player player, C2SSaveFleets request)
    {
        foreach (var fleet in request.fleet)
        {
            var ships = fleet.pos.FindAll(static slot => slot.spaceshipId != 0);
            if (ships.Count > MaxShips || GetSize(player, ships) > MaxFleetSize
                || ships.DistinctBy(static slot => slot.spaceshipId).Count() != ships.Count)
            {
                throw new RequestRejectedException("舰队编成不正确。");
            }

            Find(player, fleet.id);
        }

        // Change fleets only after all checks, so that a refusal changes nothing.
        request.fleet.ForEach(fleet => Find(player, fleet.id).pos = fleet.pos);
        player.PushAfterSave(ProtoIdDefine.FLEET_UPDATE_FLEETS, player.GetData<S2CUpdateFleets>());
        return new S2CSaveFleets();
    }
}
