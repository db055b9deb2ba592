/*
 * Picks a start position and direction for each particle from the configured shape. Sample chooses
 * a helper by shape kind and scales the position it returns. The round shapes draw an angle or
 * direction and a distance from the centre, while meshes draw a triangle weighted by size and then
 * a point in it. Mesh sampling keeps the triangle sums of the last mesh and index range in fields,
 * so one sampler can be called repeatedly without measuring again.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Chooses random initial positions and directions from a <see cref="ParticleShape"/>, evenly distributed over its
/// surface or volume.
/// </summary>
internal sealed class ShapeSampler
{
    private Mesh? measuredMesh;
    private IndexRange measuredRange;
    /// <summary>
    /// Running sums, one per triangle of measuredRange. They hold twice the real areas, which
    /// doesn't matter because only their ratios are used.
    /// </summary>
    private float[] cumulativeAreas = [];

    public (Vector3 Place, Vector3 Way) Sample(ParticleShape shape, RandomSource random)
    {
        if (!shape.Enabled)
        {
            return (Vector3.Zero, Maths.Forward);
        }

        // A mesh shape whose mesh doesn't exist falls through to the sphere, as does any kind not
        // listed.
        var (position, direction) = shape.Kind switch
        {
            ParticleShapeKind.Cone => SampleCone(shape, random),
            ParticleShapeKind.Circle => SampleCircle(shape, random),
            ParticleShapeKind.Mesh when EngineObject.Exists(shape.Mesh) => SampleMesh(shape, shape.Mesh, random),
            _ => SampleSphere(shape, random),
        };
        // Scale stretches only the position, including a mesh's normal offset. The direction keeps
        // its value.
        return (position * shape.Scale, direction);
    }

    private static (Vector3, Vector3) SampleCone(ParticleShape shape, RandomSource random)
    {
        var (sin, cos) = MathF.SinCos(random.Range(0f, MathF.Tau));
        var outward = new Vector3(cos, sin, 0f);
        // The root undoes the growth of area with the squared radius. With thickness 0.5, the
        // fraction is drawn from 0.25 to 1, giving radii from 0.5 to 1; with thickness 0, every
        // point lies on the rim.
        var radiusFraction = MathF.Sqrt(GetRimFraction(shape, random, 2f));

        // The further from the axis, the more the direction points outwards.
        var (sideways, forward) = MathF.SinCos(shape.Angle * radiusFraction * Maths.DegreesToRadians);
        return (outward * (shape.Radius * radiusFraction), outward * sideways + Maths.Forward * forward);
    }

    private static (Vector3, Vector3) SampleCircle(ParticleShape shape, RandomSource random)
    {
        var (sin, cos) = MathF.SinCos(random.Range(0f, MathF.Tau));
        var direction = new Vector3(cos, 0f, sin);
        return (direction * (shape.Radius * MathF.Sqrt(GetRimFraction(shape, random, 2f))), direction);
    }

    private static (Vector3, Vector3) SampleSphere(ParticleShape shape, RandomSource random)
    {
        var direction = random.NextDirection();
        // Folds the lower half onto the upper one, which keeps the distribution even.
        direction.Z = shape.Kind == ParticleShapeKind.Hemisphere ? MathF.Abs(direction.Z) : direction.Z;
        // Volume grows with the cube of the radius, hence the cube root.
        return (direction * (shape.Radius * MathF.Cbrt(GetRimFraction(shape, random, 3f))), direction);
    }

    /// <summary>Random fraction of the area or volume, excluding the hollow inside.</summary>
    private static float GetRimFraction(ParticleShape shape, RandomSource random, float dimensions) =>
        random.Range(MathF.Pow(1f - Maths.Clamp01(shape.Thickness), dimensions), 1f);

    private (Vector3, Vector3) SampleMesh(ParticleShape shape, Mesh mesh, RandomSource random)
    {
        MeasureTriangles(mesh, shape.MaterialIndex);
        // Without a whole triangle, the last sum below would be read at index -1.
        if (measuredRange.Count < 3)
        {
            return (Vector3.Zero, Maths.Forward);
        }

        var triangles = measuredRange.Count / 3;
        // Finds the first sum that reaches the random target. For sums 1 and 4, a target of 2
        // isn't found and yields ~1, so triangle 1 is chosen, as it is for three quarters of the
        // targets.
        var triangle = Array.BinarySearch(cumulativeAreas, 0, triangles, random.Value * cumulativeAreas[triangles - 1]);
        triangle = Math.Min(triangle < 0 ? ~triangle : triangle, triangles - 1);

        // A random point of the parallelogram. Mirroring its far half into the triangle keeps the distribution even.
        float u = random.Value, v = random.Value;
        (u, v) = u + v > 1f ? (1f - u, 1f - v) : (u, v);
        var (a, b, c) = GetCorners(mesh, triangle);
        var normal = Maths.Normalize(Vector3.Cross(b - a, c - a));
        return (a + (b - a) * u + (c - a) * v + normal * shape.NormalOffset, normal);
    }

    /// <summary>Computes cumulative triangle areas, for choosing triangles by size. Cached for the last mesh.</summary>
    private void MeasureTriangles(Mesh mesh, int submeshIndex)
    {
        // An index outside the submeshes, such as -1, selects the whole mesh.
        var indexRange = submeshIndex >= 0 && submeshIndex < mesh.SubmeshCount ? mesh.GetSubmesh(submeshIndex)
            : new IndexRange(0, mesh.IndexCount);
        if (mesh == measuredMesh && indexRange == measuredRange)
        {
            return;
        }

        (measuredMesh, measuredRange) = (mesh, indexRange);
        // GetCorners reads measuredRange, so the range must be assigned before this loop runs.
        cumulativeAreas = new float[indexRange.Count / 3];
        var totalArea = 0f;
        for (var i = 0; i < cumulativeAreas.Length; i++)
        {
            var (a, b, c) = GetCorners(mesh, i);
            cumulativeAreas[i] = totalArea += Vector3.Cross(b - a, c - a).Length();
        }
    }

    private (Vector3, Vector3, Vector3) GetCorners(Mesh mesh, int triangle)
    {
        // The triangle number counts from the start of the measured range: with First 30, triangle
        // 2 uses indices 36 to 38.
        var firstIndex = measuredRange.First + triangle * 3;
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        return (vertices[indices[firstIndex]].Position,
            vertices[indices[firstIndex + 1]].Position, vertices[indices[firstIndex + 2]].Position);
    }
}
