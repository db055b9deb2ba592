using FleetEngine;

namespace FleetClient;

/// <summary>The parts of the template that shows a ship's path.</summary>
public sealed class SPMovePathHintMC : Component
{
    [Authored]
    public Transform? m_arrowTran { get; set; }

    [Authored]
    public MeshFilter? m_meshFilter { get; set; }
}
