/*
 * Builds the anti-aliased geometry that PanelShape and OutlineShape put into their meshes. The
 * caller passes a clockwise outline and the size of a screen pixel in canvas units, then calls the
 * public methods in the order the layers should be added, as PanelShape does with glow, fill and
 * border. Edges are softened by bands one pixel wide, centred on the ideal edge, that AddBand
 * builds from vertices shifted by OffsetVertex. The glow instead follows the edge normals and
 * fades through AddFadingQuads. The painter only reads the outline, so the caller's buffer must
 * stay unchanged while it is in use.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Fills and strokes a convex polygon with anti-aliased edges. The vertices must be in clockwise order.</summary>
internal readonly ref struct PolygonPainter(UiMesh mesh, ReadOnlySpan<Vector2> outline, float pixelSize)
{
    /// <summary>
    /// More steps make the glow's corners rounder, at the price of StepsOutwards extra quads per
    /// vertex for each one.
    /// </summary>
    private const int StepsAroundCorner = 4;
    private const int StepsOutwards = 4;

    private readonly ReadOnlySpan<Vector2> outline = outline;

    /// <summary>Fills the polygon with an offset and adds a glow that fades out over a distance.</summary>
    public void AddGlow(Color color, float glowSize, Vector2 offset)
    {
        for (var i = 1; i + 1 < outline.Length; i++)
        {
            mesh.AddTriangle(
                ToVertex(outline[0] + offset, color), ToVertex(outline[i] + offset, color),
                ToVertex(outline[i + 1] + offset, color));
        }

        // Each pass adds the rounded corner at a vertex and then the straight part along the edge
        // that starts there. The corner ends at the normal the straight part uses, so they join
        // without a gap.
        for (var i = 0; i < outline.Length; i++)
        {
            var (position, next) = (outline[i] + offset, outline[(i + 1) % outline.Length] + offset);
            var (previousNormal, nextNormal) = (GetOutwardNormal(i + outline.Length - 1), GetOutwardNormal(i));
            var direction = previousNormal;
            for (var step = 1; step <= StepsAroundCorner; step++)
            {
                var normal = Maths.Normalize(Vector2.Lerp(previousNormal, nextNormal, step / (float)StepsAroundCorner));
                // Both ends are the same point, so the innermost quad collapses to a triangle and
                // the steps together form a wedge.
                AddFadingQuads(position, position, direction * glowSize, normal * glowSize, color);
                direction = normal;
            }

            AddFadingQuads(position, next, nextNormal * glowSize, nextNormal * glowSize, color);
        }
    }

    /// <summary>Fills the polygon with a vertical gradient.</summary>
    public void AddGradientFill(Rect area, Color bottom, Color top)
    {
        var shade = new Shade(area, bottom, top);
        // Reads vertex 0 before any loop, so the outline must have at least one vertex.
        var inner = shade.CreateVertex(OffsetVertex(0, -pixelSize / 2f));
        for (var i = 1; i + 1 < outline.Length; i++)
        {
            mesh.AddTriangle(
                inner, shade.CreateVertex(OffsetVertex(i, -pixelSize / 2f)),
                shade.CreateVertex(OffsetVertex(i + 1, -pixelSize / 2f)));
        }

        for (var i = 0; i < outline.Length; i++)
        {
            var next = (i + 1) % outline.Length;
            // Both sides of a band take the colour at the outline itself and differ only in alpha,
            // so the edge fades without shifting in hue.
            var (start, end) = (shade.GetColor(outline[i]), shade.GetColor(outline[next]));
            AddBand(i, next, -pixelSize / 2f, pixelSize / 2f, start, end, start with { A = 0f }, end with { A = 0f });
        }
    }

    /// <summary>Draws a line along the inside of the outline.</summary>
    public void Stroke(Color color, float width)
    {
        var clear = color with { A = 0f };
        for (var i = 0; i < outline.Length; i++)
        {
            var next = (i + 1) % outline.Length;
            // From outside to inside: a fade across the outline, the solid line, and a fade into
            // the panel. With pixel size 1 and width 2 these cover 0.5 to -0.5, -0.5 to -1.5 and
            // -1.5 to -2.5. PanelShape passes at least one pixel as the width; at exactly that
            // value the solid part has no thickness.
            AddBand(i, next, -pixelSize / 2f, pixelSize / 2f, color, color, clear, clear);
            AddBand(i, next, pixelSize / 2f - width, -pixelSize / 2f, color, color, color, color);
            AddBand(i, next, -pixelSize / 2f - width, pixelSize / 2f - width, clear, clear, color, color);
        }
    }

    /// <summary>Draws a quad that fades from the line between two points to the same line moved outwards.</summary>
    private void AddFadingQuads(Vector2 from, Vector2 to, Vector2 fromOffset, Vector2 toOffset, Color color)
    {
        for (var step = 0; step < StepsOutwards; step++)
        {
            var (near, far) = (step / (float)StepsOutwards, (step + 1) / (float)StepsOutwards);
            var (inner, outer) = (FadeColor(near), FadeColor(far));
            mesh.AddQuad(
                ToVertex(from + fromOffset * near, inner), ToVertex(from + fromOffset * far, outer),
                ToVertex(to + toOffset * far, outer), ToVertex(to + toOffset * near, inner));
        }

        // Squares the remaining fraction, so the glow drops quickly near the shape and tails off
        // softly: halfway out, a quarter of the alpha is left.
        Color FadeColor(float fraction) => color with { A = color.A * (1f - fraction) * (1f - fraction) };
    }

    /// <summary>Outward normal of the edge that starts at a vertex.</summary>
    private Vector2 GetOutwardNormal(int index)
    {
        // Wraps both ends, so callers may pass indices past the last vertex. An edge going
        // straight up, (0, 1), gives (-1, 0), which is left and thus outside for clockwise order.
        var edge = Maths.Normalize(outline[(index + 1) % outline.Length] - outline[index % outline.Length]);
        return new Vector2(-edge.Y, edge.X);
    }

    /// <summary>
    /// The corners go around the quad: inner and outer at the first vertex, then outer and inner at
    /// the second. Neighbouring bands share the shifted vertices, so they leave no gaps at corners.
    /// </summary>
    private void AddBand(
        int from, int to, float inside, float outside,
        Color innerFrom, Color innerTo, Color outerFrom, Color outerTo) =>
        mesh.AddQuad(
            ToVertex(OffsetVertex(from, inside), innerFrom), ToVertex(OffsetVertex(from, outside), outerFrom),
            ToVertex(OffsetVertex(to, outside), outerTo), ToVertex(OffsetVertex(to, inside), innerTo));

    /// <summary>Moves a vertex outwards so that both of its edges move by the distance.</summary>
    private Vector2 OffsetVertex(int index, float distance)
    {
        var point = outline[index];
        var previousEdge = Maths.Normalize(point - outline[(index + outline.Length - 1) % outline.Length]);
        var nextEdge = Maths.Normalize(outline[(index + 1) % outline.Length] - point);
        var normal = new Vector2(-previousEdge.Y, previousEdge.X) + new Vector2(-nextEdge.Y, nextEdge.X);
        // For unit normals this is 1 + cos of the angle between them, the factor that turns their
        // sum into a mitre. Normals (-1, 0) and (0, 1) give 1, so a distance of 0.5 moves the
        // vertex by (-0.5, 0.5).
        var length = normal.LengthSquared() / 2f;
        // When the outline nearly doubles back, the normals cancel out and the mitre would shoot
        // far away, so the vertex stays put.
        return length < 1e-3f ? point : point + normal / length * distance;
    }

    private static Vertex ToVertex(Vector2 position, Color color) => new(new Vector3(position, 0f), color, GlyphAtlas.White);

    private readonly record struct Shade(Rect Area, Color Bottom, Color Top)
    {
        /// <summary>
        /// Runs from Bottom at the area's lower edge to Top at its upper edge: for Y 10 and height
        /// 20, a position at 15 gets a quarter of the way. Zero height yields Top.
        /// </summary>
        public Color GetColor(Vector2 position) =>
            Color.Lerp(Bottom, Top, Area.Height <= 0f ? 1f : (position.Y - Area.Y) / Area.Height);

        public Vertex CreateVertex(Vector2 position) => PolygonPainter.ToVertex(position, GetColor(position));
    }
}
