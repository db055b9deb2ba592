using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Point mesh for the shader "Scene/Stars". The shader repeats the cube of stars endlessly around the camera. uv0
/// contains the size in pixels and the phase of the flickering.
/// </summary>
public sealed record StarRecipe(int Count = 2500, int Seed = 1)
{
    private static readonly Color[] starColors =
        [Color.Hex("#CFE2FF"), Color.Hex("#FFFFFF"), Color.Hex("#9CC4FF"), Color.Hex("#FFE3B8"), Color.Hex("#FFC9A3")];

    public Mesh BuildMesh(string name)
    {
        var random = new Random(Seed);
        var mesh = new Mesh(name) { Kind = MeshTopology.Points };
        var vertices = mesh.WriteVertices(Count);
        var indices = mesh.WriteIndices(Count);
        for (var star = 0; star < Count; star++)
        {
            var position = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle());
            var brightness = PortableMath.Pow(random.NextSingle(), 5f);
            var color = starColors[random.Next(starColors.Length)] with { A = 0.25f + 0.75f * brightness };
            vertices[star] = new Vertex(position, color, new Vector2(2f + brightness * 5f, random.NextSingle() * 6.28f));
            indices[star] = star;
        }

        // The stars surround the camera at every position, so they must never be culled.
        mesh.Bounds = new Bounds(default, new Vector3(1e9f));
        return mesh;
    }
}
