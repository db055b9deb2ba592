using System.Numerics;

namespace FleetClient;

/// <summary>A galaxy of the Reprisal's big map as it is drawn.</summary>
/// <param name="locationData">Where it stands.</param>
/// <param name="scale">Its size in hundredths.</param>
public sealed class ReprisalMapGalaxyData(ReprisalMapGalaxyLocationData locationData, int scale) : IMapGalaxyData
{
    /// <summary>How far over and under a galaxy its labels begin.</summary>
    private const float Gap = 50f;

    public ReprisalMapGalaxyLocationData m_locationData { get; } = locationData;

    public float m_modelScale { get; } = scale * 0.01f;

    public float m_modelHalfScale => m_modelScale * 0.5f;

    public int m_galaxyId => m_locationData.m_galaxyId;

    public int m_entityId => m_galaxyId;

    public int[]? m_connectGalaxyList => m_locationData.m_connectGalaxyList;

    public int m_row => m_locationData.m_row;

    public int m_col => m_locationData.m_col;

    public Vector3 m_position => m_locationData.m_position;

    public Vector3 m_topAnchor => m_position + new Vector3(0f, m_modelHalfScale + Gap, 0f);

    public Vector3 m_bottomAnchor => m_position - new Vector3(0f, m_modelHalfScale + Gap, 0f);

    public Vector3 m_rightAnchor => m_position + new Vector3(m_modelHalfScale, 0f, 0f);

    /// <summary>Whether the player can go there.</summary>
    public bool IsUnlock() => ReprisalBigMapDataMgr.Instance.IsGalaxyUnlock(m_galaxyId);

    public bool IsPass() => ReprisalBigMapDataMgr.Instance.IsGalaxyPass(m_galaxyId);

    /// <summary>Whether a reward waits to be taken.</summary>
    public bool IsGetReward() =>
        ReprisalBigMapDataMgr.Instance.GetReprisalNodeInfoById(m_galaxyId) is { getRewards: false };
}
