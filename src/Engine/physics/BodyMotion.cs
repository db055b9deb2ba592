using System.Numerics;

namespace FleetEngine;

/// <summary>
/// State of a body during a physics step. The moment of inertia is a single number for all axes, which is accurate enough
/// for ships and debris.
/// </summary>
internal sealed class BodyMotion
{
    /// <summary>Motion of everything immovable, such as kinematic bodies.</summary>
    public static readonly BodyMotion Fixed = new();

    private Vector3 origin;
    private Vector3 freeTurns;
    private Vector3 partCenters;
    private float partWeights;
    private float partSpread;
    private float mass;

    /// <summary>Centre of mass, in world space.</summary>
    public Vector3 Center { get; private set; }

    /// <summary>Directions in which the body can move: 1 for each free world axis, otherwise 0.</summary>
    public Vector3 FreeWays { get; private set; }

    public Vector3 InverseMass { get; private set; }

    public Vector3 InverseInertia { get; private set; }

    public Twist Velocity;

    /// <summary>Velocity that separates overlapping bodies in this step only.</summary>
    public Vector3 Push;

    public void Begin(Vector3 position, float bodyMass, Vector3 ways, Vector3 turns)
    {
        (origin, Center, mass, FreeWays, freeTurns) = (position, position, bodyMass, ways, turns);
        (partCenters, partWeights, partSpread) = (Vector3.Zero, 0f, 0f);
        InverseMass = ways / bodyMass;
        InverseInertia = turns / bodyMass;
        Velocity.Linear *= ways;
        Velocity.Angular *= turns;
        Push = default;
    }

    /// <summary>Adds the mass of a collider, in proportion to its size.</summary>
    public void Include(in Solid part)
    {
        var reachSquared = part.Half.LengthSquared() + part.Radius * part.Radius;
        var weight = reachSquared * MathF.Sqrt(reachSquared);
        var place = part.Center - origin;
        partWeights += weight;
        partCenters += place * weight;
        partSpread += (place.LengthSquared() + reachSquared / 3f) * weight;
        if (partWeights > 0f)
        {
            var middle = partCenters / partWeights;
            var spread = partSpread / partWeights - middle.LengthSquared();
            Center = origin + middle;
            InverseInertia = freeTurns / (mass * MathF.Max(spread, 1e-6f));
        }
    }

    /// <summary>Applies an impulse at an offset from the centre of mass.</summary>
    public void Strike(Vector3 impulse, Vector3 arm)
    {
        Velocity.Linear += impulse * InverseMass;
        Velocity.Angular += Vector3.Cross(arm, impulse) * InverseInertia;
    }

    /// <summary>Inverse effective mass at a point: change of velocity per unit of impulse along a direction.</summary>
    public float Ease(Vector3 way, Vector3 arm)
    {
        var turn = Vector3.Cross(arm, way);
        return Vector3.Dot(way * way, InverseMass) + Vector3.Dot(turn * turn, InverseInertia);
    }
}
