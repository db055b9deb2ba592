using System.Numerics;

namespace FleetClient;

/// <summary>Position and size of a galaxy on a big map.</summary>
public interface IMapGalaxyData
{
    int m_galaxyId { get; }

    int m_row { get; }

    int m_col { get; }

    Vector3 m_position { get; }

    float m_modelScale { get; }
}
