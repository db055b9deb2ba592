using System.Numerics;

namespace FleetEngine;

/// <summary>Conversions between world and screen coordinates.</summary>
public sealed partial class Camera
{
    /// <summary>Converts world to camera space: x right, y up, z forwards. Ignores the object's scale.</summary>
    public Matrix4x4 WorldToView =>
        Matrix4x4.CreateTranslation(-Transform.Position)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));

    /// <summary>Converts camera space to clip space, with depth from -1 to 1.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var depth = MathF.Max(Far - Near, 1e-4f);
            var projection = default(Matrix4x4);
            if (IsOrthographic)
            {
                projection.M11 = 1f / (OrthographicSize * Aspect);
                projection.M22 = 1f / OrthographicSize;
                projection.M33 = 2f / depth;
                projection.M43 = -(Far + Near) / depth;
                projection.M44 = 1f;
                return projection;
            }

            var focalLength = 1f / MathF.Tan(FieldOfView * Maths.DegreesToRadians / 2f);
            projection.M11 = focalLength / MathF.Max(Aspect, LeastAspect);
            projection.M22 = projection.M11 * Aspect;
            projection.M31 = Shift.X / Aspect;
            projection.M32 = Shift.Y;
            projection.M33 = (Far + Near) / depth;
            projection.M34 = 1f;
            projection.M43 = -2f * Far * Near / depth;
            return projection;
        }
    }

    public Matrix4x4 WorldToClip => WorldToView * Projection;

    /// <summary>Returns x and y from 0 to 1 within the image, and the distance in front of the camera as z.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var view = Vector3.Transform(world, WorldToView);
        var clip = Vector4.Transform(new Vector4(view, 1f), Projection);
        var inverseW = MathF.Abs(clip.W) < 1e-7f ? 0f : 1f / clip.W;
        return new Vector3(clip.X * inverseW * 0.5f + 0.5f, clip.Y * inverseW * 0.5f + 0.5f, view.Z);
    }

    /// <summary>Returns x and y in pixels, and the distance in front of the camera as z.</summary>
    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));

    /// <summary>Converts a viewport position to a world point; z is the distance in front of the camera.</summary>
    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        var projection = Projection;
        var x = (viewport.X * 2f - 1f - projection.M31) / projection.M11;
        var y = (viewport.Y * 2f - 1f - projection.M32) / projection.M22;
        var depthScale = IsOrthographic ? 1f : viewport.Z;
        return Transform.Position
            + Vector3.Transform(new Vector3(x * depthScale, y * depthScale, viewport.Z), Transform.Rotation);
    }

    /// <summary>
    /// World direction of an image position from -1 to 1. Not normalised: it is longer towards the edges.
    /// </summary>
    internal Vector3 ViewToWorld(float x, float y)
    {
        var projection = Projection;
        var direction = IsOrthographic ? Vector3.UnitZ
            : new Vector3((x - projection.M31) / projection.M11, (y - projection.M32) / projection.M22, 1f);
        return Vector3.Transform(direction, Transform.Rotation);
    }

    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(ScreenToViewport(screen));

    /// <summary>Ray from the near plane through a screen position.</summary>
    public Ray ScreenToRay(Vector2 screen)
    {
        var viewport = ScreenToViewport(new Vector3(screen, Near));
        var start = ViewportToWorld(viewport);
        return new Ray(start, ViewportToWorld(viewport with { Z = Near + 1f }) - start);
    }

    public Vector3 ScreenToViewport(Vector3 screen)
    {
        var area = PixelArea;
        return new Vector3(
            (screen.X - area.X) / Math.Max(1, area.Width),
            (screen.Y - area.Y) / Math.Max(1, area.Height),
            screen.Z);
    }

    public Vector3 ViewportToScreen(Vector3 viewport)
    {
        var area = PixelArea;
        return new Vector3(area.X + viewport.X * area.Width, area.Y + viewport.Y * area.Height, viewport.Z);
    }
}
