using PB;

namespace FleetClient.LocalServer;

// Players' fleets: how they are sent out, who commands them, and how they return.
internal abstract partial class LegionWar
{
    /// <summary>Sends one of the player's fleets through the gate of the galaxy where fleets start.</summary>
    public List<DungeonFleetSlot> Dispatch(Player player, int fleetIndex)
    {
        if (IsBeforeStart)
        {
            throw new RequestRejectedException("新的战争尚未开始。");
        }

        server.FleetFights.Prepare();
        var fleet = PlayerFleets.CreateFleet(player, fleetIndex, GetFleetSlots(player.AccountId), GetFleets(player.AccountId));
        var galaxy = GetOpenGalaxy(State.BornId);
        if (FindPlayer(player.AccountId) is null)
        {
            State.Players.Add(new LegionPlayer { AccountId = player.AccountId });
        }

        fleet.stellarId = galaxy.Id;
        if (!galaxy.IsBusy)
        {
            galaxy.Map.Tick(Now); // busy galaxies are up to date, or still catch up
        }

        galaxy.Map.AddFleet(fleet, galaxy.GateId);
        SendFleet(MapUpdateType.BIGMAP_ADD_FLEET, fleet);
        SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
        MustSaveImmediately = true;
        return GetFleetSlots(player.AccountId);
    }

    /// <summary>Finds any visible fleet in any galaxy. Throws a <see cref="RequestRejectedException"/> if it is gone.</summary>
    public DungeonFleet FindFleet(int fleetId) =>
        Galaxies.Select(galaxy => galaxy.Map.Find(fleetId)).FirstOrDefault(static fleet => fleet is not null)?.Record
        ?? throw new RequestRejectedException("目标已经消失。");

    /// <summary>
    /// A fleet and its galaxy, if the fleet belongs to the account. Otherwise throws a <see cref="RequestRejectedException"/>.
    /// </summary>
    public (LegionGalaxy Galaxy, MapFleet Fleet) GetOwnFleet(long accountId, int fleetId)
    {
        if (State.Travellers.Exists(fleet => fleet.Id == fleetId))
        {
            throw new RequestRejectedException("舰队正在航行。");
        }

        var galaxy = Galaxies.FirstOrDefault(galaxy => galaxy.Map.Find(fleetId) is not null)
            ?? throw new RequestRejectedException("这不是您的舰队。");
        return (galaxy, galaxy.Map.GetOwnFleet(accountId, fleetId));
    }

    /// <summary>Call when a fleet has gone home with its cargo.</summary>
    public void OnFleetReturned(LegionGalaxy galaxy, MapFleet fleet)
    {
        if (IsOver)
        {
            return; // a victory in the same tick has ended the war and unloaded all fleets
        }

        UnloadCargo(fleet);
        RemoveOrders(galaxy, fleet);
    }

    public List<DungeonFleetSlot> GetFleetSlots(long accountId) => PlayerFleets.GetFleetSlots(
        server.Players.GetOrLoad(accountId), LegionContent.Instance.mostFleets, GetFleets(accountId),
        fleetIndex => FindPlayer(accountId)?.Fallen.ContainsKey(fleetIndex) == true);

    protected LegionPlayer? FindPlayer(long accountId) => State.Players.Find(player => player.AccountId == accountId);

    private List<MapFleet> GetFleets(long accountId) =>
        [.. GetAllFleets().Where(fleet => fleet.Record.roleId == accountId)];

    private IEnumerable<MapFleet> GetAllFleets() => Galaxies
        .SelectMany(static galaxy => galaxy.Map.Fleets.Where(static fleet => !fleet.IsGuard)).Concat(State.Travellers);

    /// <summary>Gives the fleet's cargo to its owner. Pieces that are still being loaded stay on the planet.</summary>
    private void UnloadCargo(MapFleet fleet) => FindPlayer(fleet.Record.roleId)!.Goods.AddRange(fleet.Record.resources
        .Where(static resource => resource.status == ResourceStatus.UPLOADED).Select(static resource => resource.itemId));

    private void RepairFleets()
    {
        foreach (var player in State.Players)
        {
            var repairedFleets = player.Fallen.Where(fleet => fleet.Value <= Second).Select(static fleet => fleet.Key).ToList();
            repairedFleets.ForEach(fleetIndex => player.Fallen.Remove(fleetIndex));
            if (repairedFleets.Count > 0)
            {
                SendSlots(player.AccountId);
            }
        }
    }

    /// <summary>Call when a fleet has left the war. Notifies the players and deletes the fleet's orders.</summary>
    private void RemoveOrders(LegionGalaxy galaxy, MapFleet fleet)
    {
        SendFleet(MapUpdateType.BIGMAP_REMOVE_FLEET, fleet.Record);
        SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
        SendSlots(fleet.Record.roleId);
        State.Plans.Remove(fleet.Id);
        MustSaveImmediately = true;
    }

    /// <summary>
    /// Sends a player's fleet slots. The message doesn't name the war, so only players who have this war open get it. Others
    /// request the slots when they open it.
    /// </summary>
    private void SendSlots(long accountId)
    {
        if (watchers.GetValueOrDefault(accountId)?.Viewer.Session is { } player)
        {
            player.Push(
                ProtoIdDefine.DUNGEON_UPDATE_FLEET_SLOTS, new S2CUpdateFleetSlots { slots = GetFleetSlots(accountId) });
        }
    }
}
