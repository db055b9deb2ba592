using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

// How enemy fleets find and follow each other.
public sealed partial class MapSimulation
{
    /// <summary>How far a target may move before its pursuer changes course.</summary>
    private const float Lead = 5;

    /// <summary>Reveals hidden guards that are close to a player's fleet, except for the boss.</summary>
    private void RevealGuards()
    {
        foreach (var guard in state.Fleets.FindAll(static fleet => fleet.IsHidden))
        {
            if (MapTables.FindElement(guard.Record.npcDefineId)?.tab != Boss
                && state.Fleets.Exists(fleet => fleet is { IsGuard: false, IsThere: true }
                    && Vector2.Distance(fleet.PositionAt(Now), guard.Post.ToVector()) <= MapRules.RevealRadius))
            {
                RevealGuard(guard);
            }
        }
    }

    /// <summary>Adds a guard, which flies to its post and stays there.</summary>
    public void SpawnGuard(int guardId, Vector2 from, DungeonPos post, int extraLevels = 0)
    {
        var guard = new MapFleet
        {
            Record = MapBuilder.CreateGuard(state, MapTables.FindElement(guardId)!, from.ToPos(), extraLevels), Post = post,
        };
        state.Fleets.Add(guard);
        RevealGuard(guard);
        EndPursuit(guard);
    }

    /// <summary>
    /// Sends a guard after any enemy near its post, even beyond the distance at which guards normally notice fleets.
    /// </summary>
    /// <returns>Whether any enemy is near the post, even one that can't be attacked yet.</returns>
    public bool DefendPost(MapFleet guard)
    {
        var post = guard.Post.ToVector();
        var nearbyEnemies = state.Fleets.FindAll(fleet => AreEnemies(guard, fleet) && fleet.IsThere
            && Vector2.Distance(fleet.PositionAt(Now), post) <= MapRules.GuardRange);
        if (CanBeAttacked(guard) && nearbyEnemies.Find(fleet => CanPursue(guard, fleet)) is { } target)
        {
            StartFlight(guard, target.PositionAt(Now), FleetStatus.NPC_TRACE, enemyId: target.Id);
        }

        return nearbyEnemies.Count > 0;
    }

    private void RevealGuard(MapFleet guard)
    {
        guard.IsHidden = false;
        NotifyFleetsChanged(MapUpdateType.FLEET_ADD, guard);
    }

    private void UpdatePursuits()
    {
        foreach (var fleet in state.Fleets.ToList())
        {
            if (!fleet.IsThere || fleet.IsFighting || fleet.IsGarrison)
            {
                continue;
            }

            var target = fleet.IsGuard ? FindGuardTarget(fleet) : FindPlayerTarget(fleet);
            if (target is null)
            {
                EndPursuit(fleet);
                continue;
            }

            var distance = Vector2.Distance(fleet.PositionAt(Now), target.PositionAt(Now));
            if (distance <= MapRules.FightRadius && CanBeAttacked(fleet) && CanBeAttacked(target))
            {
                StartFight(fleet, target);
            }
            else if (fleet.Record.moveTask is not { } task || task.traceEntityId != target.Id || task.endTime <= Second
                || Vector2.Distance(task.toPos.ToVector(), target.PositionAt(Now)) > Lead)
            {
                // A fleet that has to wait beside its target arrives when the fight can begin, because players see that time.
                // But if the target flies away, the fleet follows at full speed.
                StartFlight(
                    fleet, target.PositionAt(Now), fleet.IsGuard ? FleetStatus.NPC_TRACE : FleetStatus.MOVE,
                    enemyId: target.Id,
                    earliestArrival: distance <= Lead ? Math.Max(FindProtectionEnd(fleet), FindProtectionEnd(target)) : 0);
            }
        }
    }

    /// <summary>Target of a guard: the fleet that it already follows, or the nearest one in sight.</summary>
    private MapFleet? FindGuardTarget(MapFleet guard)
    {
        if (!CanBeAttacked(guard))
        {
            return null;
        }

        var position = guard.PositionAt(Now);
        var target = Find(guard.Record.moveTask?.traceEntityId ?? 0);
        return target is not null && CanPursue(guard, target) ? target : state.Fleets
            .Where(fleet => CanPursue(guard, fleet)
                && Vector2.Distance(fleet.PositionAt(Now), position) <= MapRules.GuardSightRange)
            .MinBy(fleet => Vector2.Distance(fleet.PositionAt(Now), position));
    }

    private bool CanPursue(MapFleet guard, MapFleet fleet) => AreEnemies(guard, fleet) && CanBeAttacked(fleet)
        && Vector2.Distance(fleet.PositionAt(Now), guard.Post.ToVector()) <= MapRules.GuardRange
        && !state.Gates.Any(gate => Vector2.Distance(fleet.PositionAt(Now), gate.pos.ToVector()) <= MapRules.SafeRadius);

    /// <summary>
    /// Target of a player's fleet. The fleet follows it even while the target fights somebody else or one of them is protected
    /// after a fight, and attacks afterwards.
    /// </summary>
    private MapFleet? FindPlayerTarget(MapFleet fleet) =>
        Find(fleet.Record.moveTask?.traceEntityId ?? 0) is { } target && IsVisible(target) && IsVisible(fleet)
        && !IsProtectedByGate(target) ? target : null;

    /// <summary>Whether a fleet is so close to its own gate that other players can't attack it.</summary>
    private bool IsProtectedByGate(MapFleet fleet) => !fleet.IsGuard && FindElement(fleet.GateId) is { } gate
        && Vector2.Distance(fleet.PositionAt(Now), gate.pos.ToVector()) <= MapRules.SafeRadius;

    /// <summary>Ends a pursuit. Guards return to their posts; players' fleets stay where they are.</summary>
    private void EndPursuit(MapFleet fleet)
    {
        if (fleet.IsGuard)
        {
            var post = fleet.Post.ToVector();
            if (fleet.Record.status != FleetStatus.NPC_BACK && fleet.PositionAt(Now) != post)
            {
                StartFlight(fleet, post, FleetStatus.NPC_BACK);
            }
        }
        else if (fleet.Record.moveTask is { traceEntityId: not 0 })
        {
            StopAt(fleet, fleet.PositionAt(Now));
            NotifyFleetsChanged(MapUpdateType.MOVE_END, fleet);
        }
    }
}
