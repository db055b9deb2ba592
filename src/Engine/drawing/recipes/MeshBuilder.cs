using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Builds a mesh of flat faces for the hull shaders. The shaders draw thin glowing lines along the edges of faces. Vertex
/// data: colour is the paint, with the glow in alpha; uv0 is the position seen from above; uv1 the distances to up to
/// four edges; uv2.x the strength of the team's colour; the tangent is a smooth normal, along which outlines are drawn.
/// </summary>
public sealed class MeshBuilder
{
    /// <summary>Distance to an edge that is stored for edges that must not be visible.</summary>
    private const float Hidden = 1e3f;

    /// <summary>Width of the broken edge around a cut, as a fraction of the distance to its centre.</summary>
    private const float BreakWidth = 0.35f;

    private readonly List<Vertex> vertices = [];
    private readonly List<int> indices = [];
    private readonly MeshCutter? cutter;

    public MeshBuilder()
    {
    }

    /// <summary>
    /// Creates a builder that keeps only what is behind these planes, and closes the holes where they cut.
    /// </summary>
    public MeshBuilder(IReadOnlyList<Plane> cutPlanes) => cutter = new MeshCutter(cutPlanes);

    public Color Paint { get; set; } = Color.Grey;

    /// <summary>Brightness of the faces added next: 0 for painted metal, 1 for a luminous surface.</summary>
    public float Glow { get; set; }

    /// <summary>Strength of the team's colour over the paint of the faces added next, from 0 to 1.</summary>
    public float TeamColorStrength { get; set; }

    /// <summary>Colour along the edge of a cut. Its alpha is the glow.</summary>
    public Color BreakColor { get; set; } = Color.Grey;

    /// <summary>Colour of the inner part of a cut.</summary>
    public Color Inside { get; set; } = Color.Black;

    /// <summary>Transformation of all faces added next.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    /// <summary>True to add each following face a second time, mirrored at x = 0.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>
    /// Adds a flat face with three or four corners. It faces away from the given point inside the body. Bit n of the mask
    /// hides the edge that starts at corner n.
    /// </summary>
    public void AddFace(ReadOnlySpan<Vector3> corners, Vector3 inside, int hiddenEdges = 0)
    {
        Add(corners, inside, hiddenEdges, Vector3.One);
        if (IsMirrored)
        {
            Add(corners, inside, hiddenEdges, new Vector3(-1, 1, 1));
        }
    }

    /// <summary>
    /// Adds a closed body that connects cross sections. All sections must have the same number of corners.
    /// </summary>
    public void AddLoft(params ReadOnlySpan<Vector3[]> rings)
    {
        cutter?.Reset();
        for (var i = 0; i + 1 < rings.Length; i++)
        {
            var (near, far) = (rings[i], rings[i + 1]);
            var inside = (GetCenter(near) + GetCenter(far)) / 2;
            for (var corner = 0; corner < near.Length; corner++)
            {
                var next = (corner + 1) % near.Length;
                AddFace([near[corner], near[next], far[next], far[corner]], inside);
            }
        }

        var bodyCenter = (GetCenter(rings[0]) + GetCenter(rings[^1])) / 2;
        AddCap(rings[0], bodyCenter);
        AddCap(rings[^1], bodyCenter);
        FillCuts();
    }

    /// <summary>
    /// Closes the holes that the cutting planes made in a body. Call it after building a body from single faces.
    /// </summary>
    public void FillCuts()
    {
        foreach (var (ring, normal) in cutter?.GetCutFaces() ?? [])
        {
            var center = new Vertex
            {
                Position = ring.Aggregate(Vector3.Zero, static (sum, vertex) => sum + vertex.Position) / ring.Count,
                Normal = normal, Color = Inside, Uv1 = new Vector4(Hidden),
            };
            for (var i = 0; i < ring.Count; i++)
            {
                var (a, b) = (MoveToCenter(ring[i], 1f), MoveToCenter(ring[(i + 1) % ring.Count], 1f));
                var (c, d) = (MoveToCenter(b, 1f - BreakWidth), MoveToCenter(a, 1f - BreakWidth));
                Add([a, b, c, d], isFlipped: true);
                Add([center, d, c], isFlipped: true);
            }

            Vertex MoveToCenter(in Vertex vertex, float fraction) => center with
            {
                Position = Vector3.Lerp(center.Position, vertex.Position, fraction), Color = fraction < 1f ? Inside : BreakColor,
            };
        }
    }

