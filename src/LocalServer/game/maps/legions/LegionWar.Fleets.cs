using PB;

namespace FleetClient.LocalServer;

// The players' fleets: how they come out, get from one galaxy to another, and go home.
internal abstract partial class LegionWar
{
    /// <summary>Sends one of a player's fleets out of the gate where the war has begun for it.</summary>
    public List<DungeonFleetSlot> Dispatch(Player player, int number)
    {
        server.FleetFights.Prepare();
        var fleet = PlayerFleets.Launch(player, number, DescribeSlots(player.AccountId), FleetsOf(player.AccountId));
        var galaxy = Find(Record.BornId);
        if (FindPlayer(player.AccountId) is null)
        {
            Record.Players.Add(new LegionPlayer { AccountId = player.AccountId });
        }

        fleet.stellarId = galaxy.Id;
        galaxy.Map.Tick(Now);
        galaxy.Map.Enter(fleet, galaxy.GateId);
        TellFleet(MapUpdateType.BIGMAP_ADD_FLEET, fleet);
        TellGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
        IsUrgent = true;
        return DescribeSlots(player.AccountId);
    }

    /// <summary>Any fleet that players can see.</summary>
    public DungeonFleet FindFleet(int fleetId) =>
        Galaxies.Select(galaxy => galaxy.Map.Find(fleetId)).FirstOrDefault(static fleet => fleet is not null)?.Record
        ?? throw new Refusal("目标已经消失。");

    /// <summary>A fleet and the galaxy where it is, for whoever commands it; a refusal for everybody else.</summary>
    public (LegionGalaxy Galaxy, MapFleet Fleet) Command(long accountId, int fleetId)
    {
        if (Record.Travellers.Exists(fleet => fleet.Id == fleetId))
        {
            throw new Refusal("舰队正在航行。");
        }

        var galaxy = Galaxies.FirstOrDefault(galaxy => galaxy.Map.Find(fleetId) is not null)
            ?? throw new Refusal("这不是您的舰队。");
        return (galaxy, galaxy.Map.Command(accountId, fleetId));
    }

    /// <summary>Sends a fleet to another galaxy.</summary>
    /// <param name="way">All galaxies from where it is to where it goes; an empty one leaves the choice to the server.</param>
    public BigMapMoveTask Send(LegionGalaxy galaxy, MapFleet fleet, int target, List<int> way)
    {
        way = way.Count > 0 ? way : Chart.FindWay(galaxy.Id, target, IsOpen);
        if (way.Count < 2 || way[0] != galaxy.Id || way[^1] != target || !Chart.IsWay(way, IsOpen))
        {
            throw new Refusal("没有通往那里的航线。");
        }

        var start = Second + LegionMap.JumpTime;
        var task = new BigMapMoveTask
        {
            fleetEntityId = fleet.Id, pathList = way, beginTime = Second, startTime = start, endTime = start + Chart.TimeOf(way),
        };
        galaxy.Map.BeginJourney(fleet, task);
        TellFleet(MapUpdateType.FLEET_BEGIN_JUMPING, fleet.Record);
        IsUrgent = true;
        return task;
    }

    /// <summary>A fleet has gone home with its cargo.</summary>
    public void Return(LegionGalaxy galaxy, MapFleet fleet)
    {
        FindPlayer(fleet.Record.roleId)!.Goods.AddRange(fleet.Record.resources.Select(static piece => piece.itemId));
        Forget(galaxy, fleet);
    }

    public List<DungeonFleetSlot> DescribeSlots(long accountId) => PlayerFleets.DescribeSlots(
        server.Players.Visit(accountId), LegionContent.Of.mostFleets, FleetsOf(accountId),
        number => FindPlayer(accountId)?.Fallen.ContainsKey(number) == true);

    protected LegionPlayer? FindPlayer(long accountId) => Record.Players.Find(player => player.AccountId == accountId);

    private List<MapFleet> FleetsOf(long accountId) =>
        [.. AllFleets().Where(fleet => fleet.Record.roleId == accountId)];

    private IEnumerable<MapFleet> AllFleets() => Galaxies
        .SelectMany(static galaxy => galaxy.Map.Fleets.Where(static fleet => !fleet.IsGuard)).Concat(Record.Travellers);

    /// <summary>Fleets that are ready leave their galaxy, and those that have arrived come into theirs.</summary>
    private void Travel()
    {
        foreach (var galaxy in Galaxies)
        {
            foreach (var fleet in galaxy.Map.Fleets.Where(fleet =>
                fleet.Record is { status: FleetStatus.JUMPING, bigMapMoveTask: { } task } && task.startTime <= Second).ToList())
            {
                // Those inside hear first that it has gone, as that takes it off their big map too.
                galaxy.Map.Remove(fleet, MapUpdateType.FLEET_REMOVE_ON_MOVE);
                fleet.Record.status = FleetStatus.BIG_MAP_MOVE;
                Record.Travellers.Add(fleet);
                TellFleet(MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleet.Record);
                TellGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
                IsUrgent = true;
            }
        }

        foreach (var fleet in Record.Travellers.FindAll(fleet => fleet.Record.bigMapMoveTask!.endTime <= Second))
        {
            var (record, way) = (fleet.Record, fleet.Record.bigMapMoveTask!.pathList);
            var galaxy = galaxies[way[^1]];
            Record.Travellers.Remove(fleet);
            (record.bigMapMoveTask, record.jumpBeginTime, record.stellarId) = (null, 0, galaxy.Id);
            galaxy.Map.Tick(Now);
            galaxy.Map.Enter(record, galaxy.GateId, Chart.EntranceOf(galaxy.Id, way[^2]));
            TellFleet(MapUpdateType.BIGMAP_REMOVE_MOVE_TASK, record);
            TellGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxies[way[0]], galaxy);
            IsUrgent = true;
        }
    }

    private void Repair()
    {
        foreach (var player in Record.Players)
        {
            var whole = player.Fallen.Where(fleet => fleet.Value <= Second).Select(static fleet => fleet.Key).ToList();
            whole.ForEach(number => player.Fallen.Remove(number));
            if (whole.Count > 0)
            {
                TellSlots(player.AccountId);
            }
        }
    }

    /// <summary>A fleet is no longer in the war.</summary>
    private void Forget(LegionGalaxy galaxy, MapFleet fleet)
    {
        TellFleet(MapUpdateType.BIGMAP_REMOVE_FLEET, fleet.Record);
        TellGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
        TellSlots(fleet.Record.roleId);
        IsUrgent = true;
    }

    private void TellSlots(long accountId) => server.Players.Find(accountId)?.Push(
        ProtoIdDefine.DUNGEON_UPDATE_FLEET_SLOTS, new S2CUpdateFleetSlots { slots = DescribeSlots(accountId) });
}
