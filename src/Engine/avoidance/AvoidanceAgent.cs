using System.Numerics;

namespace FleetEngine;

/// <summary>
/// An agent that moves on the horizontal plane and avoids others. Its owner sets position and target every frame, reads
/// <see cref="Velocity"/> and moves the object itself. Heights are ignored.
/// </summary>
public sealed class AvoidanceAgent
{
    public float Radius { get; set; } = 1f;

    /// <summary>
    /// Actual radius, if <see cref="Radius"/> is smaller to let the agent squeeze past others. Agents whose bodies
    /// overlap move apart. Defaults to <see cref="Radius"/>.
    /// </summary>
    public float BodyRadius { get => field > 0f ? field : Radius; set; }

    /// <summary>How far ahead collisions are predicted, in seconds.</summary>
    public float TimeHorizon { get; set; } = 4f;

    /// <summary>Layers of this agent, one bit each.</summary>
    public int Layer { get; set; } = 1;

    /// <summary>
    /// Layers of the agents to avoid, one bit each. If only one of two agents avoids the other, it makes the whole
    /// evasive movement.
    /// </summary>
    public int CollidesWith { get; set; } = -1;

    /// <summary>True to avoid nobody: the others have to make way.</summary>
    public bool HasRightOfWay { get; set; }

    /// <summary>True to turn to the target soon, even if others are beside the agent.</summary>
    public bool MustTurnBack { get; set; }

    /// <summary>Current position. Set it every frame.</summary>
    public Vector3 Position { get; set; }

    /// <summary>
    /// Actual velocity in units per second. Set it every frame for agents that can't turn at once. Null if the agent
    /// always moves with <see cref="Velocity"/>.
    /// </summary>
    public Vector3? ActualVelocity { get; set; }

    /// <summary>How fast the agent can turn, in degrees per second. The default turns at once.</summary>
    public float TurnSpeed { get; set; } = float.PositiveInfinity;

    public Vector3 Target { get; private set; }

    public float DesiredSpeed { get; private set; }

    public float MaxSpeed { get; private set; }

    /// <summary>Chosen velocity in units per second, which leads to the target and avoids other agents.</summary>
    public Vector3 Velocity { get; internal set; }

    internal bool HasTarget { get; private set; }

    internal Vector2 Place => new(Position.X, Position.Z);

    internal Vector2 Choice => new(Velocity.X, Velocity.Z);

    internal Vector2 Course => ActualVelocity is { } velocity ? new Vector2(velocity.X, velocity.Z) : Choice;

    /// <summary>
    /// Sets the target. An agent without a previous target heads straight for it until the next simulation step.
    /// </summary>
    public void SetTarget(Vector3 target, float desiredSpeed, float maxSpeed)
    {
        (Target, DesiredSpeed, MaxSpeed) = (target, desiredSpeed, maxSpeed);
        if (!HasTarget)
        {
            (Velocity, HasTarget) = (new Vector3(PreferredVelocity.X, 0f, PreferredVelocity.Y), true);
        }
    }

    /// <summary>Movement for a number of seconds. Ends at the target.</summary>
    public Vector3 GetDisplacement(float seconds)
    {
        var displacement = Velocity * seconds;
        var remaining = new Vector3(Target.X - Position.X, 0f, Target.Z - Position.Z);
        return displacement.LengthSquared() > remaining.LengthSquared() ? remaining : displacement;
    }

    /// <summary>Velocity that the agent would choose if it were alone.</summary>
    internal Vector2 PreferredVelocity =>
        Maths.Normalize(new Vector2(Target.X, Target.Z) - Place) * MathF.Min(DesiredSpeed, MaxSpeed);

    internal bool Avoids(AvoidanceAgent other) => !HasRightOfWay && (CollidesWith & other.Layer) != 0;
}
