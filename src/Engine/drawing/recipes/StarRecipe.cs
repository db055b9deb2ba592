using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Stars for the shader "Scene/Stars": points in a cube that repeats without end, so that travelling through it never
/// leaves them behind. uv0 holds the size in pixels and where the flicker begins.
/// </summary>
public sealed record StarRecipe(int Count = 2500, int Seed = 1)
{
    private static readonly Color[] Tints =
        [Color.Hex("#CFE2FF"), Color.Hex("#FFFFFF"), Color.Hex("#9CC4FF"), Color.Hex("#FFE3B8"), Color.Hex("#FFC9A3")];

    public Mesh Build(string name)
    {
        var random = new Random(Seed);
        var mesh = new Mesh(name) { Kind = MeshKind.Points };
        var vertices = mesh.WriteVertices(Count);
        var indices = mesh.WriteIndices(Count);
        for (var star = 0; star < Count; star++)
        {
            var place = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle());
            var brightness = PortableMath.Pow(random.NextSingle(), 5f);
            var color = Tints[random.Next(Tints.Length)] with { A = 0.25f + 0.75f * brightness };
            vertices[star] = new Vertex(place, color, new Vector2(2f + brightness * 5f, random.NextSingle() * 6.28f));
            indices[star] = star;
        }

        // They are everywhere the viewer is, so they can never be out of view.
        mesh.Bounds = new Bounds(default, new Vector3(1e9f));
        return mesh;
    }
}
