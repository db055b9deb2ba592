using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Lets a decoration drift along the world's x axis, spin and grow, all by so much in a second.</summary>
public sealed class Artobj_MoveTurn : Component, IFrameUpdate
{
    [Authored]
    public float MoveSpeed;

    /// <summary>Degrees about its own y axis.</summary>
    [Authored]
    public float RotateSpeed;

    /// <summary>What is added to its size along each axis.</summary>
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
