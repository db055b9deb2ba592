/*
 * Turns a convex polygon into triangles and quads in a UiMesh, with soft edges made of geometry
 * whose alpha runs down to zero. Glow, Fill and Stroke each append their own shapes and keep no
 * state between calls, so the caller's order is the order in the mesh. Fill and Stroke lay strips
 * along the edges through Band, which gets its corners from At; Glow uses Fade with the normals
 * from Outwards. With y pointing up, clockwise vertices make these normals point outwards; the
 * reverse order would turn the soft edges inwards.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Fills and strokes a convex polygon with anti-aliased edges. The vertices must be in clockwise order.</summary>
internal readonly ref struct OutlinePainter(UiMesh mesh, ReadOnlySpan<Vector2> outline, float pixel)
{
    /// <summary>
    /// Both step counts multiply: each vertex costs 4 × 4 quads for its corner and 4 for its edge,
    /// so the glow of a square takes 80 quads.
    /// </summary>
    private const int StepsAroundCorner = 4;
    private const int StepsOutwards = 4;

    /// <summary>
    /// Needed as a field because C# does not let instance members use a primary constructor
    /// parameter that is a span.
    /// </summary>
    private readonly ReadOnlySpan<Vector2> outline = outline;

    /// <summary>Fills the polygon with an offset and adds a glow that fades out over a distance.</summary>
    public void Glow(Color color, float reach, Vector2 offset)
    {
        // A fan around vertex 0 covers the polygon only because it is convex. Five vertices give
        // three triangles, fewer than three give none.
        for (var i = 1; i + 1 < outline.Length; i++)
        {
            mesh.AddTriangle(
                ToVertex(outline[0] + offset, color), ToVertex(outline[i] + offset, color),
                ToVertex(outline[i + 1] + offset, color));
        }

        for (var i = 0; i < outline.Length; i++)
        {
            var (position, next) = (outline[i] + offset, outline[(i + 1) % outline.Length] + offset);
            // Adding the length keeps the index of the previous edge from going negative at vertex
            // 0; Outwards wraps it.
            var (before, after) = (Outwards(i + outline.Length - 1), Outwards(i));
            var direction = before;
            for (var step = 1; step <= StepsAroundCorner; step++)
            {
                // Lerp alone would shorten the direction between the two normals and flatten the
                // corner, so it is normalized back to full reach.
                var turned = Maths.Normalize(Vector2.Lerp(before, after, step / (float)StepsAroundCorner));
                Fade(position, position, direction * reach, turned * reach, color);
                direction = turned;
            }

            Fade(position, next, after * reach, after * reach, color);
        }
    }

    /// <summary>Fills the polygon with a vertical gradient.</summary>
    public void Fill(Rect area, Color bottom, Color top)
    {
        var shade = new Shade(area, bottom, top);
        // The solid part stops half a pixel inside the outline, where the fading bands below
        // begin, so the two meet without overlap.
        var inner = shade.Corner(At(0, -pixel / 2f));
        for (var i = 1; i + 1 < outline.Length; i++)
        {
            mesh.AddTriangle(inner, shade.Corner(At(i, -pixel / 2f)), shade.Corner(At(i + 1, -pixel / 2f)));
        }

        for (var i = 0; i < outline.Length; i++)
        {
            var next = (i + 1) % outline.Length;
            var (start, end) = (shade.At(outline[i]), shade.At(outline[next]));
            Band(i, next, -pixel / 2f, pixel / 2f, start, end, start with { A = 0f }, end with { A = 0f });
        }
    }

    /// <summary>Draws a line along the inside of the outline.</summary>
    public void Stroke(Color color, float width)
    {
        var clear = color with { A = 0f };
        for (var i = 0; i < outline.Length; i++)
        {
            var next = (i + 1) % outline.Length;
            Band(i, next, -pixel / 2f, pixel / 2f, color, color, clear, clear);
            // The solid core lies between the two fading strips. For pixel 1 and width 3 it runs
            // from -2.5 to -0.5; a width below one pixel would turn it inside out.
            Band(i, next, pixel / 2f - width, -pixel / 2f, color, color, color, color);
            Band(i, next, -pixel / 2f - width, pixel / 2f - width, clear, clear, color, color);
        }
    }

    /// <summary>Draws a quad that fades from the line between two points to the same line moved outwards.</summary>
    private void Fade(Vector2 from, Vector2 to, Vector2 fromOffset, Vector2 toOffset, Color color)
    {
        for (var step = 0; step < StepsOutwards; step++)
        {
            // Alpha falls with the square of the remaining distance: 1, 0.56, 0.25, 0.06, 0. One
            // quad could only blend linearly, hence the steps.
            var (near, far) = (step / (float)StepsOutwards, (step + 1) / (float)StepsOutwards);
            var (solid, clear) = (Left(near), Left(far));
            mesh.AddQuad(
                ToVertex(from + fromOffset * near, solid), ToVertex(from + fromOffset * far, clear),
                ToVertex(to + toOffset * far, clear), ToVertex(to + toOffset * near, solid));
        }

        Color Left(float fraction) => color with { A = color.A * (1f - fraction) * (1f - fraction) };
    }

    /// <summary>Outward normal of the edge that starts at a vertex.</summary>
    private Vector2 Outwards(int index)
    {
        var edge = Maths.Normalize(outline[(index + 1) % outline.Length] - outline[index % outline.Length]);
        return new Vector2(-edge.Y, edge.X);
    }

    private void Band(
        int from, int to, float inside, float outside,
        Color innerFrom, Color innerTo, Color outerFrom, Color outerTo) =>
        mesh.AddQuad(
            ToVertex(At(from, inside), innerFrom), ToVertex(At(from, outside), outerFrom),
            ToVertex(At(to, outside), outerTo), ToVertex(At(to, inside), innerTo));

    /// <summary>Moves a vertex outwards so that both of its edges move by the distance.</summary>
    private Vector2 At(int index, float distance)
    {
        var point = outline[index];
        var before = Maths.Normalize(point - outline[(index + outline.Length - 1) % outline.Length]);
        var after = Maths.Normalize(outline[(index + 1) % outline.Length] - point);
        var normal = new Vector2(-before.Y, before.X) + new Vector2(-after.Y, after.X);
        // Equals 1 + cos of the angle between the normals. Dividing by it lengthens the offset at
        // sharp corners: at a right angle the vertex moves by the distance along both axes.
        var length = normal.LengthSquared() / 2f;
        return length < 1e-3f ? point : point + normal / length * distance;
    }

    private static Vertex ToVertex(Vector2 position, Color color) => new(new Vector3(position, 0f), color, GlyphAtlas.White);

    private readonly record struct Shade(Rect Area, Color Bottom, Color Top)
    {
        /// <summary>
        /// A flat area has no gradient, so it takes the top colour instead of dividing by zero.
        /// </summary>
        public Color At(Vector2 position) =>
            Color.Lerp(Bottom, Top, Area.Height <= 0f ? 1f : (position.Y - Area.Y) / Area.Height);

        public Vertex Corner(Vector2 position) => OutlinePainter.ToVertex(position, At(position));
    }
}
