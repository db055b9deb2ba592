/*
 * Checks that the fragments of a plain hull and of a rock together fill the body they come from.
 * VolumeOf adds up signed volumes per triangle, and the test compares the sum over all fragments
 * with the intact mesh, once with each fragment in its place and once with all at the same offset.
 */
using System.Numerics;

namespace FleetEngine.Tests;

/// <summary>Fragments of destroyed hulls and rocks.</summary>
public sealed class PieceTests
{
    /// <summary>The volume is summed over the triangles. It is independent of the origin only if the mesh is closed.</summary>
    [Fact]
    public void FragmentsAreClosedAndFillTheWholeVolume()
    {
        using var host = TestHost.Create();
        // Apart from the engines, the hull keeps the recipe's default parts.
        var hull = new HullRecipe { Engines = 0 };
        var rock = new RockRecipe();
        foreach (var (whole, piece) in new[]
        {
            (hull.BuildMesh("hull"), new FragmentRecipe { Hull = hull }), (rock.BuildMesh("rock"), new FragmentRecipe { Rock = rock }),
        })
        {
            var parts = Enumerable.Range(0, piece.Count).Select(number => piece with { Number = number })
                .Select(static part => (part.Middle, Mesh: part.BuildMesh("piece"))).ToList();
            // The allowed error of one percent is relative to this volume, as the two bodies
            // differ in size.
            var volume = VolumeOf(whole, default);
            Assert.Equal(volume, parts.Sum(part => VolumeOf(part.Mesh, part.Middle)), volume * 0.01f);
            // Moving a closed mesh leaves its volume unchanged, so the places of the fragments do
            // not matter here. A missing face would make the sum depend on the offset.
            Assert.Equal(volume, parts.Sum(part => VolumeOf(part.Mesh, new Vector3(5))), volume * 0.01f);
        }
    }

    private static float VolumeOf(Mesh mesh, Vector3 place)
    {
        var volume = 0f;
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            // Corners in the opposite order give a negative value, so all triangles must be wound
            // the same way.
            volume += Vector3.Dot(At(i), Vector3.Cross(At(i + 1), At(i + 2))) / 6f;
        }

        return volume;

        Vector3 At(int corner) => mesh.Vertices[mesh.Indices[corner]].Position + place;
    }
}
