using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Puts flat faces together to a mesh for the hull shaders. Each face is lit as a plane and knows the way to its edges,
/// which the shaders draw as fine lines of light. Paint is the vertices' colour, its alpha how much the face glows.
/// Channels: uv0 the place from above, uv1 distances to four edges, uv2.x how far the team's colour covers the paint;
/// the tangent is the smooth normal that outlines grow along.
/// </summary>
public sealed class MeshBuilder
{
    /// <summary>Distance to an edge that is not to be seen.</summary>
    private const float Hidden = 1e3f;

    /// <summary>How far the edge of a cut reaches towards its middle.</summary>
    private const float TornWidth = 0.35f;

    private readonly List<Vertex> vertices = [];
    private readonly List<int> indices = [];
    private readonly MeshCutter? cutter;

    public MeshBuilder()
    {
    }

    /// <summary>Builds only what lies behind these planes, which close what they cut.</summary>
    public MeshBuilder(IReadOnlyList<Plane> cuts) => cutter = new MeshCutter(cuts);

    public Color Paint { get; set; } = Color.Grey;

    /// <summary>0 for painted metal, 1 for what shines by itself.</summary>
    public float Glow { get; set; }

    /// <summary>0 to 1: how far the team's colour covers the paint.</summary>
    public float Team { get; set; }

    /// <summary>The edge of what a plane has cut, its alpha how much that glows.</summary>
    public Color Torn { get; set; } = Color.Grey;

    /// <summary>What is seen within that edge.</summary>
    public Color Inside { get; set; } = Color.Black;

    /// <summary>Applied to all faces that follow.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    /// <summary>Adds each face that follows a second time on the other side of the x axis.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>
    /// A flat face of three or four corners that faces away from a point inside the body. Bits of the mask hide the
    /// edges that start at the corner of the same number.
    /// </summary>
    public void Face(ReadOnlySpan<Vector3> corners, Vector3 inside, int hiddenEdges = 0)
    {
        Add(corners, inside, hiddenEdges, Vector3.One);
        if (IsMirrored)
        {
            Add(corners, inside, hiddenEdges, new Vector3(-1, 1, 1));
        }
    }

    /// <summary>A skin over cross sections with the same number of corners each, closed at both ends.</summary>
    public void Loft(params ReadOnlySpan<Vector3[]> rings)
    {
        cutter?.Begin();
        for (var i = 0; i + 1 < rings.Length; i++)
        {
            var (near, far) = (rings[i], rings[i + 1]);
            var inside = (CenterOf(near) + CenterOf(far)) / 2;
            for (var corner = 0; corner < near.Length; corner++)
            {
                var next = (corner + 1) % near.Length;
                Face([near[corner], near[next], far[next], far[corner]], inside);
            }
        }

        var body = (CenterOf(rings[0]) + CenterOf(rings[^1])) / 2;
        Cap(rings[0], body);
        Cap(rings[^1], body);
        CloseCuts();
    }

    /// <summary>Closes a body that was put together from single faces, where planes have cut it.</summary>
    public void CloseCuts()
    {
        foreach (var (ring, normal) in cutter?.Close() ?? [])
        {
            var middle = new Vertex
            {
                Position = ring.Aggregate(Vector3.Zero, static (sum, corner) => sum + corner.Position) / ring.Count,
                Normal = normal, Color = Inside, Uv1 = new Vector4(Hidden),
            };
            for (var i = 0; i < ring.Count; i++)
            {
                var (a, b) = (At(ring[i], 1f), At(ring[(i + 1) % ring.Count], 1f));
                var (c, d) = (At(b, 1f - TornWidth), At(a, 1f - TornWidth));
                Add([a, b, c, d], isTurned: true);
                Add([middle, d, c], isTurned: true);
            }

            Vertex At(in Vertex corner, float share) => middle with
            {
                Position = Vector3.Lerp(middle.Position, corner.Position, share), Color = share < 1f ? Inside : Torn,
            };
        }
    }

