using System.Numerics;

namespace FleetEngine;

/// <summary>Draws a copy of the graphic in a single colour behind it.</summary>
[Authored]
public class Shadow : MeshEffect
{
    private Color color = new(0f, 0f, 0f, 0.5f);
    private Vector2 offset = new(2f, -2f);

    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    public Vector2 Offset
    {
        get => offset;
        set => Change(ref offset, value);
    }

    protected override void ModifyVertices(List<Vertex> source, List<Vertex> result)
    {
        AddCopy(source, result, offset, color);
        result.AddRange(source);
    }
}
