using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Simulates an inner map, which is a dungeon or a galaxy: fleets fly, load cargo, fight and go home, and guards attack
/// them. The caller provides the time. This class knows neither messages nor sessions: it reports changes to
/// <see cref="IMapEventHandler"/>, and checks by role id that players only command their own fleets.
/// </summary>
public sealed partial class MapSimulation(MapState state, IMapEventHandler events)
{
    public const int Keybearer = 1;
    public const int Boss = 2;

    /// <summary>Milliseconds without an update after which <see cref="CatchUp"/> simulates second by second.</summary>
    private const int MaxPause = 5_000;

    /// <summary>Milliseconds without an update for which idle fleets wait: the player may only have restarted the game.</summary>
    private const int IdleFleetTimeout = 60_000;

    private long serverTime;

    public MapState State => state;

    /// <summary>Server time of the last <see cref="Tick"/>, in milliseconds. Never goes back.</summary>
    public long Now => state.Time;

    /// <summary><see cref="Now"/> in whole seconds, as in messages.</summary>
    public int Second => (int)(Now / 1000);

    /// <summary>
    /// Current server time in milliseconds, which is later than <see cref="Now"/> while the map catches up. Cooldowns and buffs
    /// count from it. Otherwise they could be over at once.
    /// </summary>
    private long CurrentTime => Math.Max(Now, serverTime);

    /// <summary>Whether a fight is still being decided, which takes real time.</summary>
    public bool HasUndecidedFights =>
        state.Fleets.Exists(static fleet => fleet is { IsThere: true, IsFighting: true, Record.showInfo: null });

    /// <summary>All fleets that are visible and not destroyed.</summary>
    public IEnumerable<MapFleet> Fleets => state.Fleets.Where(static fleet => fleet.IsThere);

    /// <summary>
    /// Runs everything that is due. Call it once a second, and before each order. If the game was closed or the computer was in
    /// standby, simulates that time second by second, so that fleets do everything that they would have done.
    /// </summary>
    /// <param name="now">Current server time in milliseconds.</param>
    /// <param name="startTime">Earliest time to simulate.</param>
    /// <param name="getEndTime">Returns the latest time to simulate, or 0 to stop at once.</param>
    /// <param name="returnsIdleFleets">
    /// True to send fleets that wait for orders home with their cargo during longer absences.
    /// </param>
    /// <returns>False while it waits for the result of a fight, which takes real time.</returns>
    public bool CatchUp(long now, long startTime, Func<long> getEndTime, bool returnsIdleFleets = false)
    {
        serverTime = now;
        for (var time = Math.Max(Now, startTime); Math.Min(now, getEndTime()) - time > MaxPause; Tick(time))
        {
            if (HasUndecidedFights)
            {
                return false;
            }

            if (returnsIdleFleets && now - time > IdleFleetTimeout)
            {
                ReturnIdleFleets();
            }

            time += 1000;
        }

        Tick(Math.Min(now, getEndTime()));
        return true;
    }

    /// <summary>Runs everything that is due, in a single step.</summary>
    public void Tick(long now)
    {
        if (now <= Now)
        {
            return;
        }

        state.Time = now;
        ApplyShownFights();
        EndFlights();
        EndBuffs();
        UpdateLoading();
        RevealGuards();
        UpdateFortressFights();
        RepairGarrisons();
        UpdatePursuits();
    }

    public MapFleet? Find(int id) => state.Fleets.Find(fleet => fleet.Id == id && fleet.IsThere);

    public DungeonMapElement? FindElement(int id) => state.Map.elements.Find(element => element.entityId == id);

    /// <summary>
    /// The fleet with this id, if it belongs to the role. Otherwise throws a <see cref="RequestRejectedException"/>.
    /// </summary>
    public MapFleet GetOwnFleet(long roleId, int id) =>
        Find(id) is { IsGuard: false } fleet && fleet.Record.roleId == roleId ? fleet
            : throw new RequestRejectedException("这不是您的舰队。");

