using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Turns an object a little in every frame, whatever the frame rate is.</summary>
public sealed class AutoUIRotate : Component, IFrameUpdate
{
    /// <summary>Degrees around each axis.</summary>
    [Authored]
    public Vector3 m_rotateSpeed;

    public void FrameUpdate() => Transform.LocalEuler += m_rotateSpeed;
}
