using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Fragment of a destroyed object.</summary>
public sealed class FragmentData(RigidBody body, float delayDissolve)
{
    public RigidBody body { get; } = body;

    /// <summary>Component that dissolves the fragment. Null if the fragment doesn't dissolve.</summary>
    public DissolveComponent? dissolve { get; } = body.GetComponent<DissolveComponent>();

    /// <summary>Delay before dissolving, in seconds after the explosion.</summary>
    public float delayDissolve { get; } = delayDissolve;

    public bool startDissolve { get; set; }

    /// <summary>Original position in the intact object.</summary>
    public Vector3 OriginPos { get; } = body.Transform.LocalPosition;

    /// <summary>Returns the fragment to its original position and state.</summary>
    public void Reset()
    {
        (body.Velocity, body.AngularVelocity, body.Enabled) = (Vector3.Zero, Vector3.Zero, true);
        (body.Transform.LocalPosition, body.Transform.LocalRotation) = (OriginPos, Quaternion.Identity);
        startDissolve = false;
        dissolve?.RecoverDissolve();
    }
}
