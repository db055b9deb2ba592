using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

// Fortresses. Their garrisons never leave them, and fight whoever storms them.
public sealed partial class MapRun
{
    /// <summary>Sends a fleet against a fortress, which it storms until that has fallen or another order comes.</summary>
    public void Storm(MapFleet fleet, int fortressId)
    {
        if (!HasGarrison(fortressId))
        {
            throw new Refusal("要塞已经陷落。");
        }

        Move(fleet, null, fortressId);
        EndCloak(fleet);
        fleet.FortressId = fortressId;
    }

    public void StopStorm(MapFleet fleet)
    {
        fleet.FortressId = 0;
        if (fleet.Record.status == FleetStatus.FORTRESS_FIGHT_WAIT)
        {
            fleet.Record.status = FleetStatus.IDLE;
            Tell(MapUpdateType.FLEET_FORTRESS_FIGHT_WAIT_CANCEL, fleet);
        }
    }

    public bool HasGarrison(int fortressId) =>
        state.Fleets.Exists(fleet => fleet is { IsGarrison: true, IsThere: true } && fleet.FortressId == fortressId);

    /// <summary>A garrison that is left alone mends its ships. Those that have fallen stay lost.</summary>
    private void Mend()
    {
        foreach (var guard in state.Fleets.FindAll(guard =>
            guard is { IsGarrison: true, IsThere: true, IsFighting: false, IsHurt: true }
            && guard.Record.fightEndTime + MapRules.MendTime <= Second))
        {
            guard.Record.ships.FindAll(static ship => ship.hp > 0).ForEach(static ship => ship.hp = ship.maxHp);
            Tell(MapUpdateType.FORTRESS_DURABILITY_UPDATE, guard);
        }
    }

    /// <summary>Whoever has come to a fortress fights there, as soon as somebody inside is free to.</summary>
    private void StormOn()
    {
        foreach (var fleet in state.Fleets.FindAll(static fleet =>
            fleet is { IsGuard: false, FortressId: not 0, IsFighting: false, IsFlying: false }))
        {
            if (FindElement(fleet.FortressId) is { } fortress
                && Vector2.Distance(fleet.PlaceAt(Now), fortress.pos.ToPlace()) > MapRules.FightDistance + 1)
            {
                // Somebody has held it up.
                Fly(fleet, fortress.pos.ToPlace(), FleetStatus.MOVE, fortress.entityId);
                continue;
            }

            var guard = state.Fleets.Find(guard =>
                guard.IsGarrison && guard.FortressId == fleet.FortressId && IsTarget(guard));
            if (guard is not null && IsTarget(fleet))
            {
                Meet(fleet, guard);
            }
            else if (!HasGarrison(fleet.FortressId))
            {
                StopStorm(fleet);
            }
            else if (fleet.Record.status != FleetStatus.FORTRESS_FIGHT_WAIT)
            {
                fleet.Record.status = FleetStatus.FORTRESS_FIGHT_WAIT;
                Tell(MapUpdateType.FLEET_FORTRESS_FIGHT_WAIT, fleet);
            }
        }
    }
}
