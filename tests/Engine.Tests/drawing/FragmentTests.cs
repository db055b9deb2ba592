/*
 * Breaks a hull and a rock into fragments and compares volumes, which shows missing pieces,
 * overlaps and holes without looking at single triangles. For both recipes the test builds the
 * intact mesh and all fragments, then sums GetVolume over the fragments twice with different
 * offsets. Both sums have to match the intact volume within one percent.
 */
using System.Numerics;

namespace FleetEngine.Tests;

/// <summary>Fragments of destroyed hulls and rocks.</summary>
public sealed class FragmentTests
{
    /// <summary>The volume is summed over the triangles. It is independent of the origin only if the mesh is closed.</summary>
    [Fact]
    public void FragmentsAreClosedAndFillTheWholeVolume()
    {
        using var host = TestHost.Create();
        var hull = new HullRecipe
        {
            Engines = 0,
            Parts =
            [
                new MeshPart
                {
                    // A mirrored part needs its triangles turned round, or its volume would count
                    // as negative.
                    Size = new Vector3(9, 3, 12), Place = new Vector3(14, 0, 8), Turn = new Vector3(20, 40, 0), IsMirrored = true,
                },
                new MeshPart { Shape = MeshPartShape.Hoop, Size = new Vector3(40, 3, 4), Place = new Vector3(0, 9, 0) },
            ],
        };
        var rock = new RockRecipe();
        foreach (var (intactMesh, recipe) in new[]
        {
            (hull.BuildMesh("hull"), new FragmentRecipe { Hull = hull }),
                (rock.BuildMesh("rock"), new FragmentRecipe { Rock = rock }),
        })
        {
            // Numbers run from 0 to Count - 1, so each fragment is built once.
            var fragments = Enumerable.Range(0, recipe.Count).Select(index => recipe with { Number = index })
                .Select(static part => (part.Middle, Mesh: part.BuildMesh("piece"))).ToList();
            var volume = GetVolume(intactMesh, default);
            // Middle moves each fragment back to its place in the intact body.
            Assert.Equal(volume, fragments.Sum(part => GetVolume(part.Mesh, part.Middle)), volume * 0.01f);
            // One offset for all fragments changes nothing if each is closed. An open edge would
            // add an amount that depends on the offset.
            Assert.Equal(volume, fragments.Sum(part => GetVolume(part.Mesh, new Vector3(5))), volume * 0.01f);
        }
    }

    private static float GetVolume(Mesh mesh, Vector3 position)
    {
        var volume = 0f;
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            // Signed volume of the tetrahedron between the origin and the triangle. Corners at 1
            // on the x, y and z axes give 1 / 6; triangles facing the origin subtract, which
            // leaves the inside.
            volume += Vector3.Dot(GetVertex(i), Vector3.Cross(GetVertex(i + 1), GetVertex(i + 2))) / 6f;
        }

        return volume;

        Vector3 GetVertex(int index) => mesh.Vertices[mesh.Indices[index]].Position + position;
    }
}
