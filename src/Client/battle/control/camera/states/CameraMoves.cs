using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Interpolation steps for smooth camera movement. <c>share</c> is the fraction of the remaining way to cover, clamped to
/// 0..1.
/// </summary>
internal static class CameraMoves
{
    public static void MoveSoftlyTo(this Transform camera, Vector3 position, float share) =>
        camera.Position = Vector3.Lerp(camera.Position, position, Maths.Clamp01(share));

    public static void TurnSoftlyTo(this Transform camera, Quaternion rotation, float share) =>
        camera.Rotation = Maths.Slerp(camera.Rotation, rotation, Maths.Clamp01(share));

    public static void LookSoftlyAt(this Transform camera, Vector3 target, float share)
    {
        var way = target - camera.Position;
        if (way != default)
        {
            camera.TurnSoftlyTo(Maths.LookRotation(way), share);
        }
    }
}