    /// <summary>Adds a player's fleet to the map. A new fleet and its ships get entity ids.</summary>
    /// <param name="gateId">Gate through which the fleet will go home.</param>
    /// <param name="position">Where a fleet from another map arrives. Null places it at the gate.</param>
    public MapFleet AddFleet(DungeonFleet record, int gateId, Vector2? position = null)
    {
        var gate = FindElement(gateId) ?? throw new RequestRejectedException("没有这座星门。");
        if (record.entityId == 0)
        {
            record.entityId = ++state.LastId;
            record.ships.ForEach(ship => ship.entityId = ++state.LastId);
        }

        (record.status, record.anchorEleEntityId) = position is null ? (FleetStatus.ANCHOR, gateId) : (FleetStatus.IDLE, 0);
        record.moveSpeed = MapRules.Speed;
        (record.maxVolume, record.flagSkillAvailableNum) = (record.ships.Count * MapRules.ResourcesPerShip, 1);
        var fleet = new MapFleet { Record = record, GateId = gateId };
        record.pos = FindFreePosition(position ?? gate.pos.ToVector(), fleet).ToPos();
        state.Fleets.Add(fleet);
        NotifyFleetsChanged(MapUpdateType.FLEET_ADD, fleet);
        return fleet;
    }

    /// <summary>Sends a fleet home with its cargo. It must be at the gate that it came from.</summary>
    public void SendFleetHome(MapFleet fleet)
    {
        ThrowIfBusy(fleet);
        if (FindElement(fleet.GateId) is not { } gate
            || Vector2.Distance(fleet.PositionAt(Now), gate.pos.ToVector()) > MapRules.InteractionRadius)
        {
            throw new RequestRejectedException("舰队必须先返回星门。");
        }

        Remove(fleet, MapUpdateType.FLEET_REMOVE_ON_LEAVE);
        events.OnFleetReturned(fleet);
    }

    /// <summary>Removes a fleet from the map, even during a fight.</summary>
    public void Remove(MapFleet fleet, MapUpdateType type)
    {
        StopLoading(fleet);
        state.Fleets.Remove(fleet);
        NotifyFleetsChanged(type, fleet);
        if (fleet.IsFighting && Find(fleet.Record.enemyEntityId) is { } enemy)
        {
            (enemy.Record.status, enemy.Record.enemyEntityId, enemy.Record.showInfo) = (FleetStatus.IDLE, 0, null);
            NotifyFleetsChanged(MapUpdateType.FIGHT_SHOW_END, enemy);
            ResumeOrder(enemy);
        }
    }

    private void NotifyFleetsChanged(MapUpdateType type, params ReadOnlySpan<MapFleet> fleets)
    {
        var change = new UpdateFleets { type = type };
        foreach (var fleet in fleets)
        {
            change.fleets.Add(fleet.Record);
        }

        events.OnFleetsChanged(change);
    }

    private static void ThrowIfBusy(MapFleet fleet)
    {
        if (fleet.IsFighting)
        {
            throw new RequestRejectedException("舰队正在交战。");
        }

        if (fleet.Record.status == FleetStatus.JUMPING)
        {
            throw new RequestRejectedException("舰队正在准备跃迁。");
        }
    }

    private bool AreEnemies(MapFleet first, MapFleet second) =>
        first.IsGuard != second.IsGuard
        || (!first.IsGuard && state.AreTeamsEnemies && first.Record.teamId != second.Record.teamId);

    /// <summary>Whether a fleet can be attacked: it is visible and no longer protected after its last fight.</summary>
    private bool CanBeAttacked(MapFleet fleet) => IsVisible(fleet) && !fleet.IsFighting && FindProtectionEnd(fleet) <= Second;

    /// <summary>
    /// Server time in seconds at which a fleet's protection after its latest fight ends. This is an estimate while the fight is
    /// being decided.
    /// </summary>
    private int FindProtectionEnd(MapFleet fleet) => MapRules.ProtectionTime
        + (fleet.IsFighting ? fleet.Record.showInfo?.endTime ?? Second + MapRules.ResultDisplayTime : fleet.Record.fightEndTime);

    /// <summary>Whether a fleet can be followed, even if it is fighting or still protected after a fight.</summary>
    private bool IsVisible(MapFleet fleet) =>
        fleet is { IsThere: true, Record.status: not FleetStatus.JUMPING }
        && !fleet.HasBuff(FunctionBuffId.FLEET_INVISIBLE, Now);
}
