using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Chooses random initial positions and directions from a <see cref="ParticleShape"/>, evenly distributed over its
/// surface or volume.
/// </summary>
internal sealed class ShapeSampler
{
    private Mesh? measured;
    private IndexRange range;
    private float[] areas = [];

    public (Vector3 Place, Vector3 Way) Draw(ParticleShape shape, RandomSource random)
    {
        if (!shape.Enabled)
        {
            return (Vector3.Zero, Maths.Forward);
        }

        var (place, way) = shape.Kind switch
        {
            ParticleShapeKind.Cone => FromCone(shape, random),
            ParticleShapeKind.Circle => FromCircle(shape, random),
            ParticleShapeKind.Mesh when EngineObject.Exists(shape.Mesh) => FromMesh(shape, shape.Mesh, random),
            _ => FromSphere(shape, random),
        };
        return (place * shape.Scale, way);
    }

    private static (Vector3, Vector3) FromCone(ParticleShape shape, RandomSource random)
    {
        var (sin, cos) = MathF.SinCos(random.Range(0f, MathF.Tau));
        var outward = new Vector3(cos, sin, 0f);
        var share = MathF.Sqrt(FromRim(shape, random, 2f));

        // The further from the axis, the more the direction points outwards.
        var (lean, ahead) = MathF.SinCos(shape.Angle * share * Maths.DegreesToRadians);
        return (outward * (shape.Radius * share), outward * lean + Maths.Forward * ahead);
    }

    private static (Vector3, Vector3) FromCircle(ParticleShape shape, RandomSource random)
    {
        var (sin, cos) = MathF.SinCos(random.Range(0f, MathF.Tau));
        var way = new Vector3(cos, 0f, sin);
        return (way * (shape.Radius * MathF.Sqrt(FromRim(shape, random, 2f))), way);
    }

    private static (Vector3, Vector3) FromSphere(ParticleShape shape, RandomSource random)
    {
        var way = random.UnitVector();
        way.Z = shape.Kind == ParticleShapeKind.Hemisphere ? MathF.Abs(way.Z) : way.Z;
        return (way * (shape.Radius * MathF.Cbrt(FromRim(shape, random, 3f))), way);
    }

    /// <summary>Random fraction of the area or volume, excluding the hollow inside.</summary>
    private static float FromRim(ParticleShape shape, RandomSource random, float dimensions) =>
        random.Range(MathF.Pow(1f - Maths.Clamp01(shape.Thickness), dimensions), 1f);

    private (Vector3, Vector3) FromMesh(ParticleShape shape, Mesh mesh, RandomSource random)
    {
        Measure(mesh, shape.MaterialIndex);
        if (range.Count < 3)
        {
            return (Vector3.Zero, Maths.Forward);
        }

        var triangles = range.Count / 3;
        var triangle = Array.BinarySearch(areas, 0, triangles, random.Value * areas[triangles - 1]);
        triangle = Math.Min(triangle < 0 ? ~triangle : triangle, triangles - 1);

        // A random point of the parallelogram. Mirroring its far half into the triangle keeps the distribution even.
        float along = random.Value, across = random.Value;
        (along, across) = along + across > 1f ? (1f - along, 1f - across) : (along, across);
        var (a, b, c) = Corners(mesh, triangle);
        var normal = Maths.Normalize(Vector3.Cross(b - a, c - a));
        return (a + (b - a) * along + (c - a) * across + normal * shape.NormalOffset, normal);
    }

    /// <summary>Computes cumulative triangle areas, for choosing triangles by size. Cached for the last mesh.</summary>
    private void Measure(Mesh mesh, int part)
    {
        var wanted = part >= 0 && part < mesh.PartCount ? mesh.GetPart(part) : new IndexRange(0, mesh.IndexCount);
        if (mesh == measured && wanted == range)
        {
            return;
        }

        (measured, range) = (mesh, wanted);
        areas = new float[wanted.Count / 3];
        var sum = 0f;
        for (var i = 0; i < areas.Length; i++)
        {
            var (a, b, c) = Corners(mesh, i);
            areas[i] = sum += Vector3.Cross(b - a, c - a).Length();
        }
    }

    private (Vector3, Vector3, Vector3) Corners(Mesh mesh, int triangle)
    {
        var first = range.First + triangle * 3;
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        return (vertices[indices[first]].Position,
            vertices[indices[first + 1]].Position, vertices[indices[first + 2]].Position);
    }
}
