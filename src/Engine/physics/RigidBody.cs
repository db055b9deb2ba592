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
    internal BodyMotion SolverMotion => IsKinematic ? BodyMotion.Immovable : Motion;

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force) =>
        Velocity += force * GetVelocityFactor(mode);

    /// <summary>
    /// Applies an explosion force, strongest at the centre and zero at the radius. It acts on the closest point of the
    /// body's colliders, so the body may start to rotate.
    /// </summary>
    /// <param name="radius">0 for a force that is equal at any distance.</param>
    public void AddExplosionForce(float force, Vector3 center, float radius, ForceMode mode = ForceMode.Force)
    {
        EngineHost.Current.Physics.UpdateMass(this);
        var closestPoint = EngineHost.Current.Physics.ClosestPoint(this, center);
        var strength = radius > 0f ? 1f - Vector3.Distance(closestPoint, center) / radius : 1f;
        var direction = Maths.Normalize(closestPoint - center);
        if (direction == Vector3.Zero)
        {
            direction = Maths.Normalize(Position - center);
        }

        if (strength > 0f)
        {
            var velocityChange = direction * (force * strength * GetVelocityFactor(mode));
            Velocity += velocityChange;
            AngularVelocity += Vector3.Cross(closestPoint - Motion.Center, velocityChange * mass) * Motion.InverseInertia;
        }
    }

    /// <summary>Finds the nearest active body on an object or its ancestors.</summary>
    internal static RigidBody? FindInParents(Transform? transform)
    {
        for (; transform is not null; transform = transform.Parent)
        {
            if (transform.Owner.GetComponent<RigidBody>() is { IsActiveAndEnabled: true } body)
            {
                return body;
            }
        }

        return null;
    }

    /// <summary>
    /// Resets the motion to the current position, mass and constraints. Call <see cref="AddCollider"/> for each collider after
    /// this.
    /// </summary>
    internal void BeginMassUpdate()
    {
        Parts.Clear();
        Motion.Reset(
            Transform.Position,
            mass,
            GetFreeAxes(BodyConstraints.FreezePositionX, BodyConstraints.FreezePositionY, BodyConstraints.FreezePositionZ),
            GetFreeAxes(BodyConstraints.FreezeRotationX, BodyConstraints.FreezeRotationY, BodyConstraints.FreezeRotationZ));
    }

    /// <summary>Adds a collider. Triggers have no mass.</summary>
    internal void AddCollider(SolidCollider collider)
    {
        Bounds = Parts.Count == 0 ? collider.WorldBounds : Bounds.Union(collider.WorldBounds);
        Parts.Add(collider);
        if (!collider.IsTrigger)
        {
            Motion.AddCollider(collider.Solid);
        }
    }

    /// <summary>Applies gravity and drag to the velocities.</summary>
    internal void BeginStep(Vector3 gravity)
    {
        const float Step = Clock.PhysicsStep;
        BeginMassUpdate();
        ref var velocity = ref Motion.Velocity;
        velocity.Linear += UseGravity ? gravity * Motion.FreeDirections * Step : Vector3.Zero;
        velocity.Linear *= MathF.Max(0f, 1f - Drag * Step);
        velocity.Angular *= MathF.Max(0f, 1f - AngularDrag * Step);
    }

    /// <summary>Applies the velocities to the transform.</summary>
    internal void EndStep()
    {
        const float Step = Clock.PhysicsStep;
        var angularSpeed = AngularVelocity.Length();
        if (angularSpeed > MaximumAngularVelocity)
        {
            AngularVelocity *= MaximumAngularVelocity / angularSpeed;
        }

        var velocity = Velocity + Motion.SeparationVelocity;
        if (IsKinematic || velocity == Vector3.Zero && AngularVelocity == Vector3.Zero)
        {
            return;
        }

        var rotation = Maths.AngleAxis(AngularVelocity.Length() * Step * Maths.RadiansToDegrees, AngularVelocity);
        var offset = Transform.Position - Motion.Center;
        Transform.SetPositionAndRotation(
            Transform.Position + velocity * Step + (Vector3.Transform(offset, rotation) - offset),
            Quaternion.Normalize(rotation * Transform.Rotation));
    }

    protected override void OnEnabled() => EngineHost.Current.Physics.AddBody(this);

    protected override void OnDisabled() => EngineHost.Current.Physics.RemoveBody(this);

    private float GetVelocityFactor(ForceMode mode) => mode switch
    {
        ForceMode.Force => Clock.PhysicsStep / mass,
        ForceMode.Acceleration => Clock.PhysicsStep,
        ForceMode.Impulse => 1f / mass,
        _ => 1f,
    };

    private Vector3 GetFreeAxes(BodyConstraints x, BodyConstraints y, BodyConstraints z)
    {
        return new Vector3(FreeFactor(x), FreeFactor(y), FreeFactor(z));

        float FreeFactor(BodyConstraints constraint) => (Constraints & constraint) == 0 ? 1f : 0f;
    }
}
