using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

// Fights on the map. They are decided outside of this class, and the result is shown for some seconds.
public sealed partial class MapSimulation
{
    /// <summary>
    /// Result of each team's latest fight, for players who open the map later. 0: the latest of all. They aren't saved, because
    /// replays have other URLs after a restart.
    /// </summary>
    private readonly Dictionary<long, FightShowInfo> lastFights = [];

    /// <summary>
    /// Result of the team's latest fight, with the replay from its point of view. Teams that haven't fought yet get the latest
    /// of all.
    /// </summary>
    public FightShowInfo? FindLastFight(long teamId = 0) =>
        lastFights.GetValueOrDefault(teamId) ?? lastFights.GetValueOrDefault(0);

    /// <summary>Applies the result of a fight. Does nothing if the fight is already decided or doesn't exist.</summary>
    /// <returns>Whether the result was applied.</returns>
    public bool ApplyFightResult(int leftId, int rightId, MapFightResult result)
    {
        if (Find(leftId) is not { Record.showInfo: null, IsFighting: true } left
            || Find(rightId) is not { Record.showInfo: null, IsFighting: true } right
            || left.Record.enemyEntityId != rightId || right.Record.enemyEntityId != leftId)
        {
            return false;
        }

        var ships = left.Record.ships.Concat(right.Record.ships).ToList();
        var shipsBeforeFight = ships.ConvertAll(static ship => new DungeonShip { entityId = ship.entityId, hp = ship.hp });
        foreach (var ship in ships)
        {
            ship.hp = Math.Clamp(result.Points.GetValueOrDefault(ship.entityId, ship.hp), 0, ship.maxHp);
        }

        var winnerId = (left.Points, right.Points) switch
        {
            (> 0, 0) => leftId,
            (0, > 0) => rightId,
            _ => 0,
        };
        (left.Record.showInfo, right.Record.showInfo) = (CreateShowInfo(result.LeftReplay), CreateShowInfo(result.RightReplay));
        NotifyFleetsChanged(MapUpdateType.FIGHT_RESULT, left, right);
        return true;

        FightShowInfo CreateShowInfo(MapReplay? replay) => new()
        {
            fleetEngtityId1 = leftId, fleetEngtityId2 = rightId, endTime = Second + MapRules.ResultDisplayTime,
            shipsBeforeFight = shipsBeforeFight, winEntityId = winnerId, isTied = winnerId == 0,
            fightLogId = replay?.Id, fightLogHttpAddress = replay?.Address,
        };
    }

    /// <summary>Restarts fights that have no result yet, after a server restart.</summary>
    public void RestartFights()
    {
        foreach (var fleet in state.Fleets.Where(static fleet => fleet is { IsFighting: true, Record.showInfo: null }))
        {
            if (fleet.Id < fleet.Record.enemyEntityId && Find(fleet.Record.enemyEntityId) is { } enemy)
            {
                events.OnFleetsMet(fleet, enemy);
            }
        }
    }

    /// <summary>
    /// Adapts a saved map to an update. Guards get their present level. Ships of removed classes are replaced, because no fight
    /// can start with them: guards get their present ships, players' fleets lose the ship, and return home with their cargo if
    /// no other is left.
    /// </summary>
    public void AdaptToUpdate()
    {
        foreach (var guard in state.Fleets.Select(static fleet => fleet.Record))
        {
            if (MapTables.FindElement(guard.npcDefineId) is { } row)
            {
                guard.level = MapBuilder.GetGuardLevel(row, guard.ships[0].level);
            }
        }

        foreach (var fleet in state.Fleets.FindAll(static fleet => fleet.Record.ships.Exists(FleetShips.IsRemoved)))
        {
            if (MapTables.FindElement(fleet.Record.npcDefineId) is { } guard)
            {
                fleet.Record.ships = MapBuilder.CreateGuard(
                    state, guard, fleet.Record.pos!, fleet.Record.ships[0].level - guard.difficultyGroupId).ships;
                continue;
            }

            fleet.Record.ships.RemoveAll(FleetShips.IsRemoved);
            if (fleet.Points == 0)
            {
                Remove(fleet, MapUpdateType.FLEET_REMOVE_ON_LEAVE);
                if (!fleet.IsGuard)
                {
                    events.OnFleetReturned(fleet);
                }
            }
        }
    }

