using System.Numerics;

namespace FleetClient;

/// <summary>Position, size and state of a galaxy on the Reprisal's big map.</summary>
/// <param name="scale">Size in percent.</param>
public sealed class ReprisalMapGalaxyData(ReprisalMapGalaxyLocationData locationData, int scale) : IMapGalaxyData
{
    /// <summary>Distance between a galaxy and its labels in world units.</summary>
    private const float LabelDistance = 50f;

    public ReprisalMapGalaxyLocationData m_locationData { get; } = locationData;

    public float m_modelScale { get; } = scale * 0.01f;

    public float m_modelHalfScale => m_modelScale * 0.5f;

    public int m_galaxyId => m_locationData.m_galaxyId;

    public int m_entityId => m_galaxyId;

    public int[]? m_connectGalaxyList => m_locationData.m_connectGalaxyList;

    public int m_row => m_locationData.m_row;

    public int m_col => m_locationData.m_col;

    public Vector3 m_position => m_locationData.m_position;

    public Vector3 m_topAnchor => m_position + new Vector3(0f, m_modelHalfScale + LabelDistance, 0f);

    public Vector3 m_bottomAnchor => m_position - new Vector3(0f, m_modelHalfScale + LabelDistance, 0f);

    public Vector3 m_rightAnchor => m_position + new Vector3(m_modelHalfScale, 0f, 0f);

    /// <summary>True if the player can go there.</summary>
    public bool IsUnlock() => ReprisalBigMapDataMgr.Instance.IsGalaxyUnlock(m_galaxyId);

    public bool IsPass() => ReprisalBigMapDataMgr.Instance.IsGalaxyPass(m_galaxyId);

    /// <summary>True if there is a reward to collect.</summary>
    public bool IsGetReward() =>
        ReprisalBigMapDataMgr.Instance.GetReprisalNodeInfoById(m_galaxyId) is { getRewards: false };
}
