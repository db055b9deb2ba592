/*
 * Software renderer that turns a ship's mesh into a small picture with a transparent background.
 * Paint builds the mesh, and the constructor fits the view to it. Triangles and then flames are
 * drawn into the shared colour and depth buffers, which are three times as large as the picture on
 * each axis. Downsample finally averages them. An instance serves one ship, because its scale,
 * offset and buffers belong to that ship's view.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Renders the picture of a ship for lists and cards: the hull seen from above and from the side, bow to the right, with
/// engine flames.
/// </summary>
internal sealed class ShipPainter
{
    private const int Width = 512;
    private const int Height = 256;

    /// <summary>Supersampling factor along each axis.</summary>
    private const int Supersampling = 3;

    /// <summary>Length of the flames, in nozzle radii.</summary>
    private const float FlameLength = 6f;

    private static readonly Vector3 sunDirection = Vector3.Normalize(new(-0.25f, 0.8f, 0.55f));
    /// <summary>
    /// The right factor applies first: the ship turns by about 76 degrees around Y, which points
    /// the bow right, then tilts by about 43 degrees around X, which turns its top towards the
    /// viewer. Larger Z is then nearer, as the depth test expects.
    /// </summary>
    private static readonly Quaternion viewRotation =
        Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.75f) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, 1.32f);

    private readonly Vector4[] colors = new Vector4[Width * Height * Supersampling * Supersampling];
    private readonly float[] depths = new float[Width * Height * Supersampling * Supersampling];
    private readonly Vector3 teamColor;
    private readonly float scale;
    private readonly Vector3 offset;

    private ShipPainter(ShipRecipe ship, Mesh hull)
    {
        teamColor = Rgb(Color.Hex(ship.IsRaider ? "#FF5A3C" : "#3FA9DC"));
        Array.Fill(depths, float.MinValue);
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        // Flame tips count towards the bounds, or long flames would be cut off at the edge of the
        // picture.
        foreach (var position in hull.Vertices.ToArray().Select(static vertex => vertex.Position)
            .Concat(ship.Hull.Nozzles.Select(static nozzle => GetFlameTip(nozzle.Place, nozzle.Radius))))
        {
            var projected = Vector3.Transform(position, viewRotation);
            (min, max) = (Vector3.Min(min, projected), Vector3.Max(max, projected));
        }

        // Fits the tighter axis into 96 percent of the canvas, which leaves 2 percent free at each
        // end. DrawTriangle relies on this, as it doesn't check that a pixel lies on the canvas.
        scale = MathF.Min(Width / (max.X - min.X), Height / (max.Y - min.Y)) * 0.96f * Supersampling;
        offset = new Vector3(Width, Height, 0) * Supersampling / 2 - (min + max) / 2 * scale;
    }

    public static Picture Paint(ShipRecipe ship)
    {
        var hull = ship.Hull.BuildMesh(ship.Id.ToString());
        var painter = new ShipPainter(ship, hull);
        var (vertices, indices) = (hull.Vertices.ToArray(), hull.Indices.ToArray());
        for (var i = 0; i < indices.Length; i += 3)
        {
            painter.DrawTriangle(vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]);
        }

        // Flames come after all triangles, because they test the finished depths but don't write
        // any.
        foreach (var (position, radius) in ship.Hull.Nozzles)
        {
            painter.DrawFlame(position, radius, Rgb(ship.IsRaider ? Color.Hex("#FFB08A") : ship.Hull.EngineGlow));
        }

        return painter.Downsample();
    }

    /// <summary>End point of a nozzle's flame.</summary>
    private static Vector3 GetFlameTip(Vector3 nozzle, float radius) => nozzle - Vector3.UnitZ * radius * FlameLength;

    private static Vector3 Rgb(Color color) => new(color.R, color.G, color.B);

    private Vector3 ToPicture(Vector3 position) => Vector3.Transform(position, viewRotation) * scale + offset;

    /// <summary>Rasterises a triangle with a depth test.</summary>
    private void DrawTriangle(in Vertex first, in Vertex second, in Vertex third)
    {
        var (a, b, c) = (ToPicture(first.Position), ToPicture(second.Position), ToPicture(third.Position));
        // Twice the signed area. Dividing by it makes u and v independent of the winding, so
        // triangles are drawn from both sides. Zero means that the triangle is seen edge-on and
        // covers nothing.
        var area = Cross(b - a, c - a);
        if (area == 0f)
        {
            return;
        }

        var normal = Vector3.Transform(first.Normal, viewRotation);
        var (min, max) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        for (var y = (int)min.Y; y <= max.Y; y++)
        {
            for (var x = (int)min.X; x <= max.X; x++)
            {
                var point = new Vector3(x, y, 0);
                // Weights of b and c. With a = (0,0), b = (4,0) and c = (0,4), the point (1,1)
                // gives 4/16 = 0.25 for both. It is inside, since neither is negative and their
                // sum is at most 1.
                var (u, v) = (Cross(point - a, c - a) / area, Cross(b - a, point - a) / area);
                var depth = a.Z + u * (b.Z - a.Z) + v * (c.Z - a.Z);
                var pixelIndex = y * Width * Supersampling + x;
                if (u >= 0f && v >= 0f && u + v <= 1f && depth > depths[pixelIndex])
                {
                    depths[pixelIndex] = depth;
                    var edgeDistances = first.Uv1 + u * (second.Uv1 - first.Uv1) + v * (third.Uv1 - first.Uv1);
                    colors[pixelIndex] = new Vector4(ShadePoint(first, normal, edgeDistances * scale), 1f);
                }
            }
        }
    }

    /// <summary>Shades a point: lit metal with highlighted edges, or a glowing surface.</summary>
    private Vector3 ShadePoint(in Vertex vertex, Vector3 normal, Vector4 edgeDistances)
    {
        // Alpha holds the glow, not the opacity: at 255, light and edges have no effect.
        var glow = vertex.Color.A / 255f;
        var baseColor = Vector3.Lerp(new Vector3(vertex.Color.R, vertex.Color.G, vertex.Color.B) / 255f, teamColor, vertex.Uv2.X);
        var light = 0.26f + 1.05f * MathF.Max(Vector3.Dot(normal, sunDirection), 0f);
        var edgeDistance = MathF.Min(MathF.Min(edgeDistances.X, edgeDistances.Y), MathF.Min(edgeDistances.Z, edgeDistances.W));
        // The distance is in supersampled pixels, so the highlight ends one pixel of the finished
        // picture away from the edge. At half a pixel it adds 0.15.
        var edgeLight = MathF.Max(0f, 1f - edgeDistance / Supersampling) * 0.3f;
        return Vector3.Lerp(baseColor * light + new Vector3(edgeLight), baseColor * 1.5f, glow);
    }

    /// <summary>Draws an engine flame, brightest at the nozzle.</summary>
    private void DrawFlame(Vector3 nozzle, float radius, Vector3 color)
    {
        var (root, tip) = (ToPicture(nozzle), ToPicture(GetFlameTip(nozzle, radius)));
        var (axis, width) = (tip - root, radius * scale * 1.1f);
        var margin = new Vector3(width, width, 0);
        var (min, max) = (Vector3.Min(root, tip) - margin, Vector3.Max(root, tip) + margin);
        // The loops are clamped to the canvas, since the fitted bounds include the flames' tips
        // but not their width.
        for (var y = Math.Max(0, (int)min.Y); y < Math.Min(max.Y, Height * Supersampling); y++)
        {
            for (var x = Math.Max(0, (int)min.X); x < Math.Min(max.X, Width * Supersampling); x++)
            {
                var point = new Vector3(x, y, 0) - root;
                var distance = (point.X * axis.X + point.Y * axis.Y) / (axis.X * axis.X + axis.Y * axis.Y);
                // Measured in flame widths. The visible half width shrinks with the square root of
                // the remaining length: three quarters of the way to the tip it is half of that at
                // the nozzle, and the intensity on the axis is 0.25.
                var sideOffset = Cross(axis, point) / MathF.Sqrt(axis.X * axis.X + axis.Y * axis.Y) / width;
                var intensity = distance is < 0f or > 1f ? 0f
                    : (1f - distance) * MathF.Max(0f, 1f - sideOffset * sideOffset / (1f - distance));
                var pixelIndex = y * Width * Supersampling + x;
                // Hull surfaces nearer than the nozzle hide the flame. Empty pixels still hold
                // float.MinValue and pass.
                if (intensity > 0f && depths[pixelIndex] < root.Z)
                {
                    var flame = new Vector4(Vector3.Lerp(teamColor, color, intensity * 2f) * 1.2f, intensity);
                    // Taking the maximum makes overlapping flames independent of their order.
                    colors[pixelIndex] = Vector4.Max(colors[pixelIndex], flame);
                }
            }
        }
    }

    private static float Cross(Vector3 a, Vector3 b) => a.X * b.Y - a.Y * b.X;

    private Picture Downsample()
    {
        var image = new Picture(Width, Height);
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                var (colorSum, coverage) = (Vector3.Zero, 0f);
                for (var i = 0; i < Supersampling * Supersampling; i++)
                {
                    var pixel =
                        colors[(y * Supersampling + i / Supersampling) * Width * Supersampling + x * Supersampling
                            + i % Supersampling];
                    // Weighting by coverage keeps empty samples from darkening the outline: three
                    // opaque orange samples out of nine give full orange with an alpha of one
                    // third.
                    colorSum += new Vector3(pixel.X, pixel.Y, pixel.Z) * pixel.W;
                    coverage += pixel.W;
                }

                if (coverage > 0f)
                {
                    image[x, y] = (Color)new Vector4(
                        Vector3.Min(colorSum / coverage, Vector3.One), coverage / (Supersampling * Supersampling));
                }
            }
        }

        return image;
    }
}
