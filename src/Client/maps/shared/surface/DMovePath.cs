using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Line from one of the player's fleets to its destination, with a marker at the end. Exists as long as the fleet, and is
/// visible while the fleet flies. Paths of other players' fleets are always invisible.
/// </summary>
public sealed class DMovePath
{
    private readonly DungeonFleet m_ownerFleet;
    private readonly bool m_isOwerFleet;
    private readonly SceneObject m_rootGO;
    private readonly MovePathVisuals visuals;
    private FleetStatus m_fleetStatus;
    private DungeonMoveTask? m_moveTask;

    public DMovePath(DungeonFleet fleet, Transform parentTran)
    {
        m_ownerFleet = fleet;
        m_isOwerFleet = fleet.roleId == DungeonRDataManager.Instance.m_mainViewRoleId;
        (m_fleetStatus, m_moveTask) = (GetSelfFleetStatus(), GetSelfFleetMoveTask());
        m_rootGO = new SceneObject($"{fleet.entityId}");
        TransformUtil.SetParent(m_rootGO.Transform, parentTran);
        m_rootGO.Layer = Define.LayerIntBattle;
        visuals = new MovePathVisuals(m_rootGO.Transform);
        MapEvents.FleetStatusChanged.Listen(OnFleetStatusChange);
    }

    private DFleet? Fleet => DEntityManager.Instance.Get(m_ownerFleet.entityId) as DFleet;

    /// <summary>True if a route between galaxies ends in the given one.</summary>
    public static bool EndsInGalaxy(BigMapMoveTask? route, int galaxyId) =>
        route?.pathList is [.., var destinationId] && destinationId == galaxyId;

    /// <summary>Updates the line and its marker. Call when the fleet's status or move task has changed.</summary>
    public void Refresh()
    {
        if (!m_isOwerFleet)
        {
            return;
        }

        visuals.HideMarker();
        m_moveTask = GetSelfFleetMoveTask();
        var isMoving = m_moveTask is not null && m_fleetStatus != FleetStatus.DESTROY && IsMove();
        EnableLineRenderer(isMoving);
        if (isMoving && visuals.IsReady)
        {
            SetPosition();
            ShowMarker();
        }
    }

    public void Update()
    {
        if (!m_isOwerFleet || !m_rootGO.Active || !IsMove())
        {
            return;
        }

        if (visuals.IsReady)
        {
            SetPosition();
        }
        else if (visuals.CreateLine())
        {
            Refresh();
        }
    }

    public void Destroy()
    {
        MapEvents.FleetStatusChanged.Listen(OnFleetStatusChange, isAdd: false);
        visuals.Destroy();
        EngineObject.Destroy(m_rootGO);
    }

    private bool IsMove() => m_fleetStatus switch
    {
        FleetStatus.MOVE or FleetStatus.BIG_MAP_MOVE => true,
        FleetStatus.JUMPING => DungeonRDataManager.Instance.m_curGalaxyId is >= 1 and var galaxyId
            && EndsInGalaxy(IBigMapFleets.Current.GetDungeonFleet(m_ownerFleet.entityId)?.bigMapMoveTask, galaxyId),
        _ => false,
    };

    /// <summary>Places the line between the destination and the fleet.</summary>
    private void SetPosition()
    {
        var target = GetTracePosition();
        var offset = GetSelfPosition() - target;
        if (target is null || offset is null || offset == default(Vector3))
        {
            visuals.HideMarker();
            return;
        }

        var root = m_rootGO.Transform;
        root.Position = target.Value;
        root.Rotation = Maths.LookRotation(offset.Value, Maths.Up);
        visuals.SetLength(offset.Value.Length());
        visuals.MoveMarker(target.Value);
    }

    /// <summary>Shows the marker, except for guards that chase a fleet or return: it would jump around.</summary>
    private void ShowMarker()
    {
        if (m_fleetStatus is not (FleetStatus.NPC_TRACE or FleetStatus.NPC_BACK) && m_moveTask?.toPos is { } target)
        {
            visuals.ShowMarker(target.ToGround());
        }
    }

    private FleetStatus GetSelfFleetStatus() => Fleet?.m_fleetStatus ?? m_ownerFleet.status;

    private DungeonMoveTask? GetSelfFleetMoveTask() => Fleet is { } fleet
        ? fleet.m_dungeonMoveTask
        : m_ownerFleet.moveTask ?? m_ownerFleet.bigMapMoveTask?.moveTask;

    /// <summary>Destination, or the current position of the fleet that is being chased.</summary>
    private Vector3? GetTracePosition() => m_moveTask switch
    {
        null => null,
        { traceEntityId: not 0 } pursuit when DEntityManager.Instance.Get(pursuit.traceEntityId) is DFleet chased =>
            chased.Position,
        { toPos: { } position } => position.ToGround(),
        _ => null,
    };

    private Vector3 GetSelfPosition() =>
        Fleet?.Position ?? (m_moveTask?.fromPos).ToGround();

    private void OnFleetStatusChange(int fleetId)
    {
        if (fleetId == m_ownerFleet.entityId)
        {
            (m_fleetStatus, m_moveTask) = (GetSelfFleetStatus(), GetSelfFleetMoveTask());
            EnableLineRenderer(IsMove());
        }
    }

    private void EnableLineRenderer(bool isEnabled)
    {
        m_rootGO.Active = isEnabled;
        if (!isEnabled)
        {
            visuals.HideMarker();
        }
    }
}
