using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Something that moves on level ground and keeps out of the way of others. Its owner tells where it is and where it
/// wants to go, and reads how to move; nothing moves by itself. Heights don't count.
/// </summary>
public sealed class AvoidanceAgent
{
    public float Radius { get; set; } = 1f;

    /// <summary>
    /// How large it really is, where it makes itself small to get past others: those whose bodies touch part.
    /// </summary>
    public float BodyRadius { get => field > 0f ? field : Radius; set; }

    /// <summary>How far ahead it looks, in seconds.</summary>
    public float TimeHorizon { get; set; } = 4f;

    /// <summary>The layers that it is on, one bit each.</summary>
    public int Layer { get; set; } = 1;

    /// <summary>It keeps out of the way of agents on these layers. Where only one of two does, it goes all the way.</summary>
    public int CollidesWith { get; set; } = -1;

    /// <summary>It flies as it is told, and leaves it to the others to get out of its way.</summary>
    public bool KeepsCourse { get; set; }

    /// <summary>Where it is. To be set in each frame.</summary>
    public Vector3 Position { get; set; }

    /// <summary>
    /// How it really moves, a second. To be set in each frame for what can't turn at once; others move as they choose.
    /// </summary>
    public Vector3? Movement { get; set; }

    /// <summary>Degrees a second.</summary>
    public float TurnSpeed { get; set; } = float.PositiveInfinity;

    public Vector3 Target { get; private set; }

    public float DesiredSpeed { get; private set; }

    public float MaxSpeed { get; private set; }

    /// <summary>The way a second that takes it to its target and past the others.</summary>
    public Vector3 Velocity { get; internal set; }

    internal bool HasCourse { get; private set; }

    internal Vector2 Place => new(Position.X, Position.Z);

    internal Vector2 Choice => new(Velocity.X, Velocity.Z);

    internal Vector2 Course => Movement is { } movement ? new Vector2(movement.X, movement.Z) : Choice;

    /// <summary>Until the next step, one that has had no target before goes straight there.</summary>
    public void SetTarget(Vector3 target, float desiredSpeed, float maxSpeed)
    {
        (Target, DesiredSpeed, MaxSpeed) = (target, desiredSpeed, maxSpeed);
        if (!HasCourse)
        {
            (Velocity, HasCourse) = (new Vector3(Wish.X, 0f, Wish.Y), true);
        }
    }

    /// <summary>How to move within some seconds; never beyond the target.</summary>
    public Vector3 MovementWithin(float seconds)
    {
        var way = Velocity * seconds;
        var left = new Vector3(Target.X - Position.X, 0f, Target.Z - Position.Z);
        return way.LengthSquared() > left.LengthSquared() ? left : way;
    }

    /// <summary>The way a second that it would make if it were alone.</summary>
    internal Vector2 Wish =>
        Maths.Normalize(new Vector2(Target.X, Target.Z) - Place) * MathF.Min(DesiredSpeed, MaxSpeed);

    internal bool Avoids(AvoidanceAgent other) => !KeepsCourse && (CollidesWith & other.Layer) != 0;
}
