using System.Numerics;
using FleetEngine;

namespace FleetClient;

internal static class AreaOutline
{
    /// <summary>Draws a closed line around an area.</summary>
    /// <param name="corners">x and z of each corner, in world units.</param>
    public static void DrawOutline(this LineRenderer line, Vector2[] corners)
    {
        line.PointCount = corners.Length == 0 ? 0 : corners.Length + 1;
        for (var i = 0; i < line.PointCount; i++)
        {
            var corner = corners[i % corners.Length];
            line.SetPoint(i, new Vector3(corner.X, 0f, corner.Y));
        }
    }
}
