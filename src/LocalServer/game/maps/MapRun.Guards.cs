using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

// How enemies find each other.
public sealed partial class MapRun
{
    /// <summary>How far a target may fly before its pursuer takes a new course.</summary>
    private const float Lead = 5;

    /// <summary>Whoever stays near gets to see the guards that were hidden there.</summary>
    private void WatchOut()
    {
        foreach (var guard in state.Fleets.FindAll(static fleet => fleet.IsHidden))
        {
            if (MapTables.Element(guard.Record.npcDefineId)?.tab != Boss
                && state.Fleets.Exists(fleet => fleet is { IsGuard: false, IsThere: true }
                    && Vector2.Distance(fleet.PlaceAt(Now), guard.Post.ToPlace()) <= MapRules.AlarmRadius))
            {
                Show(guard);
            }
        }
    }

    /// <summary>Brings a guard onto the map, which flies to its post and stays there.</summary>
    public void Invade(int guardId, Vector2 from, DungeonPos post)
    {
        var guard = new MapFleet
        {
            Record = MapBuilder.NewGuard(state, MapTables.Element(guardId)!, from.ToPos()), Post = post,
        };
        state.Fleets.Add(guard);
        Show(guard);
        GiveUp(guard);
    }

    /// <summary>Sends a guard at its post after whoever is around there, even if that is farther than it sees.</summary>
    /// <returns>Whether anybody is, be it somebody who can't be fought yet.</returns>
    public bool FightForPost(MapFleet guard)
    {
        var post = guard.Post.ToPlace();
        var near = state.Fleets.FindAll(fleet => AreEnemies(guard, fleet) && fleet.IsThere
            && Vector2.Distance(fleet.PlaceAt(Now), post) <= MapRules.GuardRange);
        if (IsTarget(guard) && near.Find(fleet => IsWithinReach(guard, fleet)) is { } prey)
        {
            Fly(guard, prey.PlaceAt(Now), FleetStatus.NPC_TRACE, enemyId: prey.Id);
        }

        return near.Count > 0;
    }

    private void Show(MapFleet guard)
    {
        guard.IsHidden = false;
        Tell(MapUpdateType.FLEET_ADD, guard);
    }

    private void Chase()
    {
        foreach (var fleet in state.Fleets.ToList())
        {
            if (!fleet.IsThere || fleet.IsFighting || fleet.IsGarrison)
            {
                continue;
            }

            var target = fleet.IsGuard ? FindPrey(fleet) : FindQuarry(fleet);
            if (target is null)
            {
                GiveUp(fleet);
            }
            else if (Vector2.Distance(fleet.PlaceAt(Now), target.PlaceAt(Now)) <= MapRules.FightRadius
                && IsTarget(fleet) && IsTarget(target))
            {
                Meet(fleet, target);
            }
            else if (fleet.Record.moveTask is not { } task || task.traceEntityId != target.Id
                || Vector2.Distance(task.toPos.ToPlace(), target.PlaceAt(Now)) > Lead)
            {
                Fly(
                    fleet, target.PlaceAt(Now), fleet.IsGuard ? FleetStatus.NPC_TRACE : FleetStatus.MOVE,
                    enemyId: target.Id);
            }
        }
    }

    /// <summary>Whom a guard goes for: the one that it follows already, or the nearest that it sees.</summary>
    private MapFleet? FindPrey(MapFleet guard)
    {
        if (!IsTarget(guard))
        {
            return null;
        }

        var place = guard.PlaceAt(Now);
        var prey = Find(guard.Record.moveTask?.traceEntityId ?? 0);
        return prey is not null && IsWithinReach(guard, prey) ? prey : state.Fleets
            .Where(fleet => IsWithinReach(guard, fleet)
                && Vector2.Distance(fleet.PlaceAt(Now), place) <= MapRules.GuardSight)
            .MinBy(fleet => Vector2.Distance(fleet.PlaceAt(Now), place));
    }

    private bool IsWithinReach(MapFleet guard, MapFleet fleet) => AreEnemies(guard, fleet) && IsTarget(fleet)
        && Vector2.Distance(fleet.PlaceAt(Now), guard.Post.ToPlace()) <= MapRules.GuardRange
        && !state.Gates.Any(gate => Vector2.Distance(fleet.PlaceAt(Now), gate.pos.ToPlace()) <= MapRules.SafeRadius);

    /// <summary>Whom a player's fleet was sent after. It sets out at once, and waits there for the end of their peace.</summary>
    private MapFleet? FindQuarry(MapFleet fleet) =>
        Find(fleet.Record.moveTask?.traceEntityId ?? 0) is { } target && IsInSight(target) && IsInSight(fleet)
        && !IsSheltered(target) ? target : null;

    /// <summary>Whether rivals have to leave a fleet alone: it is close to its own gate.</summary>
    private bool IsSheltered(MapFleet fleet) => !fleet.IsGuard && FindElement(fleet.GateId) is { } gate
        && Vector2.Distance(fleet.PlaceAt(Now), gate.pos.ToPlace()) <= MapRules.SafeRadius;

    /// <summary>Guards return to their posts, players' fleets stay where they are.</summary>
    private void GiveUp(MapFleet fleet)
    {
        if (fleet.IsGuard)
        {
            var post = fleet.Post.ToPlace();
            if (fleet.Record.status != FleetStatus.NPC_BACK && fleet.PlaceAt(Now) != post)
            {
                Fly(fleet, post, FleetStatus.NPC_BACK);
            }
        }
        else if (fleet.Record.moveTask is { traceEntityId: not 0 })
        {
            Stand(fleet, fleet.PlaceAt(Now));
            Tell(MapUpdateType.MOVE_END, fleet);
        }
    }
}
