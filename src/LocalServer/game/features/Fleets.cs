using PB;

namespace FleetClient.LocalServer;

/// <summary>The ships of each fleet, and which fleet is in use.</summary>
internal sealed class Fleets : IGameFeature
{
    private const int MostShips = 6;

    /// <summary>Maximum sum of the ships' sizes, so that large ships don't replace all others.</summary>
    private const int MaxSize = 12;
    private const int LongestName = 12;

    public void Join(GameServer server)
    {
        server.AtLogin(static (player, login) => login.fleet = player.Own<S2CUpdateFleets>().fleet);
        server.Answer<C2SSaveFleets, S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, Save);
        server.Answer<C2SRenameFleet, S2CRenameFleet>(ProtoIdDefine.FLEET_RENAME_FLEET, (player, request) =>
        {
            if (string.IsNullOrWhiteSpace(request.name) || request.name.Length > LongestName)
            {
                throw new RequestRejectedException("名字不合适。");
            }

            return new S2CRenameFleet { id = request.id, name = Find(player, request.id).name = request.name };
        });
        server.Answer<C2SFleetSetUsing, S2CFleetSetUsing>(ProtoIdDefine.FLEET_SET_USING, (player, request) =>
        {
            var id = Find(player, request.id).id;
            player.Own<S2CUpdateFleets>().usedFleetId = player.Own<RoleInfo>().usedFleet = id;
            return new S2CFleetSetUsing { id = id };
        });
    }

    /// <summary>
    /// The player's fleet with this id, or the fleet in use for 0. Throws a <see cref="RequestRejectedException"/> if it doesn't
    /// exist.
    /// </summary>
    public static FleetInfo Find(Player player, int id)
    {
        var fleets = player.Own<S2CUpdateFleets>();
        id = id == 0 ? fleets.usedFleetId : id;
        return fleets.fleet.Find(fleet => fleet.id == id) ?? throw new RequestRejectedException("没有这支舰队。");
    }

    private static int SizeOf(Player player, List<FleetPos> ships) =>
        ships.Sum(place => FightTables.Ship(Ships.Find(player, place.spaceshipId).defineId)?.fleetCost ?? 0);

    private static S2CSaveFleets Save(Player player, C2SSaveFleets request)
    {
        foreach (var wanted in request.fleet)
        {
            var ships = wanted.pos.FindAll(static place => place.spaceshipId != 0);
            if (ships.Count > MostShips || SizeOf(player, ships) > MaxSize
                || ships.DistinctBy(static place => place.spaceshipId).Count() != ships.Count)
            {
                throw new RequestRejectedException("舰队编成不正确。");
            }

            Find(player, wanted.id);
        }

        // Change fleets only after all checks, so that a refusal changes nothing.
        request.fleet.ForEach(wanted => Find(player, wanted.id).pos = wanted.pos);
        player.PushOwn(ProtoIdDefine.FLEET_UPDATE_FLEETS, player.Own<S2CUpdateFleets>());
        return new S2CSaveFleets();
    }
}
