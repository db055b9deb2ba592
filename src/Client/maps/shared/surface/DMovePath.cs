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
    private readonly MovePathLook look;
    private FleetStatus m_fleetStatus;
    private DungeonMoveTask? m_moveTask;

    public DMovePath(DungeonFleet dFleet, Transform parentTran)
    {
        m_ownerFleet = dFleet;
        m_isOwerFleet = dFleet.roleId == DungeonRDataManager.Instance.m_mainViewRoleId;
        (m_fleetStatus, m_moveTask) = (GetSelfFleetStatus(), GetSelfFleetMoveTask());
        m_rootGO = new SceneObject($"{dFleet.entityId}");
        TransformUtil.SetParent(m_rootGO.Transform, parentTran);
        m_rootGO.Layer = Define.LayerIntBattle;
        look = new MovePathLook(m_rootGO.Transform);
        MapEvents.FleetStatusChanged.Listen(OnFleetStatusChange);
    }

    private DFleet? Fleet => DEntityManager.Instance.Get(m_ownerFleet.entityId) as DFleet;

    /// <summary>True if a route between galaxies ends in the given one.</summary>
    public static bool LeadsTo(BigMapMoveTask? way, int galaxyId) => way?.pathList is [.., var last] && last == galaxyId;

    /// <summary>Updates the line and its marker. Call when the fleet's status or move task has changed.</summary>
    public void Refresh()
    {
        if (!m_isOwerFleet)
        {
            return;
        }

        look.HideMark();
        m_moveTask = GetSelfFleetMoveTask();
        var isMoving = m_moveTask is not null && m_fleetStatus != FleetStatus.DESTROY && IsMove();
        EnableLineRenderer(isMoving);
        if (isMoving && look.IsReady)
        {
            SetPosition();
            ShowMark();
        }
    }

    public void Update()
    {
        if (!m_isOwerFleet || !m_rootGO.Active || !IsMove())
        {
            return;
        }

        if (look.IsReady)
        {
            SetPosition();
        }
        else if (look.Make())
        {
            Refresh();
        }
    }

    public void Destroy()
    {
        MapEvents.FleetStatusChanged.Listen(OnFleetStatusChange, isAdd: false);
        look.Destroy();
        EngineObject.Destroy(m_rootGO);
    }

    private bool IsMove() => m_fleetStatus switch
    {
        FleetStatus.MOVE or FleetStatus.BIG_MAP_MOVE => true,
        FleetStatus.JUMPING => DungeonRDataManager.Instance.m_curGalaxyId is >= 1 and var galaxy
            && LeadsTo(IMapTravellers.Current.GetDungeonFleet(m_ownerFleet.entityId)?.bigMapMoveTask, galaxy),
        _ => false,
    };

    /// <summary>Places the line between the destination and the fleet.</summary>
    private void SetPosition()
    {
        var target = GetTracePosition();
        var way = GetSelfPosition() - target;
        if (target is null || way is null || way == default(Vector3))
        {
            look.HideMark();
            return;
        }

        var root = m_rootGO.Transform;
        root.Position = target.Value;
        root.Rotation = Maths.LookRotation(way.Value, Maths.Up);
        look.SetLength(way.Value.Length());
        look.MoveMark(target.Value);
    }

    /// <summary>Shows the marker, except for guards that chase a fleet or return: it would jump around.</summary>
    private void ShowMark()
    {
        if (m_fleetStatus is not (FleetStatus.NPC_TRACE or FleetStatus.NPC_BACK) && m_moveTask?.toPos is { } target)
        {
            look.ShowMark(target.ToGround());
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
        { traceEntityId: not 0 } chase when DEntityManager.Instance.Get(chase.traceEntityId) is DFleet chased => chased.Position,
        { toPos: { } place } => place.ToGround(),
        _ => null,
    };

    private Vector3 GetSelfPosition() =>
        Fleet?.Position ?? (m_moveTask?.fromPos).ToGround();

    private void OnFleetStatusChange(int dFleetEI)
    {
        if (dFleetEI == m_ownerFleet.entityId)
        {
            (m_fleetStatus, m_moveTask) = (GetSelfFleetStatus(), GetSelfFleetMoveTask());
            EnableLineRenderer(IsMove());
        }
    }

    private void EnableLineRenderer(bool isEnable)
    {
        m_rootGO.Active = isEnable;
        if (!isEnable)
        {
            look.HideMark();
        }
    }
}
