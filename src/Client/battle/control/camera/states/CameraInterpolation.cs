using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Interpolation steps for smooth camera movement. <c>share</c> is the fraction of the remaining way to cover, clamped to
/// 0..1.
/// </summary>
internal static class CameraInterpolation
{
    public static void LerpTo(this Transform camera, Vector3 position, float fraction) =>
        camera.Position = Vector3.Lerp(camera.Position, position, Maths.Clamp01(fraction));

    public static void SlerpTo(this Transform camera, Quaternion rotation, float fraction) =>
        camera.Rotation = Maths.Slerp(camera.Rotation, rotation, Maths.Clamp01(fraction));

    public static void SlerpLookAt(this Transform camera, Vector3 target, float fraction)
    {
        var direction = target - camera.Position;
        if (direction != default)
        {
            camera.SlerpTo(Maths.LookRotation(direction), fraction);
        }
    }
}
