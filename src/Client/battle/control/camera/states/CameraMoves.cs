using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Moves that several states of the camera make.</summary>
internal static class CameraMoves
{
    /// <param name="share">How much of the way it turns, up to 1.</param>
    public static void LookSoftlyAt(this Transform camera, Vector3 target, float share)
    {
        var way = target - camera.Position;
        if (way != default)
        {
            camera.Rotation = Maths.Slerp(camera.Rotation, Maths.LookRotation(way), Math.Clamp(share, 0f, 1f));
        }
    }

    /// <summary>Turns the camera around the vertical through a place, and keeps it where it looks from there.</summary>
    public static void Circle(this Transform camera, Vector3 centre, float degrees)
    {
        var turn = Maths.AngleAxis(degrees, Vector3.UnitY);
        camera.Position = centre + Vector3.Transform(camera.Position - centre, turn);
        camera.Rotation = turn * camera.Rotation;
    }
}
