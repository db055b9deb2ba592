using System.Numerics;

namespace FleetClient;

/// <summary>
/// Base class of colliders that move with a unit of the battle world. Call UpdateShape before testing. Pooled: <c>Init</c>
/// resets the shape.
/// </summary>
public abstract class CollisionShape
{
    /// <summary>Centre of the shape relative to its unit.</summary>
    public Vector3 center { get; set; }

    /// <summary>Maximum distance of any point of the shape from the unit's position.</summary>
    public abstract float Reach { get; }

    public abstract EShapeType GetShapeType();

    /// <summary>Centre of the shape in world space.</summary>
    public abstract Vector3 GetShapePos();

    /// <summary>Moves the shape to the unit's position and rotation.</summary>
    public abstract void UpdateShape(Vector3 location, Quaternion rotation);

    /// <summary>Moves and resizes the shape. For a sphere, the x component is the radius.</summary>
    public abstract void UpdateShape(Vector3 location, Vector3 size, Quaternion rotation);

    public abstract bool Intersects(BoxShape box);

    public abstract bool Intersects(SphereShape sphere);

    /// <summary>True if the shapes intersect. False for null.</summary>
    public bool Intersects(CollisionShape? shape) => shape switch
    {
        BoxShape box => Intersects(box),
        SphereShape sphere => Intersects(sphere),
        _ => false,
    };
}
