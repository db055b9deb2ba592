using System.Numerics;

namespace FleetEngine;

/// <summary>
/// What the solver knows of a body during a step. How hard it is to turn is one number for all axes: bodies here are
/// ships and debris, and nobody weighs those.
/// </summary>
internal sealed class BodyMotion
{
    /// <summary>Stands for everything that doesn't give way.</summary>
    public static readonly BodyMotion Fixed = new();

    private Vector3 origin;
    private Vector3 freeTurns;
    private Vector3 partCenters;
    private float partWeights;
    private float partSpread;
    private float mass;

    /// <summary>The middle of the mass, in the world.</summary>
    public Vector3 Center { get; private set; }

    /// <summary>1 along the world axes on which the body can be moved, else 0.</summary>
    public Vector3 FreeWays { get; private set; }

    public Vector3 InverseMass { get; private set; }

    public Vector3 InverseInertia { get; private set; }

    public Twist Velocity;

    /// <summary>Movement that takes bodies out of each other in this step and is then forgotten.</summary>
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

    /// <summary>Counts a shape in, as heavy as it is large.</summary>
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

    /// <summary>Strikes it at an arm's length from the centre.</summary>
    public void Strike(Vector3 impulse, Vector3 arm)
    {
        Velocity.Linear += impulse * InverseMass;
        Velocity.Angular += Vector3.Cross(arm, impulse) * InverseInertia;
    }

    /// <summary>How much a point gives way to a push along a direction.</summary>
    public float Ease(Vector3 way, Vector3 arm)
    {
        var turn = Vector3.Cross(arm, way);
        return Vector3.Dot(way * way, InverseMass) + Vector3.Dot(turn * turn, InverseInertia);
    }
}
