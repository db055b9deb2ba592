using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Moves a decoration along the world's x axis, rotates and scales it. All values are per second.</summary>
public sealed class Artobj_MoveTurn : Component, IFrameUpdate
{
    [Authored]
    public float MoveSpeed;

    /// <summary>Rotation speed in degrees per second around the local y axis.</summary>
    [Authored]
    public float RotateSpeed;

    /// <summary>Change of the scale along the x axis per second.</summary>
    [Authored]
    public float x;

    [Authored]
    public float y;

    [Authored]
    public float z;

    public void FrameUpdate()
    {
        Transform.Translate(new Vector3(MoveSpeed * Clock.Delta, 0f, 0f), inWorld: true);
        Transform.Rotate(Vector3.UnitY, RotateSpeed * Clock.Delta);
        Transform.LocalScale += new Vector3(x, y, z) * Clock.Delta;
    }
}
