using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>One fleet of an inner map, as the server last told of it.</summary>
public sealed class DFleet(DungeonFleet fleetData) : BaseDEntity(fleetData.entityId, MapEntityType.FLEET)
{
    public DungeonFleet? m_dungeonFleet { get; private set; } = fleetData;

    public FleetStatus m_fleetStatus { get; private set; } = FleetStatus.IDLE;

    /// <summary>Where it flies, or last flew.</summary>
    public DungeonMoveTask? m_dungeonMoveTask { get; private set; }

    public FleetOprStateEnum m_fleetOprState { get; private set; }

    /// <summary>How far it can jump.</summary>
    public float m_teleprotRadius { get; } = CSharpCallLuaPort.Instance.GetTeleportRadius(fleetData.entityId);

    public bool IsReprisalBoss { get; } = DungeonRDataManager.Instance.IsReprisalBossFleet(fleetData.entityId);

    public void FightBegin(int targetDFEI)
    {
    }

    public void RefreshDungeonMoveTasks(DungeonMoveTask? task)
    {
    }

    public bool IsMainViewRole() => m_dungeonFleet?.roleId == DungeonRDataManager.Instance.m_mainViewRoleId;

    /// <summary>Where panels stand beside its ship; none while that one isn't shown.</summary>
    public Transform? GetRightModelTransform() => null;
}
