using System.Numerics;

namespace FleetEngine;

/// <summary>Box collider that rotates and scales with its object.</summary>
public sealed class BoxCollider : SolidCollider
{
    private Vector3 size = Vector3.One;

    /// <summary>Edge lengths of the box, before the object's scale.</summary>
    [Authored]
    public Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            MarkChanged();
        }
    }

    private protected override void UpdateShape(ref Solid solid, Vector3 scale) =>
        solid.HalfSize = Vector3.Abs(size) * scale * 0.5f;
}
