/*
 * Keeps one marker for each fleet with a registered flight and moves the markers every frame.
 * Flights come from the shared data manager, either all at once through InitMoveData or singly
 * through AddMoveTask, which updates a known marker or takes one from the pool or the prefab.
 * DelMoveTask returns the marker to the pool; a marker that arrives hides itself but stays
 * registered until then. Init must run before flights are added, because markers are parented to
 * the two roots it creates.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Fleets that fly between galaxies. Other players' fleets are hidden when the camera is far away.</summary>
public sealed class LegionMapMoveBaseAgent : BaseAgent
{
    private const float MarkerScale = 15f;

    /// <summary>
    /// Holds the same markers as m_moveTaskObjList, keyed by fleet entity id; change both together,
    /// or a marker is found but never moved.
    /// </summary>
    private readonly Dictionary<int, LegionMapMove> m_moveTaskObjDict = [];
    private readonly List<LegionMapMove> m_moveTaskObjList = [];
    /// <summary>
    /// Hidden markers for reuse by own or other fleets, since AddMoveTask chooses the parent anew.
    /// </summary>
    private readonly Stack<LegionMapMove> m_objPool = new();
    private readonly SelectionPulse selectionPulse = new(maxScale: 1.5f, seconds: 0.15f);
    private Transform? m_RootSelf;
    private Transform? m_RootOther;
    /// <summary>
    /// 0 means that no fleet is selected.
    /// </summary>
    private int m_selectFleetId;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            // The agent's root must exist first, because AddRoot attaches both groups to it.
            CreateRootGO(nameof(LegionMapMoveBaseAgent), parentTran);
            (m_RootSelf, m_RootOther) = (AddRoot("RootSelf"), AddRoot("RootOther"));
            m_isInit = true;
        }
    }

    /// <summary>Replaces all markers by those of the flights in <see cref="LegionEntranceDataMgr"/>.</summary>
    public void InitMoveData()
    {
        // Iterates over a copy of the keys because DelMoveTask removes entries from the
        // dictionary.
        foreach (var fleetId in m_moveTaskObjDict.Keys.ToArray())
        {
            DelMoveTask(fleetId);
        }

        var tasks = new List<BigMapMoveTask>();
        Model.GetAllMoveTaskData(tasks);
        tasks.ForEach(AddMoveTask);
    }

    /// <summary>
    /// Adds or updates the marker of a flying fleet. Call when the fleet has started a flight or changed its route.
    /// </summary>
    public void AddMoveTask(int entityId)
    {
        if (Model.GetMoveTaskData(entityId) is { } task)
        {
            AddMoveTask(task);
        }
    }

    public void AddMoveTask(BigMapMoveTask task)
    {
        if (m_moveTaskObjDict.TryGetValue(task.fleetEntityId, out var existingMarker))
        {
            // The marker keeps its parent and selection; only the route, colour and progress are
            // recalculated.
            existingMarker.SetData(task);
        }
        else if ((m_objPool.TryPop(out var marker) ? marker : CreateMarker()) is { } newMarker)
        {
            var parent = Model.IsMyOwnFleet(task.fleetEntityId) ? m_RootSelf! : m_RootOther!;
            TransformUtil.SetParent(newMarker.RootTran, parent);
            // Takes the parent's current layer, so a marker added while other players' fleets are
            // hidden is hidden too.
            TransformUtil.SetLayer(newMarker.RootTran, parent.Owner.Layer);
            newMarker.RootTran.LocalScale = new Vector3(MarkerScale);
            newMarker.SetData(task);
            // Registration must precede SelectFleet, which looks the marker up here and would
            // otherwise clear the selection.
            m_moveTaskObjDict[task.fleetEntityId] = newMarker;
            m_moveTaskObjList.Add(newMarker);
            if (CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == task.fleetEntityId)
            {
                SelectFleet(task.fleetEntityId, isClick: false);
            }
        }
    }

    public void DelMoveTask(int entityId)
    {
        if (m_moveTaskObjDict.Remove(entityId, out var marker))
        {
            m_moveTaskObjList.Remove(marker);
            marker.Recycle();
            m_objPool.Push(marker);
            // Forgets a deleted selection, so that a later marker with the same id doesn't count
            // as selected.
            m_selectFleetId = m_selectFleetId == entityId ? 0 : m_selectFleetId;
        }
    }

    /// <summary>Selects the marker of a flying fleet. Any other id clears the selection.</summary>
    /// <param name="isClick">True if the player tapped the fleet: plays an animation and moves the camera there.</param>
    public void SelectFleet(int selectFleetId, bool isClick)
    {
        // The old highlight is switched off first, even if the new id turns out to have no marker.
        m_moveTaskObjDict.GetValueOrDefault(m_selectFleetId)?.SelectFleet(false);
        if (!m_moveTaskObjDict.TryGetValue(selectFleetId, out var marker))
        {
            m_selectFleetId = 0;
            return;
        }

        m_selectFleetId = selectFleetId;
        if (!isClick)
        {
            marker.SelectFleet(true);
            return;
        }

        // The highlight appears after growing and shrinking, 0.15 + 0.15 = 0.3 seconds. The
        // callback looks the selection up again at that time, so a marker deleted meanwhile isn't
        // lit.
        selectionPulse.Play(
            marker.RootSelect ?? marker.RootTran,
            () => m_moveTaskObjDict.GetValueOrDefault(m_selectFleetId)?.SelectFleet(true));
        DungeonCameraMgr.Instance.SetFocusPos(marker.RootTran.Position, isFollowMoveDFleet: false);
    }

    /// <summary>
    /// Own fleets have a separate root and stay visible at every zoom step.
    /// </summary>
    public void UpdateCameraZoom(int zoomStep) => m_RootOther?.SetVisibleByLayer(zoomStep == 1);

    /// <summary>Current position of a flying fleet. Returns false and a zero position if the fleet isn't flying.</summary>
    public bool GetMoveTaskFleetPosition(int entityId, out Vector3 worldPos)
    {
        // LegionMapPath uses this position as the start of the remaining route line.
        var marker = m_moveTaskObjDict.GetValueOrDefault(entityId);
        worldPos = marker?.RootTran.Position ?? default;
        return marker is not null;
    }

    public override void Update()
    {
        foreach (var marker in m_moveTaskObjList)
        {
            marker.Update();
        }
    }

    public override void Destroy()
    {
        // Stopped before the roots are destroyed: this restores the pulsing marker's scale and
        // cancels the pending callback.
        selectionPulse.Stop();
        m_moveTaskObjDict.Clear();
        m_moveTaskObjList.Clear();
        m_objPool.Clear();
        DestroyRootGO();
        (m_RootSelf, m_RootOther, m_selectFleetId, m_isInit) = (null, null, 0, false);
    }

    private Transform AddRoot(string name)
    {
        var root = new SceneObject(name);
        TransformUtil.SetParent(root.Transform, m_rootTran);
        root.Layer = Define.LayerIntBattle;
        return root.Transform;
    }

    /// <summary>
    /// Returns null if the prefab can't be instantiated; AddMoveTask then adds nothing for that
    /// flight.
    /// </summary>
    private static LegionMapMove? CreateMarker() => DungeonResManager.Instance.GetResGOInstanceByRN(
        "Legion_E_Map_Move_Pre", ResPathTypeEnum.LegionEMisc, isFoe: false) is { } root ? new LegionMapMove(root) : null;
}
