using System.Numerics;

namespace FleetEngine;

public enum FillKind
{
    Horizontal,
    Vertical,

    /// <summary>Shows a sector that opens around a corner, up to 90 degrees.</summary>
    Radial90,

    /// <summary>Shows a sector that opens around the middle of an edge, up to 180 degrees.</summary>
    Radial180,

    /// <summary>Shows a sector that opens around the centre, up to 360 degrees.</summary>
    Radial360,
}

internal readonly record struct FillSettings(FillKind Kind, int Origin, float Amount, bool IsClockwise);

/// <summary>Creates the meshes of images.</summary>
internal static class ImageMesher
{
    /// <summary>
    /// Maximum number of tiles of a repeated sprite. If there would be more, the sprite is stretched instead.
    /// </summary>
    private const int MaxTiles = 4096;

    /// <summary>Corners as fractions of the size, counter-clockwise from the lower left.</summary>
    private static readonly Vector2[] corners = [Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY];

    /// <param name="uv">Texture coordinates: left, bottom, right, top.</param>
    /// <param name="filling">Null fills the whole rectangle.</param>
    public static void FillMesh(UiMesh mesh, Rect area, Vector4 uv, Color32 color, FillSettings? filling)
    {
        if (filling is not { Amount: < 1f } fill)
        {
            mesh.AddQuad(area, uv, color);
            return;
        }

        if (fill.Amount <= 0f)
        {
            return;
        }

        if (fill.Kind is FillKind.Horizontal or FillKind.Vertical)
        {
            var fraction = fill.Kind == FillKind.Horizontal ? new Vector2(fill.Amount, 1f) : new Vector2(1f, fill.Amount);
            var start = fill.Origin == 0 ? Vector2.Zero : Vector2.One - fraction;
            mesh.AddQuad(
                new Rect(area.Min + area.Size * start, area.Size * fraction), GetSubUv(uv, start, start + fraction), color);
            return;
        }

        AddRadialFill(mesh, area, uv, color, fill);
    }

    /// <summary>Creates a nine-slice mesh: corners keep their size, edges stretch in one direction.</summary>
    public static void AddSliced(UiMesh mesh, Rect area, Sprite sprite, Color32 color)
    {
        var unit = 100f / sprite.PixelsPerUnit;
        var border = sprite.Border * unit;
        // Scale down borders that don't fit.
        var scale = MathF.Min(1f, MathF.Min(
            area.Width / MathF.Max(border.X + border.Z, 1e-3f), area.Height / MathF.Max(border.Y + border.W, 1e-3f)));
        Span<float> x = [area.X, area.X + border.X * scale, area.Max.X - border.Z * scale, area.Max.X];
        Span<float> y = [area.Y, area.Y + border.Y * scale, area.Max.Y - border.W * scale, area.Max.Y];
        var uvBorder = sprite.Border / new Vector4(
            sprite.Texture.Width, sprite.Texture.Height, sprite.Texture.Width, sprite.Texture.Height);
        var uv = sprite.Uv;
        Span<float> u = [uv.X, uv.X + uvBorder.X, uv.Z - uvBorder.Z, uv.Z];
        Span<float> v = [uv.Y, uv.Y + uvBorder.Y, uv.W - uvBorder.W, uv.W];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var slice = new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                if (slice is { Width: > 0f, Height: > 0f })
                {
                    mesh.AddQuad(slice, new Vector4(u[column], v[row], u[column + 1], v[row + 1]), color);
                }
            }
        }
    }

    public static void AddTiled(UiMesh mesh, Rect area, Sprite sprite, Vector2 size, Color32 color)
    {
        size = Vector2.Max(size, Vector2.One);
        if (area.Width / size.X * (area.Height / size.Y) > MaxTiles)
        {
            mesh.AddQuad(area, sprite.Uv, color);
            return;
        }

        for (var y = 0f; y < area.Height; y += size.Y)
        {
            for (var x = 0f; x < area.Width; x += size.X)
            {
                var visibleSize = Vector2.Min(size, area.Size - new Vector2(x, y));
                var tile = new Rect(area.Min + new Vector2(x, y), visibleSize);
                mesh.AddQuad(tile, GetSubUv(sprite.Uv, Vector2.Zero, visibleSize / size), color);
            }
        }
    }

    /// <summary>
    /// Creates a triangle fan for radial filling. Adds a vertex at each corner of the rectangle that is passed.
    /// </summary>
    private static void AddRadialFill(UiMesh mesh, Rect area, Vector4 uv, Color32 color, FillSettings fill)
    {
        var (center, start, sweep) = GetFan(fill);
        var turnSign = fill.IsClockwise ? -1f : 1f;
        start = fill.IsClockwise ? start + sweep : start;
        var end = sweep * fill.Amount;
        Span<float> angles = [0f, end, end, end, end, end];
        var count = 1;
        foreach (var corner in corners)
        {
            var direction = (corner - center) * area.Size;
            if (direction != Vector2.Zero)
            {
                var angle =
                    Maths.WrapDegrees(turnSign * (MathF.Atan2(direction.Y, direction.X) * Maths.RadiansToDegrees - start));
                if (angle > 0f && angle < end)
                {
                    angles[count++] = angle;
                }
            }
        }

        angles[..count].Sort();
        angles[count] = end;
        for (var i = 0; i < count; i++)
        {
            mesh.AddTriangle(
                CreateVertex(center), CreateVertex(GetEdgePoint(center, area.Size, start + turnSign * angles[i])),
                CreateVertex(GetEdgePoint(center, area.Size, start + turnSign * angles[i + 1])));
        }

        Vertex CreateVertex(Vector2 fraction) => new(
            new Vector3(area.Min + area.Size * fraction, 0f), color,
            new Vector2(uv.X, uv.Y) + new Vector2(uv.Z - uv.X, uv.W - uv.Y) * fraction);
    }

    /// <summary>
    /// Returns the centre of rotation as a fraction of the size, and the range of angles that the rectangle covers from
    /// there.
    /// </summary>
    private static (Vector2 Middle, float Start, float Sweep) GetFan(FillSettings fill) => fill.Kind switch
    {
        FillKind.Radial90 => (corners[fill.Origin & 3], fill.Origin * 90f, 90f),
        FillKind.Radial180 => (
            (corners[fill.Origin & 3] + corners[(fill.Origin + 1) & 3]) / 2f, fill.Origin * 90f, 180f),
        _ => (new Vector2(0.5f), fill.Origin * 90f - 90f, 360f),
    };

    /// <summary>Intersection of a ray with the edge of the rectangle, as a fraction of its size.</summary>
    private static Vector2 GetEdgePoint(Vector2 center, Vector2 size, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Maths.DegreesToRadians);
        var direction = new Vector2(cos, sin) / Vector2.Max(size, new Vector2(1e-3f));
        var x = MathF.Abs(direction.X) < 1e-9f ? float.MaxValue : ((direction.X > 0f ? 1f : 0f) - center.X) / direction.X;
        var y = MathF.Abs(direction.Y) < 1e-9f ? float.MaxValue : ((direction.Y > 0f ? 1f : 0f) - center.Y) / direction.Y;
        return Vector2.Clamp(center + direction * MathF.Max(0f, MathF.Min(x, y)), Vector2.Zero, Vector2.One);
    }

    private static Vector4 GetSubUv(Vector4 uv, Vector2 from, Vector2 to)
    {
        var size = new Vector2(uv.Z - uv.X, uv.W - uv.Y);
        return new Vector4(uv.X, uv.Y, uv.X, uv.Y)
            + new Vector4(size * from, size.X * to.X, size.Y * to.Y);
    }
}
