using PB;

namespace FleetClient.LocalServer;

// The players' fleets: which of them may go out, and how they come home.
internal sealed partial class DungeonRun
{
    /// <summary>Sends one of a player's fleets out of the gate.</summary>
    public List<DungeonFleetSlot> Dispatch(Player player, int number)
    {
        var (team, own) = Find(player.AccountId)!.Value;
        if (own.Over != 0)
        {
            throw new Refusal("这支舰队无法出击。");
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

    /// <summary>Buys something for a fleet that is at a market.</summary>
    public DungeonBlackMarket Buy(MapFleet fleet, int elementId, int goodsId)
    {
        var own = Find(fleet.Record.roleId)!.Value.Player;
        var market = fleet.Record.anchorEleEntityId == elementId ? Map.FindElement(elementId)?.market : null;
        if (market?.goods.Find(goods => goods.goodsId == goodsId) is not { } goods
            || MapTables.Wares.Find(ware => ware.goodsId == goodsId) is not { } ware || goods.buyTimes >= ware.most)
        {
            throw new Refusal("这件商品已经售罄。");
        }

        if (own.Coins < ware.price)
        {
            throw new Refusal("战利币不足。");
        }

        own.Coins -= ware.price;
        goods.buyTimes++;
        TellCoins(own, fleet, -ware.price);
        Map.Strengthen(fleet, (FunctionBuffId)ware.buff, ware.value, ware.seconds);
        return market;
    }

    private IEnumerable<MapFleet> FleetsOf(DungeonPlayer player) =>
        Map.Fleets.Where(fleet => !fleet.IsGuard && fleet.Record.roleId == player.AccountId);

    /// <summary>Those that are out, and those that could be. What has fallen stays at home until the run is over.</summary>
    private List<DungeonFleetSlot> DescribeSlots(DungeonPlayer own) => PlayerFleets.DescribeSlots(
        server.Players.Visit(own.AccountId), Row.maxFleetNum, [.. FleetsOf(own)],
        number => own.Fleets.Exists(fleet => fleet.fleetIndex == number && fleet.isDestroy));

    private void Remember(DungeonPlayer own, MapFleet fleet)
    {
        own.Fleets.Add(new FleetSettleStatus
        {
            fleetIndex = fleet.Record.fleetIndex, isDestroy = fleet.Points == 0, hp = fleet.Points,
            maxHp = fleet.Record.ships.Sum(static ship => ship.maxHp), level = fleet.Record.level,
        });

        // The message doesn't name the map, so who looks at another one must not get it.
        viewers.Find(viewer => viewer.AccountId == own.AccountId)!.Tell(
            ProtoIdDefine.DUNGEON_UPDATE_FLEET_SLOTS,
            ProtobufNetUtil.Serialize(new S2CUpdateFleetSlots { slots = DescribeSlots(own) }));
    }

    /// <summary>Tells a player something that is his own affair, wherever he looks.</summary>
    private void Push<T>(DungeonPlayer player, int protoId, T message) =>
        server.Players.Find(player.AccountId)?.Push(protoId, message);
}
