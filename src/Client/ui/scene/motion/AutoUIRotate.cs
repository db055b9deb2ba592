using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Rotates an object by a fixed angle in every frame, so it turns faster at higher frame rates.</summary>
public sealed class AutoUIRotate : Component, IFrameUpdate
{
    /// <summary>Rotation per frame in degrees, for each axis.</summary>
    [Authored]
    public Vector3 m_rotateSpeed;

    public void FrameUpdate() => Transform.LocalEuler += m_rotateSpeed;
}
