using System.Numerics;

namespace FleetEngine;

/// <summary>
/// State of a body during a physics step. The moment of inertia is a single number for all axes, which is accurate enough
/// for ships and debris.
/// </summary>
internal sealed class BodyMotion
{
    /// <summary>Motion of everything immovable, such as kinematic bodies.</summary>
    public static readonly BodyMotion Immovable = new();

    private Vector3 origin;
    private Vector3 freeRotationAxes;
    private Vector3 weightedCenterSum;
    private float weightSum;
    private float squaredDistanceSum;
    private float mass;

    /// <summary>Centre of mass, in world space.</summary>
    public Vector3 Center { get; private set; }

    /// <summary>Directions in which the body can move: 1 for each free world axis, otherwise 0.</summary>
    public Vector3 FreeDirections { get; private set; }

    public Vector3 InverseMass { get; private set; }

    public Vector3 InverseInertia { get; private set; }

    public BodyVelocity Velocity;

    /// <summary>Velocity that separates overlapping bodies in this step only.</summary>
    public Vector3 SeparationVelocity;

    public void Reset(Vector3 position, float bodyMass, Vector3 directions, Vector3 rotationAxes)
    {
        (origin, Center, mass, FreeDirections, freeRotationAxes) = (position, position, bodyMass, directions, rotationAxes);
        (weightedCenterSum, weightSum, squaredDistanceSum) = (Vector3.Zero, 0f, 0f);
        InverseMass = directions / bodyMass;
        InverseInertia = rotationAxes / bodyMass;
        Velocity.Linear *= directions;
        Velocity.Angular *= rotationAxes;
        SeparationVelocity = default;
    }

    /// <summary>Adds the mass of a collider, in proportion to its size.</summary>
    public void AddCollider(in Solid solid)
    {
        var extentSquared = solid.HalfSize.LengthSquared() + solid.Radius * solid.Radius;
        var weight = extentSquared * MathF.Sqrt(extentSquared);
        var position = solid.Center - origin;
        weightSum += weight;
        weightedCenterSum += position * weight;
        squaredDistanceSum += (position.LengthSquared() + extentSquared / 3f) * weight;
        if (weightSum > 0f)
        {
            var center = weightedCenterSum / weightSum;
            var variance = squaredDistanceSum / weightSum - center.LengthSquared();
            Center = origin + center;
            InverseInertia = freeRotationAxes / (mass * MathF.Max(variance, 1e-6f));
        }
    }

    /// <summary>Applies an impulse at an offset from the centre of mass.</summary>
    public void ApplyImpulse(Vector3 impulse, Vector3 leverArm)
    {
        Velocity.Linear += impulse * InverseMass;
        Velocity.Angular += Vector3.Cross(leverArm, impulse) * InverseInertia;
    }

    /// <summary>Inverse effective mass at a point: change of velocity per unit of impulse along a direction.</summary>
    public float GetInverseMass(Vector3 direction, Vector3 leverArm)
    {
        var torqueAxis = Vector3.Cross(leverArm, direction);
        return Vector3.Dot(direction * direction, InverseMass) + Vector3.Dot(torqueAxis * torqueAxis, InverseInertia);
    }
}
