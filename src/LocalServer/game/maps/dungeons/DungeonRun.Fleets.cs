using PB;

namespace FleetClient.LocalServer;

// Players' fleets: which ones can be sent out, and how they return.
internal sealed partial class DungeonRun
{
    /// <summary>Sends one of the player's fleets through the gate onto the map.</summary>
    public List<DungeonFleetSlot> Dispatch(Player player, int fleetIndex)
    {
        var (team, member) = Find(player.AccountId)!.Value;
        if (member.Over != 0)
        {
            throw new RequestRejectedException("这支舰队无法出击。");
        }

        var fleet = PlayerFleets.CreateFleet(player, fleetIndex, GetFleetSlots(member), GetFleets(member));
        fleet.teamId = team.Info.teamId;
        member.Fleets.RemoveAll(fleet => fleet.fleetIndex == fleetIndex);
        Map.AddFleet(fleet, team.GateId);
        return GetFleetSlots(member);
    }

    public void OnFleetReturned(MapFleet fleet)
    {
        var (team, owner) = Find(fleet.Record.roleId)!.Value;
        MustSaveImmediately = true;
        owner.Goods.AddRange(fleet.Record.resources.Select(static resource => resource.itemId));
        RecordFleetResult(owner, fleet);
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
        var member = Find(fleet.Record.roleId)!.Value.Player;
        var market = fleet.Record.anchorEleEntityId == elementId ? Map.FindElement(elementId)?.market : null;
        if (market?.goods.Find(goods => goods.goodsId == goodsId) is not { } goods
            || MapTables.MarketItems.Find(item => item.goodsId == goodsId) is not { } item || goods.buyTimes >= item.most)
        {
            throw new RequestRejectedException("这件商品已经售罄。");
        }

        if (member.Coins < item.price)
        {
            throw new RequestRejectedException("战利币不足。");
        }

        member.Coins -= item.price;
        goods.buyTimes++;
        SendCoins(member, fleet, -item.price);
        Map.AddBuff(fleet, (FunctionBuffId)item.buff, item.value, item.seconds);
        return market;
    }

    private IEnumerable<MapFleet> GetFleets(DungeonPlayer player) =>
        Map.Fleets.Where(fleet => !fleet.IsGuard && fleet.Record.roleId == player.AccountId);

    /// <summary>
    /// The player's fleets that are out, and those that could be sent. Destroyed fleets can't be sent again in this run.
    /// </summary>
    private List<DungeonFleetSlot> GetFleetSlots(DungeonPlayer member) => PlayerFleets.GetFleetSlots(
        server.Players.GetOrLoad(member.AccountId), MapTables.Dungeon(record.DungeonId)?.maxFleetNum ?? 0, [.. GetFleets(member)],
        fleetIndex => member.Fleets.Exists(fleet => fleet.fleetIndex == fleetIndex && fleet.isDestroy));

    private void RecordFleetResult(DungeonPlayer member, MapFleet fleet)
    {
        member.Fleets.Add(new FleetSettleStatus
        {
            fleetIndex = fleet.Record.fleetIndex, isDestroy = fleet.Points == 0, hp = fleet.Points,
            maxHp = fleet.Record.ships.Sum(static ship => ship.maxHp), level = fleet.Record.level,
        });

        // The message doesn't name the map, so players who view another map must not get it.
        viewers.Find(viewer => viewer.AccountId == member.AccountId)!.Send(
            ProtoIdDefine.DUNGEON_UPDATE_FLEET_SLOTS,
            ProtobufNetUtil.Serialize(new S2CUpdateFleetSlots { slots = GetFleetSlots(member) }));
    }

    /// <summary>Sends a message that concerns only this player, no matter which map is open.</summary>
    private void Push<T>(DungeonPlayer player, int protoId, T message) =>
        server.Players.Find(player.AccountId)?.Push(protoId, message);
}
