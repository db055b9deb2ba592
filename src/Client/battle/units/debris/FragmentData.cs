using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>One piece of something broken.</summary>
public sealed class FragmentData(RigidBody body, float delayDissolve)
{
    public RigidBody body { get; } = body;

    /// <summary>None for a piece that stays until all are gone.</summary>
    public DissolveComponent? dissolve { get; } = body.GetComponent<DissolveComponent>();

    /// <summary>Seconds after the explosion.</summary>
    public float delayDissolve { get; } = delayDissolve;

    public bool startDissolve { get; set; }

    /// <summary>Its place in the whole.</summary>
    public Vector3 OriginPos { get; } = body.Transform.LocalPosition;

    /// <summary>Back to its place, as if nothing had happened.</summary>
    public void Reset()
    {
        (body.Velocity, body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        (body.Transform.LocalPosition, body.Transform.LocalRotation) = (OriginPos, Quaternion.Identity);
        startDissolve = false;
        dissolve?.RecoverDissolve();
    }
}
