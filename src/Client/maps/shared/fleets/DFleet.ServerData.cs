using System.Numerics;
using PB;

namespace FleetClient;

// Applies server data to the fleet.
public sealed partial class DFleet
{
    private bool isWeaponPending;

    public FleetStatus m_fleetStatus { get; private set; } = FleetStatus.IDLE;

    /// <summary>Current or last move task.</summary>
    public DungeonMoveTask? m_dungeonMoveTask { get; private set; }

    /// <summary>Position according to the server. The visible object moves towards it.</summary>
    public Vector3 m_pos { get; internal set; }

    /// <summary>Entity id of the opponent; 0 if the fleet isn't fighting.</summary>
    internal int TargetEI { get; private set; }

    public void RefreshDungeonFleet(DungeonFleet fleetData, bool isRefreshMoveTask)
    {
        UpdateFleetMove(fleetData, isRefreshMoveTask);
        m_dfHPComp.RefreshFleetHP();
    }

    /// <summary>Stores a move task and starts it. Null only clears the stored task.</summary>
    public void RefreshDungeonMoveTasks(DungeonMoveTask? task)
    {
        m_dungeonMoveTask = task;
        if (task is not null)
        {
            m_dfMoveComp.SetDungeonMoveTask(task);
        }

        if (IsMainViewRole())
        {
            DMovePathManager.Instance.Refresh(this);
        }
    }

    /// <summary>Moves the fleet to a position at once.</summary>
    public void SetPos(DungeonPos? pos) => Position = m_pos = pos.ToGround();

    /// <summary>
    /// Sets the hit points of a ship. Returns false if the fleet doesn't contain the ship or nothing has changed.
    /// </summary>
    public bool IsShipInFleet(int shipEntityId, int hp)
    {
        foreach (var ship in m_dungeonFleet?.ships ?? [])
        {
            if (ship.entityId == shipEntityId && ship.hp != hp)
            {
                ship.hp = hp;
                return true;
            }
        }

        return false;
    }

    public void UpdateLevel(int level)
    {
        if (m_dungeonFleet is { } fleetData && fleetData.level != level)
        {
            fleetData.level = level;
            MapEvents.FleetLevelChanged.Raise(m_entityId);
        }
    }

    /// <summary>
    /// Turns to an opponent and starts firing once the fleet faces it. Bosses keep their status and direction.
    /// </summary>
    public void FightBegin(int targetFleetId)
    {
        if (!IsReprisalBoss)
        {
            RefreshFleetStatus(FleetStatus.FIGHT);
            m_dfMoveComp.m_isReadyFight = false;
            (isWeaponPending, TargetEI) = IsNoRenderFleet ? (false, 0) : (true, targetFleetId);
        }
    }

    /// <summary>
    /// Stops firing after the fight has been shown. The next update from the server decides what the fleet does then.
    /// </summary>
    public void FightEnd()
    {
        (isWeaponPending, TargetEI) = (false, 0);
        m_dfFormationComp.StopWeapon();
    }

    /// <summary>Explodes, then removes the fleet. Removes it at once if it is invisible.</summary>
    public void Explosion()
    {
        m_dfMoveComp.Stop();
        if (IsNoRenderFleet || m_dfFormationComp.IsEmpty)
        {
            DFleetManager.Instance.RemoveDFleet(m_entityId);
        }
        else
        {
            m_dfFormationComp.Explosion();
        }
    }

    /// <summary>Explodes one ship of the fleet.</summary>
    public void Explosion(int shipEntityId)
    {
        if (IsNoRenderFleet)
        {
            DFleetManager.Instance.RemoveDFleet(m_entityId);
        }
        else
        {
            m_dfFormationComp.Explosion(shipEntityId);
        }
    }

    private void UpdateFleetMove(DungeonFleet? fleetData, bool isRefreshMoveTask)
    {
        if (fleetData is null)
        {
            return;
        }

        m_dungeonFleet = fleetData;
        if (fleetData.status is FleetStatus.FIGHT or FleetStatus.IDLE)
        {
            m_pos = fleetData.pos.ToGround();
        }

        m_dfFormationComp.RefreshData();
        RefreshFleetStatus(fleetData.status);
        if (m_fleetStatus != FleetStatus.FIGHT && isRefreshMoveTask)
        {
            RefreshDungeonMoveTasks(fleetData.moveTask);
        }
    }

    private void RefreshFleetStatus(FleetStatus status)
    {
        if (m_fleetStatus == status)
        {
            return;
        }

        m_fleetStatus = status;
        if (status == FleetStatus.ANCHOR)
        {
            m_pos = (m_dungeonFleet?.pos).ToGround();
        }

        MapEvents.FleetStatusChanged.Raise(m_entityId);
    }

    private void CheckStartWeapon()
    {
        if (isWeaponPending && m_fleetStatus == FleetStatus.FIGHT && m_dfMoveComp.m_isReadyFight
            && DEntityManager.Instance.Get(TargetEI) is DFleet enemy)
        {
            isWeaponPending = false;
            m_dfFormationComp.StartWeapon(enemy);
        }
    }
}
