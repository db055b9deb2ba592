using FleetEngine;

namespace FleetClient;

/// <summary>Component on the template of a displayed path that refers to its parts.</summary>
public sealed class SPMovePathHintMC : Component
{
    [Authored]
    public Transform? m_arrowTran { get; set; }

    [Authored]
    public MeshFilter? m_meshFilter { get; set; }
}
