using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

// Movement of fleets.
public sealed partial class MapSimulation
{
    /// <summary>Number of positions where fleets can wait at a map element, including its centre.</summary>
    private const int PositionCount = 6;

    /// <summary>Sends a fleet to a point, to a map element or after an enemy fleet.</summary>
    public DungeonMoveTask MoveFleet(MapFleet fleet, DungeonPos? destination, int elementId = 0, int enemyId = 0)
    {
        ThrowIfBusy(fleet);
        Vector2 target;
        if (enemyId != 0)
        {
            target = Find(enemyId) is { } enemy && AreEnemies(fleet, enemy) ? enemy.PositionAt(Now)
                : throw new RequestRejectedException("目标已经消失。");
            if (!IsVisible(enemy))
            {
                throw new RequestRejectedException("目标处于隐身状态，无法攻击。");
            }

            if (IsProtectedByGate(enemy))
            {
                throw new RequestRejectedException("目标就在自己的星门旁，受到保护。");
            }
        }
        else if (elementId != 0)
        {
            target = FindElement(elementId) is { } element ? FindFreePosition(element.pos.ToVector(), fleet)
                : throw new RequestRejectedException("没有这个目标。");
        }
        else
        {
            target = ValidatePosition(destination);
        }

        StopLoading(fleet);
        fleet.FortressId = 0;
        if (enemyId != 0)
        {
            EndCloak(fleet);
        }

        StartFlight(fleet, target, FleetStatus.MOVE, elementId, enemyId);
        return fleet.Record.moveTask!;
    }

    /// <summary>Moves a fleet to a point instantly. The next jump is only free after a cooldown.</summary>
    /// <param name="payFuel">
    /// Pays for a jump during the cooldown, or throws a <see cref="RequestRejectedException"/>. Null refuses such jumps.
    /// </param>
    public void JumpFleet(MapFleet fleet, DungeonPos? destination, Action? payFuel = null)
    {
        ThrowIfBusy(fleet);
        var target = ValidatePosition(destination);
        if (Vector2.Distance(fleet.PositionAt(Now), target) > MapTables.Jump.radius)
        {
            throw new RequestRejectedException("目标太远。");
        }

        if (fleet.Record.flagSkillNextUseTime > CurrentTime)
        {
            (payFuel ?? throw new RequestRejectedException("跃迁引擎尚未就绪。"))();
        }

        StopLoading(fleet);
        fleet.Record.flagSkillNextUseTime = CurrentTime + (MapTables.Jump.pause * 1000);
        fleet.FortressId = 0;
        StopAt(fleet, target);
        NotifyFleetsChanged(MapUpdateType.FLEET_TELEPORT, fleet);
    }

    /// <summary>
    /// Prepares a fleet for the flight to another map. Until it is removed from this one, it can't be
    /// attacked or take orders.
    /// </summary>
    public void BeginJump(MapFleet fleet, BigMapMoveTask task)
    {
        ThrowIfBusy(fleet);
        StopLoading(fleet);
        StopAt(fleet, fleet.PositionAt(Now));
        fleet.FortressId = 0;
        (fleet.Record.status, fleet.Record.jumpBeginTime) = (FleetStatus.JUMPING, Second);
        fleet.Record.bigMapMoveTask = task;
        NotifyFleetsChanged(MapUpdateType.FLEET_BEGIN_JUMPING, fleet);
    }

    /// <summary>Gives a fleet a buff for some seconds. It replaces a buff with the same id.</summary>
    public void AddBuff(MapFleet fleet, FunctionBuffId id, int value, int seconds)
    {
        fleet.Record.buffs.RemoveAll(buff => buff.functionBuffId == id);
        fleet.Record.buffs.Add(
            new FunctionBuff { functionBuffId = id, effectValue = value, expires = CurrentTime + (seconds * 1000L) });
        SetSpeed(fleet);
        NotifyFleetsChanged(MapUpdateType.FLEET_BUFF_CHANGED, fleet);
    }

