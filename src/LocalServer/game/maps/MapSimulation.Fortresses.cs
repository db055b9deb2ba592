using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

// Fortresses. Their garrisons never leave them, and fight every fleet that attacks.
public sealed partial class MapSimulation
{
    /// <summary>
    /// Sends a fleet to attack a fortress, until the garrison is destroyed or the fleet gets another order.
    /// </summary>
    public void AttackFortress(MapFleet fleet, int fortressId)
    {
        if (!HasGarrison(fortressId))
        {
            throw new RequestRejectedException("要塞已经陷落。");
        }

        MoveFleet(fleet, null, fortressId);
        EndCloak(fleet);
        fleet.FortressId = fortressId;
    }

    public void StopFortressAttack(MapFleet fleet)
    {
        fleet.FortressId = 0;
        if (fleet.Record.status == FleetStatus.FORTRESS_FIGHT_WAIT)
        {
            fleet.Record.status = FleetStatus.IDLE;
            NotifyFleetsChanged(MapUpdateType.FLEET_FORTRESS_FIGHT_WAIT_CANCEL, fleet);
        }
    }

    public bool HasGarrison(int fortressId) =>
        state.Fleets.Exists(fleet => fleet is { IsGarrison: true, IsThere: true } && fleet.FortressId == fortressId);

    /// <summary>Repairs garrisons that haven't fought for a while. Destroyed ships stay lost.</summary>
    private void RepairGarrisons()
    {
        foreach (var guard in state.Fleets.FindAll(guard =>
            guard is { IsGarrison: true, IsThere: true, IsFighting: false, IsHurt: true }
            && guard.Record.fightEndTime + MapRules.RepairDelay <= Second))
        {
            guard.Record.ships.FindAll(static ship => ship.hp > 0).ForEach(static ship => ship.hp = ship.maxHp);
            NotifyFleetsChanged(MapUpdateType.FORTRESS_DURABILITY_UPDATE, guard);
        }
    }

    /// <summary>Starts fights between fleets that have reached a fortress and garrison fleets that are free.</summary>
    private void UpdateFortressFights()
    {
        foreach (var fleet in state.Fleets.FindAll(static fleet =>
            fleet is { IsGuard: false, FortressId: not 0, IsFighting: false, IsFlying: false }))
        {
            if (FindElement(fleet.FortressId) is { } fortress
                && Vector2.Distance(fleet.PositionAt(Now), fortress.pos.ToVector()) > MapRules.FightDistance + 1)
            {
                // The fleet was stopped on its way.
                StartFlight(fleet, fortress.pos.ToVector(), FleetStatus.MOVE, fortress.entityId);
                continue;
            }

            var guard = state.Fleets.Find(guard =>
                guard.IsGarrison && guard.FortressId == fleet.FortressId && CanBeAttacked(guard));
            if (guard is not null && CanBeAttacked(fleet))
            {
                StartFight(fleet, guard);
            }
            else if (!HasGarrison(fleet.FortressId))
            {
                StopFortressAttack(fleet);
            }
            else if (fleet.Record.status != FleetStatus.FORTRESS_FIGHT_WAIT)
            {
                fleet.Record.status = FleetStatus.FORTRESS_FIGHT_WAIT;
                NotifyFleetsChanged(MapUpdateType.FLEET_FORTRESS_FIGHT_WAIT, fleet);
            }
        }
    }
}
