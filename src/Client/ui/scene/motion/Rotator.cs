/*
 * Each frame turns the object by speed times the frame time around every axis whose flag is set,
 * so the rate doesn't depend on the frame rate.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Rotates its object continuously around its local axes.</summary>
public sealed class Rotator : Component, IFrameUpdate
{
    /// <summary>Rotation speed in degrees per second.</summary>
    [Authored]
    public float speed;

    [Authored]
    public bool ForwardX;

    [Authored]
    public bool ForwardY;

    [Authored]
    public bool ForwardZ;

    [Authored]
    public bool ReverseX;

    [Authored]
    public bool ReverseY;

    [Authored]
    public bool ReverseZ;

    public void FrameUpdate()
    {
        // The turns are applied one after another, so their order affects the result when several
        // axes are enabled.
        RotateIfEnabled(ForwardX, Vector3.UnitX);
        RotateIfEnabled(ForwardY, Vector3.UnitY);
        RotateIfEnabled(ForwardZ, Vector3.UnitZ);
        // If only the two flags of one axis are set, their turns cancel out.
        RotateIfEnabled(ReverseX, -Vector3.UnitX);
        RotateIfEnabled(ReverseY, -Vector3.UnitY);
        RotateIfEnabled(ReverseZ, -Vector3.UnitZ);
    }

    private void RotateIfEnabled(bool isEnabled, Vector3 axis)
    {
        if (isEnabled)
        {
            Transform.Rotate(axis, speed * Clock.Delta);
        }
    }
}
