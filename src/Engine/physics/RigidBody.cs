using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Rigid body made of all colliders on its object and below. Moved by forces and contacts. Its transform may be set every
/// frame; contacts then continue from there. There is no friction or bounciness.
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

    /// <summary>Linear damping: velocity lost per second, as a fraction of the current velocity.</summary>
    [Authored]
    public float Drag { get; set; }

    [Authored]
    public float AngularDrag { get; set; } = 0.05f;

    [Authored]
    public bool UseGravity { get; set; }

    /// <summary>True if forces and contacts don't move this body. It still pushes others.</summary>
    [Authored]
    public bool IsKinematic { get; set; }

    [Authored]
    public BodyConstraints Constraints { get; set; }

    /// <summary>Maximum rotation speed in radians per second.</summary>
    [Authored]
    public float MaximumAngularVelocity { get; set; } = 7f;

    /// <summary>
    /// Speed and direction in units per second. Covers movement from forces and contacts, not from setting the
    /// transform.
    /// </summary>
    public Vector3 Velocity
    {
        get => Motion.Velocity.Linear;
        set => Motion.Velocity.Linear = value;
    }

    /// <summary>Rotation speed in radians per second about each world axis.</summary>
    public Vector3 AngularVelocity
    {
        get => Motion.Velocity.Angular;
        set => Motion.Velocity.Angular = value;
    }

    /// <summary>World position of the body's object.</summary>
    public Vector3 Position
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    internal BodyMotion Motion { get; } = new();

    /// <summary>Colliders of this body and their combined bounds, as of the last physics step.</summary>
    internal List<SolidCollider> Parts { get; } = [];

    internal Bounds Bounds { get; private set; }

    /// <summary>Motion that contacts act on; immovable for a kinematic body.</summary>
    internal BodyMotion SolverMotion => IsKinematic ? BodyMotion.Fixed : Motion;

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force) =>
        Velocity += force * FactorOf(mode);

    /// <summary>
    /// Applies an explosion force, strongest at the centre and zero at the radius. It acts on the closest point of the
    /// body's colliders, so the body may start to rotate.
    /// </summary>
    /// <param name="radius">0 for a force that is equal at any distance.</param>
    /// <param name="lift">Moves the origin of the force down by this distance, to throw bodies upwards.</param>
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

    /// <summary>Finds the nearest active body on an object or its ancestors.</summary>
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

    /// <summary>
    /// Resets the motion to the current position, mass and constraints. Call <see cref="Include"/> for each collider after
    /// this.
    /// </summary>
    internal void BeginWeighing()
    {
        Parts.Clear();
        Motion.Begin(
            Transform.Position,
            mass,
            Free(BodyConstraints.FreezePositionX, BodyConstraints.FreezePositionY, BodyConstraints.FreezePositionZ),
            Free(BodyConstraints.FreezeRotationX, BodyConstraints.FreezeRotationY, BodyConstraints.FreezeRotationZ));
    }

    /// <summary>Adds a collider. Triggers have no mass.</summary>
    internal void Include(SolidCollider part)
    {
        Bounds = Parts.Count == 0 ? part.WorldBounds : Bounds.Including(part.WorldBounds);
        Parts.Add(part);
        if (!part.IsTrigger)
        {
            Motion.Include(part.Solid);
        }
    }

    /// <summary>Applies gravity and drag to the velocities.</summary>
    internal void BeginStep(Vector3 gravity)
    {
        const float Step = Clock.PhysicsStep;
        BeginWeighing();
        ref var velocity = ref Motion.Velocity;
        velocity.Linear += UseGravity ? gravity * Motion.FreeWays * Step : Vector3.Zero;
        velocity.Linear *= MathF.Max(0f, 1f - Drag * Step);
        velocity.Angular *= MathF.Max(0f, 1f - AngularDrag * Step);
    }

    /// <summary>Applies the velocities to the transform.</summary>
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