    /// <summary>Adds a flat, convex end face.</summary>
    public void AddCap(ReadOnlySpan<Vector3> ring, Vector3 inside)
    {
        var center = GetCenter(ring);
        for (var i = 0; i < ring.Length; i++)
        {
            AddFace([ring[i], ring[(i + 1) % ring.Length], center], inside, hiddenEdges: 0b110);
        }
    }

    /// <summary>Adds a box, given by its centre and full size. The top can be narrower than the base.</summary>
    public void AddBox(Vector3 center, Vector3 size, float taper = 1f)
    {
        var half = size / 2;
        AddLoft(CreateRing(-half.Y, 1f), CreateRing(half.Y, taper));

        Vector3[] CreateRing(float y, float scale) =>
        [
            center + new Vector3(-half.X * scale, y, -half.Z * scale),
            center + new Vector3(-half.X * scale, y, half.Z * scale),
            center + new Vector3(half.X * scale, y, half.Z * scale),
            center + new Vector3(half.X * scale, y, -half.Z * scale),
        ];
    }

    public Mesh BuildMesh(string name)
    {
        SmoothTangents();
        var mesh = new Mesh(name);
        mesh.Set([.. vertices], [.. indices]);
        return mesh;
    }

    private static Vector3 GetCenter(ReadOnlySpan<Vector3> points)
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
        Span<Vector3> positions = stackalloc Vector3[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            positions[i] = Vector3.Transform(corners[i] * mirror, Place);
        }

        // Using the diagonals gives a correct normal even if two corners are at the same position.
        var normal = Maths.Normalize(corners.Length == 4
            ? Vector3.Cross(positions[2] - positions[0], positions[3] - positions[1])
            : Vector3.Cross(positions[1] - positions[0], positions[2] - positions[0]));
        if (normal == Vector3.Zero)
        {
            return;
        }

        var isFlipped = Vector3.Dot(normal, GetCenter(positions) - Vector3.Transform(inside * mirror, Place)) < 0;
        if (isFlipped)
        {
            normal = -normal;
        }

        var face = new List<Vertex>(positions.Length + 1);
        foreach (var position in positions)
        {
            face.Add(new Vertex(position, normal, new Vector2(position.X, position.Z))
            {
                Color = Paint with { A = Glow },
                Uv1 = GetDistancesToEdges(position, positions, normal, hiddenEdges),
                Uv2 = new Vector4(TeamColorStrength, 0, 0, 0),
            });
        }

        Add(cutter?.CutFace(face, isMirrored: mirror.X < 0) ?? face, isFlipped);
    }

    /// <param name="isFlipped">True if the order of the corners must be reversed to match the normal.</param>
    private void Add(List<Vertex> face, bool isFlipped)
    {
        var first = vertices.Count;
        vertices.AddRange(face);
        for (var i = 2; i < face.Count; i++)
        {
            indices.AddRange(isFlipped ? [first, first + i, first + i - 1] : [first, first + i - 1, first + i]);
        }
    }

    private static Vector4 GetDistancesToEdges(
        Vector3 position, ReadOnlySpan<Vector3> corners, Vector3 normal, int hiddenEdges)
    {
        var distances = new Vector4(Hidden);
        for (var edge = 0; edge < corners.Length; edge++)
        {
            var edgeDirection = corners[(edge + 1) % corners.Length] - corners[edge];
            var inwards = Maths.Normalize(Vector3.Cross(normal, edgeDirection));
            if ((hiddenEdges >> edge & 1) == 0 && inwards != Vector3.Zero)
            {
                distances[edge] = MathF.Abs(Vector3.Dot(position - corners[edge], inwards));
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
