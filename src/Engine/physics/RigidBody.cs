using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Makes all colliders on its object and below one body: forces move it, and it and other bodies push each other apart.
/// Games that move it by writing its transform may do so every frame; contacts then push on from there. There is no
/// friction and no bouncing.
/// </summary>
public sealed class RigidBody : Component
{
    private float mass = 1f;

    [Authored]
    public float Mass
    {
        get => mass;
        set => mass = MathF.Max(value, 1e-4f);
    }

    /// <summary>
    /// How fast the body slows down: at 1 it loses its velocity at a rate that would stop it in a second.
    /// </summary>
    [Authored]
    public float Drag { get; set; }

    [Authored]
    public float AngularDrag { get; set; } = 0.05f;

    [Authored]
    public bool UseGravity { get; set; }

    /// <summary>Moved by its transform only: it pushes others and is not pushed.</summary>
    [Authored]
    public bool IsKinematic { get; set; }

    [Authored]
    public BodyConstraints Constraints { get; set; }

    /// <summary>Radians per second.</summary>
    [Authored]
    public float MaximumAngularVelocity { get; set; } = 7f;

    /// <summary>Units per second, from forces and contacts only: written transforms don't count.</summary>
    public Vector3 Velocity
    {
        get => Motion.Velocity.Linear;
        set => Motion.Velocity.Linear = value;
    }

    /// <summary>Radians per second about an axis of the world.</summary>
    public Vector3 AngularVelocity
    {
        get => Motion.Velocity.Angular;
        set => Motion.Velocity.Angular = value;
    }

    /// <summary>The position of the body's object in the world.</summary>
    public Vector3 Position
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    internal BodyMotion Motion { get; } = new();

    /// <summary>All its colliders, and the box around them, as they were in the last step.</summary>
    internal List<SolidCollider> Parts { get; } = [];

    internal Bounds Bounds { get; private set; }

    /// <summary>What the solver moves: nothing for a kinematic body.</summary>
    internal BodyMotion SolverMotion => IsKinematic ? BodyMotion.Fixed : Motion;

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force) =>
        Velocity += force * FactorOf(mode);

    /// <summary>
    /// Pushes away from a point, hardest next to it and not at all from the radius on. It strikes where the body's
    /// colliders are nearest, and so may set it spinning.
    /// </summary>
    /// <param name="radius">0 for a push that is the same everywhere.</param>
    /// <param name="lift">Lets the push come from so much further below.</param>
    public void AddExplosionForce(
        float force, Vector3 center, float radius, float lift = 0f, ForceMode mode = ForceMode.Force)
    {
        EngineHost.Current.Physics.Weigh(this);
        var struck = EngineHost.Current.Physics.ClosestPoint(this, center);
        var strength = radius > 0f ? 1f - Vector3.Distance(struck, center) / radius : 1f;
        var way = Maths.Normalize(struck - center + Maths.Up * lift);
        if (way == Vector3.Zero)
        {
            way = Maths.Normalize(Position - center);
        }

        if (strength > 0f)
        {
            var change = way * (force * strength * FactorOf(mode));
            Velocity += change;
            AngularVelocity += Vector3.Cross(struck - Motion.Center, change * mass) * Motion.InverseInertia;
        }
    }

    /// <summary>The nearest active body on an object or above it.</summary>
    internal static RigidBody? Above(Transform? place)
    {
        for (; place is not null; place = place.Parent)
        {
            if (place.Owner.GetComponent<RigidBody>() is { IsActiveAndEnabled: true } body)
            {
                return body;
            }
        }

        return null;
    }

    /// <summary>Takes in place, mass and constraints. The colliders are counted in after this.</summary>
    internal void BeginWeighing()
    {
        Parts.Clear();
        Motion.Begin(
            Transform.Position,
            mass,
            Free(BodyConstraints.FreezePositionX, BodyConstraints.FreezePositionY, BodyConstraints.FreezePositionZ),
            Free(BodyConstraints.FreezeRotationX, BodyConstraints.FreezeRotationY, BodyConstraints.FreezeRotationZ));
    }

    /// <summary>Counts a collider in. Triggers weigh nothing.</summary>
    internal void Include(SolidCollider part)
    {
        Bounds = Parts.Count == 0 ? part.WorldBounds : Bounds.Including(part.WorldBounds);
        Parts.Add(part);
        if (!part.IsTrigger)
        {
            Motion.Include(part.Solid);
        }
    }

    /// <summary>Brings gravity and drag into the velocities.</summary>
    internal void BeginStep(Vector3 gravity)
    {
        const float Step = Clock.PhysicsStep;
        BeginWeighing();
        ref var velocity = ref Motion.Velocity;
        velocity.Linear += UseGravity ? gravity * Motion.FreeWays * Step : Vector3.Zero;
        velocity.Linear *= MathF.Max(0f, 1f - Drag * Step);
        velocity.Angular *= MathF.Max(0f, 1f - AngularDrag * Step);
    }

    /// <summary>Moves the object by what the step came to.</summary>
    internal void EndStep()
    {
        const float Step = Clock.PhysicsStep;
        var spin = AngularVelocity.Length();
        if (spin > MaximumAngularVelocity)
        {
            AngularVelocity *= MaximumAngularVelocity / spin;
        }

        var way = Velocity + Motion.Push;
        if (IsKinematic || way == Vector3.Zero && AngularVelocity == Vector3.Zero)
        {
            return;
        }

        var turn = Maths.AngleAxis(AngularVelocity.Length() * Step * Maths.RadiansToDegrees, AngularVelocity);
        var arm = Transform.Position - Motion.Center;
        Transform.SetPositionAndRotation(
            Transform.Position + way * Step + (Vector3.Transform(arm, turn) - arm),
            Quaternion.Normalize(turn * Transform.Rotation));
    }

    protected override void OnEnabled() => EngineHost.Current.Physics.Add(this);

    protected override void OnDisabled() => EngineHost.Current.Physics.Remove(this);

    private float FactorOf(ForceMode mode) => mode switch
    {
        ForceMode.Force => Clock.PhysicsStep / mass,
        ForceMode.Acceleration => Clock.PhysicsStep,
        ForceMode.Impulse => 1f / mass,
        _ => 1f,
    };

    private Vector3 Free(BodyConstraints x, BodyConstraints y, BodyConstraints z)
    {
        return new Vector3(Along(x), Along(y), Along(z));

        float Along(BodyConstraints frozen) => (Constraints & frozen) == 0 ? 1f : 0f;
    }
}