    /// <summary>A flat end of any convex shape.</summary>
    public void Cap(ReadOnlySpan<Vector3> ring, Vector3 inside)
    {
        var center = CenterOf(ring);
        for (var i = 0; i < ring.Length; i++)
        {
            Face([ring[i], ring[(i + 1) % ring.Length], center], inside, hiddenEdges: 0b110);
        }
    }

    /// <summary>A box by its middle and whole size; the top can be narrower than the base.</summary>
    public void Box(Vector3 center, Vector3 size, float taper = 1f)
    {
        var half = size / 2;
        Loft(Ring(-half.Y, 1f), Ring(half.Y, taper));

        Vector3[] Ring(float y, float scale) =>
        [
            center + new Vector3(-half.X * scale, y, -half.Z * scale),
            center + new Vector3(-half.X * scale, y, half.Z * scale),
            center + new Vector3(half.X * scale, y, half.Z * scale),
            center + new Vector3(half.X * scale, y, -half.Z * scale),
        ];
    }

    public Mesh Build(string name)
    {
        SmoothTangents();
        var mesh = new Mesh(name);
        mesh.Set([.. vertices], [.. indices]);
        return mesh;
    }

    private static Vector3 CenterOf(ReadOnlySpan<Vector3> points)
    {
        var sum = Vector3.Zero;
        foreach (var point in points)
        {
            sum += point;
        }

        return sum / points.Length;
    }

    private void Add(ReadOnlySpan<Vector3> corners, Vector3 inside, int hiddenEdges, Vector3 mirror)
    {
        Span<Vector3> places = stackalloc Vector3[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            places[i] = Vector3.Transform(corners[i] * mirror, Place);
        }

        // The diagonals give a normal even when two corners of a face have run together.
        var normal = Maths.Normalize(corners.Length == 4
            ? Vector3.Cross(places[2] - places[0], places[3] - places[1])
            : Vector3.Cross(places[1] - places[0], places[2] - places[0]));
        if (normal == Vector3.Zero)
        {
            return;
        }

        var isTurned = Vector3.Dot(normal, CenterOf(places) - Vector3.Transform(inside * mirror, Place)) < 0;
        if (isTurned)
        {
            normal = -normal;
        }

        var face = new List<Vertex>(places.Length + 1);
        foreach (var place in places)
        {
            face.Add(new Vertex(place, normal, new Vector2(place.X, place.Z))
            {
                Color = Paint with { A = Glow },
                Uv1 = DistancesToEdges(place, places, normal, hiddenEdges),
                Uv2 = new Vector4(Team, 0, 0, 0),
            });
        }

        Add(cutter?.Cut(face, isMirrored: mirror.X < 0) ?? face, isTurned);
    }

    /// <param name="isTurned">Whether the corners run the other way round than their normal wants.</param>
    private void Add(List<Vertex> face, bool isTurned)
    {
        var first = vertices.Count;
        vertices.AddRange(face);
        for (var i = 2; i < face.Count; i++)
        {
            indices.AddRange(isTurned ? [first, first + i, first + i - 1] : [first, first + i - 1, first + i]);
        }
    }

    private static Vector4 DistancesToEdges(
        Vector3 place, ReadOnlySpan<Vector3> corners, Vector3 normal, int hiddenEdges)
    {
        var distances = new Vector4(Hidden);
        for (var edge = 0; edge < corners.Length; edge++)
        {
            var along = corners[(edge + 1) % corners.Length] - corners[edge];
            var across = Maths.Normalize(Vector3.Cross(normal, along));
            if ((hiddenEdges >> edge & 1) == 0 && across != Vector3.Zero)
            {
                distances[edge] = MathF.Abs(Vector3.Dot(place - corners[edge], across));
            }
        }

        return distances;
    }

    private void SmoothTangents()
    {
        var sums = new Dictionary<Vector3, Vector3>();
        foreach (var vertex in vertices)
        {
            sums[vertex.Position] = sums.GetValueOrDefault(vertex.Position) + vertex.Normal;
        }

        for (var i = 0; i < vertices.Count; i++)
        {
            vertices[i] = vertices[i] with { Tangent = new Vector4(Maths.Normalize(sums[vertices[i].Position]), 1) };
        }
    }
}