    /// <summary>
    /// Ends the cloak of a fleet that attacks. The buff is sent once more as expired, because clients keep buffs that are
    /// missing from the message.
    /// </summary>
    private void EndCloak(MapFleet fleet)
    {
        if (fleet.FindBuff(FunctionBuffId.FLEET_INVISIBLE, Now) is { } cloak)
        {
            cloak.expires = 0;
            NotifyFleetsChanged(MapUpdateType.FLEET_BUFF_CHANGED, fleet);
        }
    }

    /// <summary>
    /// Validates a position sent by a client. Throws a <see cref="RequestRejectedException"/> if fleets can't fly there.
    /// </summary>
    private Vector2 ValidatePosition(DungeonPos? destination)
    {
        var position = destination.ToVector();
        return destination is not null && float.IsFinite(position.X) && float.IsFinite(position.Y)
            && (state.Radius == 0 || position.Length() <= state.Radius) ? position
            : throw new RequestRejectedException("无法飞往那里。");
    }

    /// <param name="earliestArrival">Server time in seconds before which the fleet must not arrive.</param>
    private void StartFlight(
        MapFleet fleet, Vector2 target, FleetStatus status, int elementId = 0, int enemyId = 0, int earliestArrival = 0)
    {
        var (record, from) = (fleet.Record, fleet.PositionAt(Now));
        var flightTime = Vector2.Distance(from, target) / record.moveSpeed;
        (fleet.TakeOff, record.status, record.anchorEleEntityId, record.pos) = (Now, status, 0, from.ToPos());
        record.moveTask = new DungeonMoveTask
        {
            fromPos = record.pos, toPos = target.ToPos(), eleEntityId = elementId, traceEntityId = enemyId,
            createTime = Second, beginTime = Second,
            endTime = Math.Max(Math.Max(Second + 1, earliestArrival), (int)Math.Ceiling((Now / 1000.0) + flightTime)),
        };
        NotifyFleetsChanged(MapUpdateType.MOVE_BEGIN, fleet);
    }

    /// <summary>Ends a flight without notifying anybody.</summary>
    private static void StopAt(MapFleet fleet, Vector2 position, int elementId = 0)
    {
        var record = fleet.Record;
        (record.pos, record.moveTask, record.anchorEleEntityId) = (position.ToPos(), null, elementId);
        record.status = elementId != 0 ? FleetStatus.ANCHOR : FleetStatus.IDLE;
    }

    private void EndFlights()
    {
        foreach (var fleet in state.Fleets.Where(fleet => fleet.IsThere && fleet.IsFlying).ToList())
        {
            if (fleet.Record.moveTask is { traceEntityId: 0 } task && task.endTime <= Second)
            {
                StopAt(fleet, task.toPos.ToVector(), task.eleEntityId);
                NotifyFleetsChanged(MapUpdateType.MOVE_END, fleet);
                Arrive(fleet);
            }
        }
    }

    private void EndBuffs()
    {
        foreach (var fleet in state.Fleets)
        {
            if (fleet.Record.buffs.RemoveAll(buff => buff.expires != -1 && buff.expires <= Now) > 0)
            {
                SetSpeed(fleet);
            }
        }
    }

    /// <summary>Applies speed buffs. The new speed takes effect with the next order.</summary>
    private void SetSpeed(MapFleet fleet)
    {
        const float BonusScale = 10_000;
        var speedBonus = fleet.FindBuff(FunctionBuffId.FLEET_MOVE_SPEED, Now)?.effectValue ?? 0;
        fleet.Record.moveSpeed = (fleet.IsGuard ? MapRules.GuardSpeed : MapRules.Speed) * (1 + (speedBonus / BonusScale));
    }

    /// <summary>The place itself, or the first one around it where no other fleet waits or flies to.</summary>
    private Vector2 FindFreePosition(Vector2 center, MapFleet fleet)
    {
        for (var i = 0; i < PositionCount; i++)
        {
            var (y, x) = MathF.SinCos(i * MathF.Tau / PositionCount);
            var position = i == 0 ? center : center + (new Vector2(x, y) * MapRules.ShipLength);
            if (!state.Fleets.Exists(other => other != fleet && other.IsThere
                && Vector2.Distance(other.Record.moveTask?.toPos.ToVector() ?? other.Record.pos.ToVector(), position)
                    < MapRules.ShipLength / 2))
            {
                return position;
            }
        }

        return center;
    }
}
