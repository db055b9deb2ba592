/*
 * Builds an outline by appending eight shifted copies of the source in one colour and then the
 * source itself, which ends up in front, so the mesh grows to nine times its vertices.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Draws an outline of a graphic by drawing copies behind it in all directions.</summary>
[Authored]
public class Outline : MeshEffect
{
    private const int Copies = 8;

    private Color color = new(0f, 0f, 0f, 0.8f);
    private float width = 2f;

    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    public float Width
    {
        get => width;
        set => Change(ref width, value);
    }

    protected override void ModifyVertices(List<Vertex> source, List<Vertex> result)
    {
        for (var i = 0; i < Copies; i++)
        {
            // Step 2 is a quarter turn, offset (0, width).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Copies);
            AddCopy(source, result, new Vector2(cos, sin) * width, color);
        }

        result.AddRange(source);
    }
}
