using System.Diagnostics;
using System.Numerics;
using FleetEngine;

namespace XPlay;

// Flat shapes, drawn vertex by vertex.
public static partial class ShapeDrawer
{
    private const int CircleSegments = 64;

    private static readonly Vector3[] square =
        [new(-0.5f, -0.5f, 0f), new(-0.5f, 0.5f, 0f), new(0.5f, 0.5f, 0f), new(0.5f, -0.5f, 0f)];

    private static readonly Vector3[] squareOutline = [.. square, square[0]];

    /// <summary>Points of an arrow from the origin along the z axis. The head is visible from all sides.</summary>
    private static readonly Vector3[] arrow =
    [
        Vector3.Zero, Maths.Forward,
        Maths.Forward, new(0.1f, 0f, 0.8f), Maths.Forward, new(-0.1f, 0f, 0.8f),
        Maths.Forward, new(0f, 0.1f, 0.8f), Maths.Forward, new(0f, -0.1f, 0.8f),
    ];

    /// <summary>Draws a sector of a disc in the local xz plane.</summary>
    /// <param name="position">Centre of the disc.</param>
    /// <param name="from">Direction in which the sector starts, before the rotation.</param>
    /// <param name="angle">Degrees, clockwise seen from above.</param>
    /// <param name="duration">Duration in seconds of real time; 0 for this frame only.</param>
    /// <param name="depthTest">True to hide the shape behind closer objects. False to draw it on top of everything.</param>
    [Conditional("DEVELOPER")]
    public static void Arc(Vector3 position, Quaternion rotation, Vector3 from, float angle, float radius, Color color,
        float duration = 0f, bool depthTest = false) =>
        Arc(position, rotation, from, 0f, angle, 0f, radius, color, duration, depthTest);

    /// <summary>Draws the part of a sector between two angles and two radii.</summary>
    [Conditional("DEVELOPER")]
    public static void Arc(Vector3 position, Quaternion rotation, Vector3 from, float fromAngle, float toAngle,
        float innerRadius, float outerRadius, Color color, float duration = 0f, bool depthTest = false)
    {
        if (!TryAllocPrimitiveJob(
            out var job, ImmediatePrimitive.Quads, duration, depthTest, CullMode.Off, shaded: false))
        {
            return;
        }

        (job.matrix, job.useMatrix) = (CreateMatrix(position, rotation, Vector3.One), true);
        var arc = new ArcDirections(from, fromAngle, toAngle);
        for (var i = 0; i < arc.Count; i++)
        {
            job.AddVertex(new PrimitiveJob.Vertex(arc[i] * innerRadius, color));
            job.AddVertex(new PrimitiveJob.Vertex(arc[i] * outerRadius, color));
            job.AddVertex(new PrimitiveJob.Vertex(arc[i + 1] * outerRadius, color));
            job.AddVertex(new PrimitiveJob.Vertex(arc[i + 1] * innerRadius, color));
        }

        job.Submit();
    }

    /// <summary>
    /// Draws the outline of a sector; see <see cref="Arc(Vector3, Quaternion, Vector3, float, float, Color, float, bool)"/>.
    /// </summary>
    [Conditional("DEVELOPER")]
    public static void WireArc(Vector3 position, Quaternion rotation, Vector3 from, float angle, float radius,
        Color color, float duration = 0f, bool depthTest = false) =>
        WireArc(position, rotation, from, 0f, angle, 0f, radius, color, duration, depthTest);

    /// <summary>Draws the outline of the part of a sector between two angles and two radii.</summary>
    [Conditional("DEVELOPER")]
    public static void WireArc(Vector3 position, Quaternion rotation, Vector3 from, float fromAngle, float toAngle,
        float innerRadius, float outerRadius, Color color, float duration = 0f, bool depthTest = false)
    {
        if (!TryAllocPrimitiveJob(
            out var job, ImmediatePrimitive.LineStrip, duration, depthTest, CullMode.Off, shaded: false))
        {
            return;
        }

        (job.matrix, job.useMatrix) = (CreateMatrix(position, rotation, Vector3.One), true);
        var arc = new ArcDirections(from, fromAngle, toAngle);
        for (var i = 0; i <= arc.Count; i++)
        {
            job.AddVertex(new PrimitiveJob.Vertex(arc[i] * outerRadius, color));
        }

        for (var i = arc.Count; i >= 0; i--)
        {
            job.AddVertex(new PrimitiveJob.Vertex(arc[i] * innerRadius, color));
        }

        job.AddVertex(job.list[0]);
        job.Submit();
    }

    /// <summary>Draws a square perpendicular to the z axis. Its sides are one unit long at scale 1.</summary>
    [Conditional("DEVELOPER")]
    public static void Quad(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) =>
        AddShape(ImmediatePrimitive.Quads, square, CreateMatrix(position, rotation, scale), color, duration, depthTest);

    [Conditional("DEVELOPER")]
    public static void WireQuad(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) => AddShape(
        ImmediatePrimitive.LineStrip, squareOutline, CreateMatrix(position, rotation, scale), color, duration, depthTest);

    /// <summary>Draws the outline of an arrow along the z axis. It is one unit long at scale 1.</summary>
    [Conditional("DEVELOPER")]
    public static void WireArrow(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) =>
        AddShape(ImmediatePrimitive.Lines, arrow, CreateMatrix(position, rotation, scale), color, duration, depthTest);

    private static void AddShape(ImmediatePrimitive primitiveType, ReadOnlySpan<Vector3> vertices, Matrix4x4 matrix, Color color,
        float duration, bool depthTest)
    {
        if (TryAllocPrimitiveJob(out var job, primitiveType, duration, depthTest, CullMode.Off, shaded: false))
        {
            (job.matrix, job.useMatrix) = (matrix, true);
            foreach (var vertex in vertices)
            {
                job.AddVertex(new PrimitiveJob.Vertex(vertex, color));
            }

            job.Submit();
        }
    }

    /// <summary>Directions along an arc in equal steps. Limited to one full turn.</summary>
    private readonly struct ArcDirections
    {
        private readonly float startAngle;
        private readonly float angleStep;

        public ArcDirections(Vector3 from, float fromAngle, float toAngle)
        {
            var angle = Math.Clamp(toAngle - fromAngle, -360f, 360f);
            Count = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(angle) * CircleSegments / 360f));
            startAngle = MathF.Atan2(from.X, from.Z) + fromAngle * Maths.DegreesToRadians;
            angleStep = angle * Maths.DegreesToRadians / Count;
        }

        public int Count { get; }

        public Vector3 this[int index]
        {
            get
            {
                var (sin, cos) = MathF.SinCos(startAngle + index * angleStep);
                return new Vector3(sin, 0f, cos);
            }
        }
    }
}
