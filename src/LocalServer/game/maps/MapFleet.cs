using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

/// <summary>A fleet on an inner map: the record that clients get, and data that only the server needs.</summary>
public sealed class MapFleet
{
    public DungeonFleet Record = new();

    /// <summary>Position that a guard defends; null for players' fleets.</summary>
    public DungeonPos? Post;

    /// <summary>Gate through which the fleet goes home; 0 for guards.</summary>
    public int GateId;

    /// <summary>Whether this is a guard that players can't see yet.</summary>
    public bool IsHidden;

    /// <summary>The fortress that a garrison defends or that a player's fleet attacks; 0 for none.</summary>
    public int FortressId;

    /// <summary>Order that was interrupted by a fight and is resumed afterwards.</summary>
    public DungeonMoveTask? Errand;

    /// <summary>Server time at which the flight began, in milliseconds. Messages only contain whole seconds.</summary>
    public long TakeOff;

    public int Id => Record.entityId;

    public bool IsGuard => Post is not null;

    public bool IsGarrison => IsGuard && FortressId != 0;

    public bool IsFighting => Record.status == FleetStatus.FIGHT;

    public bool IsFlying => Record.status is FleetStatus.MOVE or FleetStatus.NPC_TRACE or FleetStatus.NPC_BACK;

    /// <summary>Whether the fleet is visible and not destroyed.</summary>
    public bool IsThere => !IsHidden && Record.status != FleetStatus.DESTROY;

    /// <summary>Whether any surviving ship is damaged.</summary>
    public bool IsHurt => Record.ships.Exists(static ship => ship.hp > 0 && ship.hp < ship.maxHp);

    public int Points => Record.ships.Sum(static ship => ship.hp);

    /// <summary>Position of the fleet at a server time.</summary>
    public Vector2 PositionAt(long now)
    {
        if (!IsFlying || Record.moveTask is not { } task)
        {
            return Record.pos.ToVector();
        }

        var fraction = (float)(now - TakeOff) / Math.Max(1, (task.endTime * 1000L) - TakeOff);
        return Vector2.Lerp(task.fromPos.ToVector(), task.toPos.ToVector(), Math.Clamp(fraction, 0, 1));
    }

    public bool HasBuff(FunctionBuffId id, long now) => FindBuff(id, now) is not null;

    public FunctionBuff? FindBuff(FunctionBuffId id, long now) =>
        Record.buffs.Find(buff => buff.functionBuffId == id && (buff.expires == -1 || buff.expires > now));
}
