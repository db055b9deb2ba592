using System.Numerics;

namespace FleetEngine;

/// <summary>Conversion between screen pixels (from the lower left corner) and local positions.</summary>
public sealed partial class UiRect
{
    /// <summary>Converts a screen position to local coordinates, with the pivot at (0, 0).</summary>
    /// <param name="screen">Screen position in pixels.</param>
    /// <param name="camera">Camera that draws the canvas; null if drawn directly to the screen.</param>
    /// <param name="local">Intersection of the view ray with the object's plane.</param>
    /// <returns>False if the view ray is parallel to the object's plane.</returns>
    public bool TryGetLocalPoint(Vector2 screen, Camera? camera, out Vector2 local)
    {
        var matrix = Transform.LocalToWorld;
        if (camera is null && matrix is { M11: not 0f, M12: 0f, M13: 0f, M21: 0f, M22: not 0f, M23: 0f, M33: not 0f })
        {
            // Fast path for objects without rotation. Most objects are, and hit tests run for all of them in every frame.
            local = new Vector2((screen.X - matrix.M41) / matrix.M11, (screen.Y - matrix.M42) / matrix.M22);
            return true;
        }

        local = default;
        var ray = camera is null
            ? new Ray(new Vector3(screen, -1e4f), Vector3.UnitZ)
            : camera.ScreenToRay(screen);
        if (!Matrix4x4.Invert(matrix, out var toLocal))
        {
            return false;
        }

        var start = Vector3.Transform(ray.Origin, toLocal);
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        if (MathF.Abs(direction.Z) < 1e-9f)
        {
            return false;
        }

        var hit = start - direction * (start.Z / direction.Z);
        local = new Vector2(hit.X, hit.Y);
        return true;
    }

    public bool ContainsScreenPoint(Vector2 screen, Camera? camera) =>
        TryGetLocalPoint(screen, camera, out var local) && rect.Contains(local);

    /// <summary>Converts a local position to a screen position.</summary>
    public Vector2 ToScreen(Vector2 local, Camera? camera)
    {
        var world = Transform.TransformPoint(new Vector3(local, 0f));
        var screen = camera?.WorldToScreen(world) ?? world;
        return new Vector2(screen.X, screen.Y);
    }
}
