/*
 * Rebuilds a text's triangles so that the shader has room for an outline, and optionally adds a
 * shadow. ModifyMesh copies the triangles, lets AddShadow put an offset, recoloured copy at the
 * front of the output list, appends the text itself and hands the list back to the mesh. Both
 * copies are enlarged by ProcessVertices, after which ApplyGradient may recolour them. The two
 * static lists are shared by all instances, so one call must finish before another begins.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using FleetEngine;

namespace FleetClient;

/// <summary>Mesh changes for the outline and the shadow of a text.</summary>
public sealed partial class TextOutlineCus
{
    private static readonly List<Vertex> letterVertices = [];
    private static readonly List<Vertex> triangles = [];

    public void ModifyMesh(UiMesh mesh)
    {
        if (Graphic?.Material != material)
        {
            // Grey texts use another shader, which would show neighbouring characters of the font texture.
            return;
        }

        letterVertices.Clear();
        triangles.Clear();
        mesh.CopyTrianglesTo(letterVertices);
        if (bUseShadow)
        {
            AddShadow();
        }

        // The shadow's triangles come first so that the text is drawn over them. Without a shadow,
        // this is 0.
        var textStart = triangles.Count;
        triangles.AddRange(letterVertices);
        // The span is taken only after the list has grown, because AddRange may move the elements
        // to a new array, and changes would then be lost in the old one.
        var textVertices = CollectionsMarshal.AsSpan(triangles)[textStart..];
        ProcessVertices(textVertices, outlineWidth);
        if (bUseTextGradient && textGradient is not null)
        {
            ApplyGradient(textVertices, textGradient);
        }

        mesh.SetTriangles(triangles);
    }

    private void AddShadow()
    {
        triangles.AddRange(letterVertices);
        var shadowVertices = CollectionsMarshal.AsSpan(triangles);
        ProcessVertices(shadowVertices, shadowOutlineWidth);
        // Without a gradient, or with one that has no colour keys, the shadow is black.
        Color32 color = shadowGradient?.ColorKeys is [var (_, firstColor), ..] ? firstColor : Color.Black;
        foreach (ref var vertex in shadowVertices)
        {
            vertex.Position += new Vector3(shadowOutlineOffset, 0f);
            vertex.Color = bShadowAlphaStand ? color : MultiplyAlpha(color, vertex.Color.A);
            // The text's own vertices keep the Uv3 they were copied with, so -1 marks those of the
            // shadow.
            vertex.Uv3.X = -1f;
        }

        if (bUseShadowGradient && shadowGradient is not null)
        {
            ApplyGradient(shadowVertices, shadowGradient);
        }
    }

    private static void ProcessVertices(Span<Vertex> vertices, float width)
    {
        for (var i = 0; i + 2 < vertices.Length; i += 3)
        {
            ExpandTriangle(vertices.Slice(i, 3), width);
        }
    }

    /// <summary>
    /// Enlarges a triangle to make room for the outline. The texture coordinates are extended equally, so the character
    /// itself doesn't change. The original texture area is passed to the shader.
    /// </summary>
    private static void ExpandTriangle(Span<Vertex> triangle, float width)
    {
        var (a, b, c) = (triangle[0], triangle[1], triangle[2]);
        // This is the middle of the bounding box, not the centroid, so both halves of a
        // rectangular character get the same centre and their shared corners stay together. With
        // corners (0, 0) and (10, 20) and a width of 2, they move to (-2, -2) and (12, 22).
        var center = (Vector3.Min(a.Position, Vector3.Min(b.Position, c.Position))
            + Vector3.Max(a.Position, Vector3.Max(b.Position, c.Position))) / 2f;
        var min = Vector4.Min(a.Uv0, Vector4.Min(b.Uv0, c.Uv0));
        var max = Vector4.Max(a.Uv0, Vector4.Max(b.Uv0, c.Uv0));

        var (firstEdge, secondEdge) = (new Edge(a, b), new Edge(b, c));
        // The flatter of the two edges gives the horizontal scale, the other one the vertical
        // scale.
        if (!(MathF.Abs(firstEdge.Direction.X) > MathF.Abs(secondEdge.Direction.X)))
        {
            (firstEdge, secondEdge) = (secondEdge, firstEdge);
        }

        // The sign makes the result independent of the edge's direction: 10 units to the right
        // with a change of 0.1, or 10 to the left with -0.1, both give 0.01 per unit.
        var (uvPerX, uvPerY) = (firstEdge.GetUvPerUnit(firstEdge.Way.X), secondEdge.GetUvPerUnit(secondEdge.Way.Y));
        foreach (ref var vertex in triangle)
        {
            var x = vertex.Position.X > center.X ? width : -width;
            var y = vertex.Position.Y > center.Y ? width : -width;
            vertex.Position += new Vector3(x, y, 0f);
            vertex.Uv0 += new Vector4(uvPerX * x + uvPerY * y, 0f, 0f);
            vertex.Uv1 = new Vector4(min.X, min.Y, 0f, 0f);
            vertex.Uv2 = new Vector4(max.X, max.Y, 0f, 0f);
        }
    }

    private static void ApplyGradient(Span<Vertex> vertices, FleetEngine.Gradient gradient)
    {
        var (min, max) = (float.MaxValue, float.MinValue);
        foreach (ref readonly var vertex in vertices)
        {
            min = MathF.Min(min, vertex.Position.Y);
            max = MathF.Max(max, vertex.Position.Y);
        }

        // The lower limit prevents a division by zero if all vertices have the same height.
        // Positions were already enlarged, so the gradient also covers the outline.
        var height = MathF.Max(max - min, 1e-5f);
        foreach (ref var vertex in vertices)
        {
            vertex.Color = MultiplyAlpha(gradient.Evaluate((max - vertex.Position.Y) / height), vertex.Color.A);
        }
    }

    private static Color32 MultiplyAlpha(Color32 color, byte alpha) => color with { A = (byte)(alpha * color.A / 255) };

    /// <summary>Edge of a triangle, in local and in texture coordinates.</summary>
    private readonly struct Edge(in Vertex from, in Vertex to)
    {
        public readonly Vector2 Way = new(to.Position.X - from.Position.X, to.Position.Y - from.Position.Y);
        private readonly Vector2 uv = new(to.Uv0.X - from.Uv0.X, to.Uv0.Y - from.Uv0.Y);

        public Vector2 Direction => Maths.Normalize(Way);

        /// <summary>
        /// Returns the change of the texture coordinates per unit to the right or up. Zero for an edge without length.
        /// </summary>
        public Vector2 GetUvPerUnit(float sign) =>
            Way.Length() is > 1e-5f and var length ? uv / length * (sign > 0f ? 1f : -1f) : Vector2.Zero;
    }
}
