using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// What happens on an inner map, be it a dungeon or a galaxy: fleets fly, load, fight and go home, and guards keep watch.
/// Time is handed in. It knows neither messages nor players: <see cref="IMapNews"/> hears what has changed, and whoever
/// gives an order names the role that gives it, so that nobody moves another's fleet.
/// </summary>
public sealed partial class MapRun(MapState state, IMapNews news)
{
    public const int Keybearer = 1;
    public const int Boss = 2;

    public MapState State => state;

    /// <summary>The map's clock in milliseconds. It never goes back.</summary>
    public long Now { get; private set; }

    /// <summary>The same in the whole seconds of messages.</summary>
    public int Second => (int)(Now / 1000);

    /// <summary>All fleets that players see.</summary>
    public IEnumerable<MapFleet> Fleets => state.Fleets.Where(static fleet => fleet.IsThere);

    /// <summary>Lets everything happen that is due. To be called once a second, and before an order.</summary>
    public void Tick(long now)
    {
        if (now <= Now)
        {
            return;
        }

        Now = now;
        EndShows();
        Land();
        EndBuffs();
        LoadOn();
        WatchOut();
        StormOn();
        Mend();
        Chase();
    }

    public MapFleet? Find(int id) => state.Fleets.Find(fleet => fleet.Id == id && fleet.IsThere);

    public DungeonMapElement? FindElement(int id) => state.Map.elements.Find(element => element.entityId == id);

    /// <summary>A fleet for whoever commands it; a refusal for everybody else.</summary>
    public MapFleet Command(long roleId, int id) =>
        Find(id) is { IsGuard: false } fleet && fleet.Record.roleId == roleId ? fleet
            : throw new Refusal("这不是您的舰队。");

    /// <summary>Brings a fleet onto the map. A new one and its ships get their numbers.</summary>
    /// <param name="gateId">The way home.</param>
    /// <param name="place">Where it comes from another map; without one it comes out of the gate.</param>
    public MapFleet Enter(DungeonFleet record, int gateId, Vector2? place = null)
    {
        var gate = FindElement(gateId) ?? throw new Refusal("没有这座星门。");
        if (record.entityId == 0)
        {
            record.entityId = ++state.LastId;
            record.ships.ForEach(ship => ship.entityId = ++state.LastId);
        }

        (record.status, record.anchorEleEntityId) = place is null ? (FleetStatus.ANCHOR, gateId) : (FleetStatus.IDLE, 0);
        record.moveSpeed = MapRules.Speed;
        (record.maxVolume, record.flagSkillAvailableNum) = (record.ships.Count * MapRules.PiecesOfAShip, 1);
        var fleet = new MapFleet { Record = record, GateId = gateId };
        record.pos = FindBerth(place ?? gate.pos.ToPlace(), fleet).ToPos();
        state.Fleets.Add(fleet);
        Tell(MapUpdateType.FLEET_ADD, fleet);
        return fleet;
    }

    /// <summary>Takes a fleet home with its cargo. It has to be at the gate that it came from.</summary>
    public void Leave(MapFleet fleet)
    {
        CheckFree(fleet);
        if (FindElement(fleet.GateId) is not { } gate
            || Vector2.Distance(fleet.PlaceAt(Now), gate.pos.ToPlace()) > MapRules.BerthRadius)
        {
            throw new Refusal("舰队必须先返回星门。");
        }

        Remove(fleet, MapUpdateType.FLEET_REMOVE_ON_LEAVE);
        news.Return(fleet);
    }

    /// <summary>Takes a fleet off the map, whatever it does.</summary>
    public void Remove(MapFleet fleet, MapUpdateType why)
    {
        StopLoading(fleet);
        state.Fleets.Remove(fleet);
        Tell(why, fleet);
        if (fleet.IsFighting && Find(fleet.Record.enemyEntityId) is { } enemy)
        {
            (enemy.Record.status, enemy.Record.enemyEntityId, enemy.Record.showInfo) = (FleetStatus.IDLE, 0, null);
            Tell(MapUpdateType.FIGHT_SHOW_END, enemy);
            TakeUp(enemy);
        }
    }

    private void Tell(MapUpdateType type, params ReadOnlySpan<MapFleet> fleets)
    {
        var change = new UpdateFleets { type = type };
        foreach (var fleet in fleets)
        {
            change.fleets.Add(fleet.Record);
        }

        news.Tell(change);
    }

    private static void CheckFree(MapFleet fleet)
    {
        if (fleet.IsFighting)
        {
            throw new Refusal("舰队正在交战。");
        }

        if (fleet.Record.status == FleetStatus.JUMPING)
        {
            throw new Refusal("舰队正在准备跃迁。");
        }
    }

    private bool AreEnemies(MapFleet one, MapFleet other) =>
        one.IsGuard != other.IsGuard
        || (!one.IsGuard && state.AreTeamsEnemies && one.Record.teamId != other.Record.teamId);

    /// <summary>Whether a fleet can be seen and may be fought.</summary>
    private bool IsTarget(MapFleet fleet) => IsInSight(fleet)
        && Now >= (fleet.Record.fightEndTime + (long)MapRules.PeaceTime) * 1000;

    /// <summary>Whether a fleet can be followed, though it may still have its peace after a fight.</summary>
    private bool IsInSight(MapFleet fleet) =>
        fleet is { IsThere: true, IsFighting: false, Record.status: not FleetStatus.JUMPING }
        && !fleet.HasBuff(FunctionBuffId.FLEET_INVISIBLE, Now);
}
