using System.Numerics;

namespace XPlay;

/// <summary>A ball or a box that goes with a model.</summary>
public sealed class CollisionData
{
    /// <summary>From the middle of the model.</summary>
    public Vector3 offset;

    public bool isSphere;

    /// <summary>The lengths of a box's edges; a ball has its radius in x.</summary>
    public Vector3 size;

    /// <summary>Degrees.</summary>
    public Vector3 rotEuler;
}
