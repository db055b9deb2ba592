using System.Numerics;
using PB;

namespace FleetClient;

// What the server tells of the fleet, and what the fleet does because of it.
public sealed partial class DFleet
{
    private bool isWeaponPending;

    public FleetStatus m_fleetStatus { get; private set; } = FleetStatus.IDLE;

    /// <summary>Where it flies, or last flew.</summary>
    public DungeonMoveTask? m_dungeonMoveTask { get; private set; }

    /// <summary>Where it is to the server. The fleet is drawn on its way there.</summary>
    public Vector3 m_pos { get; internal set; }

    /// <summary>The fleet that it fights; 0 for none.</summary>
    internal int TargetEI { get; private set; }

    public void RefreshDungeonFleet(DungeonFleet fleetData, bool isRefreshMoveTask)
    {
        UpdateFleetMove(fleetData, isRefreshMoveTask);
        m_dfHPComp.RefreshFleetHP();
    }

    /// <summary>Stores a new task and follows it.</summary>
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

    /// <summary>Is there from now on, and is seen there.</summary>
    public void SetPos(DungeonPos? pos) => Position = m_pos = pos.ToGround();

    /// <summary>Changes the points of one of its ships; false when it has no such ship, or one with these points.</summary>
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
        if (m_dungeonFleet is { } record && record.level != level)
        {
            record.level = level;
            MapEvents.FleetLevelChanged.Raise(m_entityId);
        }
    }

    /// <summary>Turns to an enemy, and fires once it faces it. Bosses go on as they are.</summary>
    public void FightBegin(int targetDFEI)
    {
        if (!IsReprisalBoss)
        {
            RefreshFleetStatus(FleetStatus.FIGHT);
            m_dfMoveComp.m_isReadyFight = false;
            (isWeaponPending, TargetEI) = IsNoRenderFleet ? (false, 0) : (true, targetDFEI);
        }
    }

    /// <summary>The fight has been shown. What the fleet does next, its next record tells.</summary>
    public void FightEnd()
    {
        (isWeaponPending, TargetEI) = (false, 0);
        m_dfFormationComp.StopWeapon();
    }

    /// <summary>Breaks up, and is removed when that is over; at once if nothing is seen of it.</summary>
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

    /// <summary>Loses one of its ships.</summary>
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
