using PB;

namespace FleetClient.LocalServer;

// Players' fleets: which ones can be sent out, and how they return.
internal sealed partial class DungeonRun
{
    /// <summary>Sends one of the player's fleets through the gate onto the map.</summary>
    public List<DungeonFleetSlot> Dispatch(Player player, int number)
    {
        var (team, own) = Find(player.AccountId)!.Value;
        if (own.Over != 0)
        {
            throw new RequestRejectedException("这支舰队无法出击。");
        }

        var fleet = PlayerFleets.Launch(player, number, DescribeSlots(own), FleetsOf(own));
        fleet.teamId = team.Info.teamId;
        own.Fleets.RemoveAll(one => one.fleetIndex == number);
        Map.Enter(fleet, team.GateId);
        return DescribeSlots(own);
    }

    public void Return(MapFleet fleet)
    {
        var (team, own) = Find(fleet.Record.roleId)!.Value;
        IsUrgent = true;
        own.Goods.AddRange(fleet.Record.resources.Select(static piece => piece.itemId));
        Remember(own, fleet);
        foreach (var member in team.Players)
        {
            Push(member, ProtoIdDefine.DUNGEON_PUSH_TEAM_AWARDS_COUNT, new S2CUpdateTeamAwardsCount
            {
                fleetEntityId = fleet.Id, count = fleet.Record.resources.Count, totalCount = team.Goods,
            });
        }
    }

    /// <summary>Buys an item for a fleet that is at a market.</summary>
    public DungeonBlackMarket Buy(MapFleet fleet, int elementId, int goodsId)
    {
        var own = Find(fleet.Record.roleId)!.Value.Player;
        var market = fleet.Record.anchorEleEntityId == elementId ? Map.FindElement(elementId)?.market : null;
        if (market?.goods.Find(goods => goods.goodsId == goodsId) is not { } goods
            || MapTables.Wares.Find(ware => ware.goodsId == goodsId) is not { } ware || goods.buyTimes >= ware.most)
        {
            throw new RequestRejectedException("这件商品已经售罄。");
        }

        if (own.Coins < ware.price)
        {
            throw new RequestRejectedException("战利币不足。");
        }

        own.Coins -= ware.price;
        goods.buyTimes++;
        TellCoins(own, fleet, -ware.price);
        Map.Strengthen(fleet, (FunctionBuffId)ware.buff, ware.value, ware.seconds);
        return market;
    }

    private IEnumerable<MapFleet> FleetsOf(DungeonPlayer player) =>
        Map.Fleets.Where(fleet => !fleet.IsGuard && fleet.Record.roleId == player.AccountId);

    /// <summary>
    /// The player's fleets that are out, and those that could be sent. Destroyed fleets can't be sent again in this run.
    /// </summary>
    private List<DungeonFleetSlot> DescribeSlots(DungeonPlayer own) => PlayerFleets.DescribeSlots(
        server.Players.Visit(own.AccountId), MapTables.Dungeon(record.DungeonId)?.maxFleetNum ?? 0, [.. FleetsOf(own)],
        number => own.Fleets.Exists(fleet => fleet.fleetIndex == number && fleet.isDestroy));

    private void Remember(DungeonPlayer own, MapFleet fleet)
    {
        own.Fleets.Add(new FleetSettleStatus
        {
            fleetIndex = fleet.Record.fleetIndex, isDestroy = fleet.Points == 0, hp = fleet.Points,
            maxHp = fleet.Record.ships.Sum(static ship => ship.maxHp), level = fleet.Record.level,
        });

        // The message doesn't name the map, so players who view another map must not get it.
        viewers.Find(viewer => viewer.AccountId == own.AccountId)!.Tell(
            ProtoIdDefine.DUNGEON_UPDATE_FLEET_SLOTS,
            ProtobufNetUtil.Serialize(new S2CUpdateFleetSlots { slots = DescribeSlots(own) }));
    }

    /// <summary>Sends a message that concerns only this player, no matter which map is open.</summary>
    private void Push<T>(DungeonPlayer player, int protoId, T message) =>
        server.Players.Find(player.AccountId)?.Push(protoId, message);
}
