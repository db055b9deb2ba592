using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Marker above a galaxy that contains fleets of the player. Shows their number if there is more than one.
/// </summary>
public sealed class LegionMapFleet
{
    private const float Distance = 10f;
    private const int BlinkFrames = 17;

    private readonly SceneObject m_root;
    private readonly WorldText? m_textCount;
    private LegionMapGalaxyDataBase? m_galaxyData;
    private bool m_isFlesh;

    public LegionMapFleet(SceneObject root)
    {
        m_root = root;
        m_textCount = root.GetComponentInChildren<WorldText>(includeInactive: true);
        root.Transform.ScaleChildrenToMap();
        RootSelect = root.Transform.Find("root") ?? root.Transform;
    }

    /// <summary>Part of the marker that is scaled when it is selected. Parent of the selection effect.</summary>
    public Transform RootSelect { get; }

    public void UpdateData(LegionMapGalaxyDataBase galaxyData)
    {
        if (m_galaxyData != galaxyData)
        {
            // Set here as well: <see cref="UpdateFrontPosition"/> does nothing once the camera has passed the galaxy.
            (m_galaxyData, m_root.Transform.Position) = (galaxyData, galaxyData.m_position);
            UpdateFrontPosition(galaxyData);
            m_root.GetComponent<Face2Camera>()?.TurnToCamera();
        }

        var count = LegionEntranceDataMgr.Instance.GetMyFleetCntInGalaxy(galaxyData.m_galaxyId);
        m_textCount?.Text = $"x{count}";
        m_textCount?.Owner.Active = count > 1;
        m_root.Active = true;
    }

    public void Update()
    {
        if (m_galaxyData is not null)
        {
            UpdateFrontPosition(m_galaxyData);
            m_root.Active ^= m_isFlesh && Clock.Frame % BlinkFrames == 0;
        }
    }

    /// <summary>Starts or stops blinking. The marker blinks while a fleet is about to leave the galaxy.</summary>
    public void SetFlesh(bool isBlinking)
    {
        if (isBlinking != m_isFlesh)
        {
            (m_isFlesh, m_root.Active) = (isBlinking, true);
        }
    }

    /// <summary>Hides the marker until it is reused for another galaxy.</summary>
    public void Recycle() => (m_galaxyData, m_isFlesh, m_root.Active) = (null, false, false);

    /// <summary>Keeps the marker on the side of the galaxy that faces the camera.</summary>
    private void UpdateFrontPosition(LegionMapGalaxyDataBase galaxy)
    {
        var (cameraPosition, position) = (DungeonCameraMgr.Instance.GetCameraPosition(), galaxy.m_position);
        if (cameraPosition.Z <= position.Z)
        {
            var height = cameraPosition.Y - position.Y;
            var angle = MathF.Atan2((cameraPosition - position).LengthSquared(), height * height);
            var (sin, cos) = MathF.SinCos(angle);
            m_root.Transform.Position = position
                + new Vector3(0f, cos, -sin) * (galaxy.m_modelHalfScale + Distance * LegionEntranceUtil.MarkerScale);
        }
    }
}
