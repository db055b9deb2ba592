using System.Numerics;

namespace FleetEngine;

public enum LineTextureMode
{
    /// <summary>Stretches the texture over the whole line.</summary>
    Stretch,

    /// <summary>Repeats the texture once per unit of length, multiplied by the material's texture scale.</summary>
    Tile,
}

/// <summary>
/// Draws a line through several points that always faces the camera. Shaders get the position along the line (0 to 1) in
/// uv.x, across it in uv.y, and along it with repetition in uv.z.
/// </summary>
[Authored]
public sealed class LineRenderer : Renderer
{
    private Vector3[] points = [];
    private Vector3[] worldPoints = [];
    private int count;

    /// <summary>Cached bounding box of the points, without the line's width.</summary>
    private Bounds? bounds;
    private Matrix4x4 boundsMatrix;

    /// <summary>Number of points. New points are at the origin; surplus ones are removed.</summary>
    public int PointCount
    {
        get => count;
        set
        {
            value = Math.Max(0, value);
            if (points.Length < value)
            {
                Array.Resize(ref points, Math.Max(value, points.Length * 2));
            }

            Array.Clear(points, Math.Min(count, value), points.Length - Math.Min(count, value));
            (count, bounds) = (value, null);
        }
    }

    /// <summary>Returns a copy of all points.</summary>
    public Vector3[] Points
    {
        get => points[..count];
        set
        {
            PointCount = value.Length;
            SetPoints(value);
        }
    }

    /// <summary>True if points are in world space, false if they are relative to the object.</summary>
    public bool UsesWorldSpace { get; set; } = true;

    public float StartWidth { get; set; } = 1f;

    public float EndWidth { get; set; } = 1f;

    /// <summary>Factor for the width at both ends of the line.</summary>
    public float WidthMultiplier { get; set; } = 1f;

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    public LineTextureMode TextureMode { get; set; }

    public override Bounds Bounds
    {
        get
        {
            var matrix = UsesWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
            if (bounds is null || matrix != boundsMatrix)
            {
                boundsMatrix = matrix;
                bounds = Bounds.FromPoints(points.AsSpan(0, count)).Transformed(matrix);
            }

            var width = MathF.Max(StartWidth, EndWidth) * WidthMultiplier;
            return bounds.Value with { Extents = bounds.Value.Extents + new Vector3(width) };
        }
    }

    public Vector3 GetPoint(int index) => index >= 0 && index < count ? points[index] : default;

    public void SetPoint(int index, Vector3 point)
    {
        if (index >= 0 && index < count)
        {
            points[index] = point;
            bounds = null;
        }
    }

    /// <summary>Replaces the first points. Doesn't change their number: surplus values are ignored.</summary>
    public void SetPoints(ReadOnlySpan<Vector3> values)
    {
        values[..Math.Min(count, values.Length)].CopyTo(points);
        bounds = null;
    }

    protected override void Draw(DrawList drawList)
    {
        if (count < 2 || SharedMaterial is not { } material)
        {
            return;
        }

        if (worldPoints.Length < count)
        {
            worldPoints = new Vector3[points.Length];
        }

        for (var i = 0; i < count; i++)
        {
            worldPoints[i] = UsesWorldSpace ? points[i] : Transform.TransformPoint(points[i]);
        }

        var item = CreateItem(material, Transform.LocalToWorld);
        item.Distance = Vector3.Dot(Bounds.Center - drawList.ViewerPosition, drawList.Forward);
        var repeats = TextureMode == LineTextureMode.Tile;
        new Ribbon(StartWidth * WidthMultiplier, EndWidth * WidthMultiplier, StartColor, EndColor, repeats)
            .AddTo(drawList, item, worldPoints.AsSpan(0, count));
    }
}
