using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>
/// State of a galaxy on the big map. Subclasses decide by war type when it is visible, reachable and unlocked.
/// </summary>
/// <param name="model">Name of the prefab.</param>
/// <param name="scale">Size in 1/500 world units.</param>
/// <param name="cellValues">Additional values of the galaxy's map cell. Null on GVG maps.</param>
public abstract class LegionMapGalaxyDataBase(
    LegionMapGalaxyLocationData locationData, string? model, int scale, int[]? cellValues) : IMapGalaxyData
{
    public LegionMapGalaxyLocationData m_locationData { get; } = locationData;

    public string? m_modelName { get; } = model;

    public int[]? m_params { get; } = cellValues;

    public float m_modelScale { get; } = scale * 0.01f * 0.2f;

    public float m_modelHalfScale => m_modelScale * 0.5f;

    public int m_galaxyId => m_locationData.m_galaxyId;

    public int m_entityId => m_galaxyId;

    public int m_areId => m_locationData.m_belongAreaId;

    public int[]? m_connectGalaxyList => m_locationData.m_connectGalaxyList;

    public int m_row => m_locationData.m_row;

    public int m_col => m_locationData.m_col;

    public Vector3 m_position => m_locationData.m_position;

    public Vector3 m_topPosition => m_position + new Vector3(0f, 0f, m_modelHalfScale);

    public Vector3 m_bottomPosition => m_position - new Vector3(0f, 0f, m_modelHalfScale);

    public bool m_isReachable { get; protected set; }

    public bool m_unlock { get; private set; }

    public bool m_isKeyNPCAlive { get; private set; }

    public bool m_isFlag { get; private set; }

    public bool m_isBossAlive { get; private set; }

    /// <summary>Applies the server's data, if any. Returns true if the galaxy's appearance has changed.</summary>
    public abstract bool UpdateData(Stellar? stellar);

    public abstract bool IsCanClick();

    public abstract bool IsCanShow();

    public abstract bool IsUnlock();

    /// <summary>Copies the state from the server's data. Without data, only the state of the key guard is kept.</summary>
    protected void CopyState(Stellar? stellar)
    {
        (m_unlock, m_isFlag, m_isBossAlive) =
            stellar is null ? default : (stellar.unlock, stellar.flag, stellar.bossAlive);
        m_isKeyNPCAlive = stellar?.keyNpcAlive ?? m_isKeyNPCAlive;
    }
}