    /// <summary>
    /// Moves two fleets into position and starts their fight. The right one may be a garrison, which stays where it is.
    /// </summary>
    private void StartFight(MapFleet left, MapFleet right)
    {
        StopLoading(left);
        StopLoading(right);
        var (leftPosition, rightPosition) = (left.PositionAt(Now), right.PositionAt(Now));
        var direction = leftPosition == rightPosition ? Vector2.UnitX : Vector2.Normalize(rightPosition - leftPosition);
        var center = right.IsGarrison ? rightPosition - (direction * MapRules.FightDistance / 2)
            : (leftPosition + rightPosition) / 2;
        EnterFight(left, right, center - (direction * MapRules.FightDistance / 2));
        EnterFight(right, left, center + (direction * MapRules.FightDistance / 2));
        NotifyFleetsChanged(MapUpdateType.FIGHT_BEGIN, left, right);
        events.OnFleetsMet(left, right);
    }

    private void EnterFight(MapFleet fleet, MapFleet enemy, Vector2 position)
    {
        fleet.Errand = FindCurrentOrder(fleet);
        StopAt(fleet, position);
        (fleet.Record.status, fleet.Record.enemyEntityId) = (FleetStatus.FIGHT, enemy.Id);
        fleet.Record.fightStartTime = Second;
    }

    private void ApplyShownFights()
    {
        foreach (var fleet in state.Fleets.FindAll(static fleet => fleet.IsFighting))
        {
            if (fleet.Record.showInfo?.endTime <= Second)
            {
                ApplyShownFight(fleet);
            }
        }
    }

    /// <summary>
    /// Applies the result of a fleet's fight, even before the fight was shown to its end. Does nothing without a result.
    /// </summary>
    public void ApplyShownFight(MapFleet fleet)
    {
        if (fleet.Record.showInfo is not { } showInfo || Find(showInfo.fleetEngtityId1) is not { } left
            || Find(showInfo.fleetEngtityId2) is not { } right)
        {
            return;
        }

        EndFight(left, showInfo);
        EndFight(right, showInfo);
        TakeCargo(left, right);
        TakeCargo(right, left);
        lastFights[right.Record.teamId] = right.Record.showInfo!;
        lastFights[left.Record.teamId] = lastFights[0] = left.Record.showInfo!;
        NotifyFleetsChanged(MapUpdateType.FIGHT_SHOW_END, left, right);
        (left.Record.showInfo, right.Record.showInfo) = (null, null);
        RemoveDestroyed(left, right);
        RemoveDestroyed(right, left);
        ResumeOrder(left);
        ResumeOrder(right);
    }

    /// <summary>
    /// Current order of a player's fleet, which is resumed after a fight; otherwise every guard on the way would cancel it.
    /// Null for a fleet that attacks a fortress, because it continues anyway.
    /// </summary>
    private static DungeonMoveTask? FindCurrentOrder(MapFleet fleet) => fleet switch
    {
        { IsGuard: true } or { FortressId: not 0 } => null,
        { Record: { status: FleetStatus.MOVE, moveTask: { } task } } => task,
        { Record.anchorEleEntityId: not 0 and var elementId } => new DungeonMoveTask { eleEntityId = elementId },
        _ => null,
    };

    /// <summary>Resumes the order that a fight has interrupted.</summary>
    private void ResumeOrder(MapFleet fleet)
    {
        var order = fleet.Errand;
        fleet.Errand = null;
        if (order is null || !fleet.IsThere || !state.Fleets.Contains(fleet))
        {
            return;
        }

        try
        {
            MoveFleet(fleet, order.toPos, order.eleEntityId, order.traceEntityId);
        }
        catch (RequestRejectedException)
        {
            // The target is gone.
        }
    }

    private static void EndFight(MapFleet fleet, FightShowInfo showInfo)
    {
        (fleet.Record.enemyEntityId, fleet.Record.fightEndTime) = (0, showInfo.endTime);
        fleet.Record.status = fleet.Points > 0 ? FleetStatus.IDLE : FleetStatus.DESTROY;
    }

    private void RemoveDestroyed(MapFleet loser, MapFleet enemy)
    {
        if (loser.IsThere)
        {
            return;
        }

        state.Fleets.Remove(loser);
        if (MapTables.FindElement(loser.Record.npcDefineId)?.tab == Keybearer && !state.Fleets.Exists(static fleet =>
            MapTables.FindElement(fleet.Record.npcDefineId)?.tab == Keybearer))
        {
            // All keybearers are destroyed, so the boss appears.
            state.Fleets.FindAll(static fleet => fleet.IsHidden
                && MapTables.FindElement(fleet.Record.npcDefineId)?.tab == Boss).ForEach(RevealGuard);
        }

        events.OnFleetDestroyed(loser, enemy);
    }
}
