using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Marker of a fleet that flies between galaxies at a constant speed. Its first position is calculated from the server time.
/// Hidden on arrival.
/// </summary>
public sealed class LegionMapMove
{
    private readonly SceneObject m_root;
    private readonly SceneObject? m_srSelected;
    private readonly Renderer[] bodyRenderers;
    private readonly PropertyBlock m_selfColor = new();
    private readonly PropertyBlock m_otherColor = new();
    private readonly List<Vector3> routePoints = [];
    private float m_totalDists;
    private float m_moveSpeed;
    private float distanceFlown;

    public LegionMapMove(SceneObject root)
    {
        m_root = root;
        var widgets = root.GetComponent<UIReference>();
        (m_srSelected, RootSelect) = (widgets?.GetSceneObject("srSelected"), widgets?.GetSceneObject("root")?.Transform);
        m_selfColor.SetColor(Define.ShaderPropertyId_TintColor, widgets?.GetColorByName("SelfColor") ?? Color.White);
        m_otherColor.SetColor(Define.ShaderPropertyId_TintColor, GetOtherColor(widgets));
        var renderers = new List<Renderer>();
        root.GetComponentsInChildren(renderers, includeInactive: true);
        bodyRenderers = [.. renderers];
        RootSelect?.ScaleChildrenToMap();
        SelectFleet(false);
    }

    /// <summary>Part of the marker that is scaled when it is selected.</summary>
    public Transform? RootSelect { get; }

    public Transform RootTran => m_root.Transform;

    /// <summary>Flight that the marker shows. Null while the marker is in the pool.</summary>
    public BigMapMoveTask? m_moveTask { get; private set; }

    /// <summary>True until the fleet has arrived.</summary>
    public bool isMove => m_root.Active;

    /// <summary>Starts a flight or changes its route.</summary>
    public void SetData(BigMapMoveTask task)
    {
        m_moveTask = task;
        routePoints.Clear();
        m_totalDists = 0f;
        foreach (var galaxyId in task.pathList)
        {
            var position = LegionEntranceDataMgr.Instance.GetGalaxyLocationData(galaxyId).m_position;
            m_totalDists += routePoints.Count == 0 ? 0f : Vector3.Distance(routePoints[^1], position);
            routePoints.Add(position);
        }

        var isOwn = LegionEntranceDataMgr.Instance.IsMyOwnFleet(task.fleetEntityId);
        Array.ForEach(bodyRenderers, body => body.SetPropertyBlock(isOwn ? m_selfColor : m_otherColor));
        m_moveSpeed = m_totalDists / Math.Max(1, task.endTime - task.startTime);
        distanceFlown = m_moveSpeed * (HeartBeatManager.Instance.ServerTpSec - task.startTime);
        m_root.Active = task.endTime > task.startTime && m_totalDists > 0f && distanceFlown < m_totalDists;
        UpdatePosition();
    }

    public void Update()
    {
        if (isMove)
        {
            distanceFlown += m_moveSpeed * Clock.Delta;
            m_root.Active = distanceFlown < m_totalDists;
            UpdatePosition();
        }
    }

    public void SelectFleet(bool isSelected) => m_srSelected?.Active = isSelected;

    /// <summary>Hides the marker until it is reused for another fleet.</summary>
    public void Recycle()
    {
        SelectFleet(false);
        (m_moveTask, m_root.Active) = (null, false);
    }

    private static Color GetOtherColor(UIReference? widgets) =>
        widgets is not null && widgets.TryGetColorByName("OtherColor", out var color) ? color : new Color(0f, 0f, 1f);

    /// <summary>
    /// Sets the position from the distance flown. Before the start, the fleet is placed behind its first galaxy.
    /// </summary>
    private void UpdatePosition()
    {
        if (!isMove)
        {
            return;
        }

        var (segmentIndex, remainingDistance) = (0, distanceFlown);
        while (segmentIndex + 2 < routePoints.Count
            && remainingDistance > Vector3.Distance(routePoints[segmentIndex], routePoints[segmentIndex + 1]))
        {
            remainingDistance -= Vector3.Distance(routePoints[segmentIndex], routePoints[segmentIndex + 1]);
            segmentIndex++;
        }

        var direction = Maths.Normalize(routePoints[segmentIndex + 1] - routePoints[segmentIndex]);
        RootTran.LocalPosition = routePoints[segmentIndex] + direction * remainingDistance;
        RootTran.Forward = direction;
    }
}
