using System.Numerics;

namespace FleetClient;

/// <summary>Where a galaxy stands on a big map, and how large.</summary>
public interface IMapGalaxyData
{
    int m_galaxyId { get; }

    int m_row { get; }

    int m_col { get; }

    Vector3 m_position { get; }

    float m_modelScale { get; }
}
