using System.Numerics;

namespace FleetClient;

/// <summary>
/// A shape that goes with a unit of the battle world, some way off its place. It is brought up to date before it is
/// tested, and used again: <c>Init</c> makes it new.
/// </summary>
public abstract class CollisionShape
{
    /// <summary>Where the middle of the shape is, seen from its unit.</summary>
    public Vector3 center { get; set; }

    /// <summary>How far from its unit's place any of it can be.</summary>
    public abstract float Reach { get; }

    public abstract EShapeType GetShapeType();

    /// <summary>The middle of the shape in the world.</summary>
    public abstract Vector3 GetShapePos();

    /// <summary>Follows the unit.</summary>
    public abstract void UpdateShape(Vector3 location, Quaternion rotation);

    /// <summary>Follows the unit and takes on a new size; a sphere's radius is its first number.</summary>
    public abstract void UpdateShape(Vector3 location, Vector3 size, Quaternion rotation);

    public abstract bool Intersects(BoxShape box);

    public abstract bool Intersects(SphereShape sphere);

    /// <summary>Whether the two have a point in common. Nothing touches a shape that isn't there.</summary>
    public bool Intersects(CollisionShape? shape) => shape switch
    {
        BoxShape box => Intersects(box),
        SphereShape sphere => Intersects(sphere),
        _ => false,
    };
}
