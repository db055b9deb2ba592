using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Stars for the shader "Scene/Stars": points in a cube that repeats without end, so that travelling through it never
/// leaves them behind. Each is a small quad whose corner stands in uv0, its size in pixels and its flicker in uv1.
/// </summary>
public sealed record StarRecipe(int Count = 2500, int Seed = 1)
{
    private static readonly Color[] Tints =
        [Color.Hex("#CFE2FF"), Color.Hex("#FFFFFF"), Color.Hex("#9CC4FF"), Color.Hex("#FFE3B8"), Color.Hex("#FFC9A3")];

    public Mesh Build(string name)
    {
        var random = new Random(Seed);
        var mesh = new Mesh(name);
        var vertices = mesh.WriteVertices(Count * 4);
        var indices = mesh.WriteIndices(Count * 6);
        for (var star = 0; star < Count; star++)
        {
            var place = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle());
            var brightness = MathF.Pow(random.NextSingle(), 5f);
            var color = Tints[random.Next(Tints.Length)] with { A = 0.25f + 0.75f * brightness };
            var size = 1.1f + brightness * 3.4f;
            for (var corner = 0; corner < 4; corner++)
            {
                vertices[star * 4 + corner] = new Vertex(place, color, new Vector2(corner & 1, corner >> 1))
                {
                    Uv1 = new Vector4(size, random.NextSingle() * 6.28f, 0, 0),
                };
            }

            ReadOnlySpan<int> quad = [0, 2, 1, 1, 2, 3];
            for (var i = 0; i < 6; i++)
            {
                indices[star * 6 + i] = star * 4 + quad[i];
            }
        }

        // They are everywhere the viewer is, so they can never be out of view.
        mesh.Bounds = new Bounds(default, new Vector3(1e9f));
        return mesh;
    }
}
