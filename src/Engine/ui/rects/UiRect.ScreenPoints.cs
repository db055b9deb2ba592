using System.Numerics;

namespace FleetEngine;

/// <summary>Conversion between screen pixels (from the lower left corner) and local positions.</summary>
public sealed partial class UiRect
{
    /// <summary>Converts a screen position to local coordinates, with the pivot at (0, 0).</summary>
    /// <param name="screenPoint">Screen position in pixels.</param>
    /// <param name="camera">Camera that draws the canvas; null if drawn directly to the screen.</param>
    /// <param name="localPoint">Intersection of the view ray with the object's plane.</param>
    /// <returns>False if the view ray is parallel to the object's plane.</returns>
    public bool TryGetLocalPoint(Vector2 screenPoint, Camera? camera, out Vector2 localPoint)
    {
        var matrix = Transform.LocalToWorld;
        if (camera is null && matrix is { M11: not 0f, M12: 0f, M13: 0f, M21: 0f, M22: not 0f, M23: 0f, M33: not 0f })
        {
            // Fast path for objects without rotation. Most objects are, and hit tests run for all of them in every frame.
            localPoint = new Vector2((screenPoint.X - matrix.M41) / matrix.M11, (screenPoint.Y - matrix.M42) / matrix.M22);
            return true;
        }

        localPoint = default;
        var ray = camera is null
            ? new Ray(new Vector3(screenPoint, -1e4f), Vector3.UnitZ)
            : camera.ScreenToRay(screenPoint);
        if (!Matrix4x4.Invert(matrix, out var worldToLocal))
        {
            return false;
        }

        var origin = Vector3.Transform(ray.Origin, worldToLocal);
        var direction = Vector3.TransformNormal(ray.Direction, worldToLocal);
        if (MathF.Abs(direction.Z) < 1e-9f)
        {
            return false;
        }

        var hit = origin - direction * (origin.Z / direction.Z);
        localPoint = new Vector2(hit.X, hit.Y);
        return true;
    }

    public bool ContainsScreenPoint(Vector2 screenPoint, Camera? camera) =>
        TryGetLocalPoint(screenPoint, camera, out var local) && rect.Contains(local);

    /// <summary>Converts a local position to a screen position.</summary>
    public Vector2 ToScreen(Vector2 local, Camera? camera)
    {
        var world = Transform.TransformPoint(new Vector3(local, 0f));
        var screen = camera?.WorldToScreen(world) ?? world;
        return new Vector2(screen.X, screen.Y);
    }
}
