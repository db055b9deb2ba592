using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The mark over a galaxy where fleets of the player are, with their number.</summary>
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
        root.Transform.FitParts();
        RootSelect = root.Transform.Find("root") ?? root.Transform;
    }

    /// <summary>What grows when the mark is chosen, and carries what shows that.</summary>
    public Transform RootSelect { get; }

    public void UpdateData(LegionMapGalaxyDataBase galaxyData)
    {
        if (m_galaxyData != galaxyData)
        {
            // The camera may already have passed it.
            (m_galaxyData, m_root.Transform.Position) = (galaxyData, galaxyData.m_position);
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

    /// <summary>It blinks while a fleet there is about to leave.</summary>
    public void SetFlesh(bool isFlesh)
    {
        if (isFlesh != m_isFlesh)
        {
            (m_isFlesh, m_root.Active) = (isFlesh, true);
        }
    }

    /// <summary>Waits for another galaxy.</summary>
    public void Recycle() => (m_galaxyData, m_isFlesh, m_root.Active) = (null, false, false);

    /// <summary>Stays before the galaxy, seen from the camera.</summary>
    private void UpdateFrontPosition(LegionMapGalaxyDataBase galaxy)
    {
        var (camera, place) = (DungeonCameraMgr.Instance.GetCameraPosition(), galaxy.m_position);
        if (camera.Z <= place.Z)
        {
            var height = camera.Y - place.Y;
            var angle = MathF.Atan2((camera - place).LengthSquared(), height * height);
            var (sin, cos) = MathF.SinCos(angle);
            m_root.Transform.Position = place
                + new Vector3(0f, cos, -sin) * (galaxy.m_modelHalfScale + Distance * LegionEntranceUtil.MarkScale);
        }
    }
}
