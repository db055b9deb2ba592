using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Turns its object towards the camera, except around locked axes.</summary>
public sealed class Billboard : Component, IFrameUpdate
{
    public enum Direction
    {
        Forward = 0,
        Back = 1,
        Up = 2,
        Down = 3,
        Left = 4,
        Right = 5,
    }

    /// <summary>Camera to face. Null uses the scene's main camera.</summary>
    public static Camera? mainCamera { get; set; }

    public static IReadOnlyList<Vector3> directionMap { get; } =
        [Maths.Forward, -Maths.Forward, Maths.Up, -Maths.Up, -Maths.Right, Maths.Right];

    /// <summary>World direction in which the upper side of the object points.</summary>
    [Authored]
    public Direction worldUp { get; set; } = Direction.Up;

    [Authored]
    public bool lockX { get; set; }

    [Authored]
    public bool lockY { get; set; }

    [Authored]
    public bool lockZ { get; set; }

    /// <summary>Rotation in degrees, 0 to 360 per axis.</summary>
    public Vector3 originRotation { get; private set; }

    public void FrameUpdate()
    {
        mainCamera = Exists(mainCamera) ? mainCamera : Camera.Main;
        if (mainCamera is null)
        {
            return;
        }

        Transform.Rotation = Maths.LookRotation(
            mainCamera.Transform.Position - Transform.Position, directionMap[(int)worldUp]);
        if (lockX || lockY || lockZ)
        {
            var currentEuler = Transform.LocalEuler;
            Transform.LocalEuler = new Vector3(
                lockX ? originRotation.X : currentEuler.X, lockY ? originRotation.Y : currentEuler.Y, lockZ ? originRotation.Z
                    : currentEuler.Z);
        }
    }

    protected override void OnCreated() => originRotation = Transform.LocalEuler;
}
