using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

/// <summary>A fleet on an inner map: what players know of it, and what only the server does.</summary>
public sealed class MapFleet
{
    public DungeonFleet Record = new();

    /// <summary>Where a guard belongs; none for players' fleets.</summary>
    public DungeonPos? Post;

    /// <summary>The gate that leads home; 0 for guards.</summary>
    public int GateId;

    /// <summary>Guards wait unseen until somebody comes.</summary>
    public bool IsHidden;

    /// <summary>The fortress that a guard never leaves, or the one that a player's fleet storms; 0 for none.</summary>
    public int FortressId;

    /// <summary>The order that a fight has stopped, which the fleet follows again when that is over.</summary>
    public DungeonMoveTask? Errand;

    /// <summary>When the flight has begun, in milliseconds, as messages only know whole seconds.</summary>
    public long TakeOff;

    public int Id => Record.entityId;

    public bool IsGuard => Post is not null;

    public bool IsGarrison => IsGuard && FortressId != 0;

    public bool IsFighting => Record.status == FleetStatus.FIGHT;

    public bool IsFlying => Record.status is FleetStatus.MOVE or FleetStatus.NPC_TRACE or FleetStatus.NPC_BACK;

    /// <summary>Whether anything can befall the fleet.</summary>
    public bool IsThere => !IsHidden && Record.status != FleetStatus.DESTROY;

    /// <summary>Whether one of its ships that still fly has lost points.</summary>
    public bool IsHurt => Record.ships.Exists(static ship => ship.hp > 0 && ship.hp < ship.maxHp);

    public int Points => Record.ships.Sum(static ship => ship.hp);

    /// <summary>Where the fleet is at a time.</summary>
    public Vector2 PlaceAt(long now)
    {
        if (!IsFlying || Record.moveTask is not { } task)
        {
            return Record.pos.ToPlace();
        }

        var share = (float)(now - TakeOff) / Math.Max(1, (task.endTime * 1000L) - TakeOff);
        return Vector2.Lerp(task.fromPos.ToPlace(), task.toPos.ToPlace(), Math.Clamp(share, 0, 1));
    }

    public bool HasBuff(FunctionBuffId id, long now) => FindBuff(id, now) is not null;

    public FunctionBuff? FindBuff(FunctionBuffId id, long now) =>
        Record.buffs.Find(buff => buff.functionBuffId == id && (buff.expires == -1 || buff.expires > now));
}
