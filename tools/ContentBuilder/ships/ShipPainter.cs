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
    private const int Fineness = 3;

    /// <summary>Length of the flames, in nozzle radii.</summary>
    private const float FlameLength = 6f;

    private static readonly Vector3 sun = Vector3.Normalize(new(-0.25f, 0.8f, 0.55f));
    private static readonly Quaternion view =
        Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.75f) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, 1.32f);

    private readonly Vector4[] colors = new Vector4[Width * Height * Fineness * Fineness];
    private readonly float[] depths = new float[Width * Height * Fineness * Fineness];
    private readonly Vector3 team;
    private readonly float scale;
    private readonly Vector3 offset;

    private ShipPainter(ShipRecipe ship, Mesh hull)
    {
        team = Rgb(Color.Hex(ship.IsRaider ? "#FF5A3C" : "#3FA9DC"));
        Array.Fill(depths, float.MinValue);
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var place in hull.Vertices.ToArray().Select(static vertex => vertex.Position)
            .Concat(ship.Hull.Nozzles.Select(static nozzle => TipOf(nozzle.Place, nozzle.Radius))))
        {
            var seen = Vector3.Transform(place, view);
            (min, max) = (Vector3.Min(min, seen), Vector3.Max(max, seen));
        }

        scale = MathF.Min(Width / (max.X - min.X), Height / (max.Y - min.Y)) * 0.96f * Fineness;
        offset = new Vector3(Width, Height, 0) * Fineness / 2 - (min + max) / 2 * scale;
    }

    public static Picture Paint(ShipRecipe ship)
    {
        var hull = ship.Hull.BuildMesh(ship.Id.ToString());
        var painter = new ShipPainter(ship, hull);
        var (corners, order) = (hull.Vertices.ToArray(), hull.Indices.ToArray());
        for (var i = 0; i < order.Length; i += 3)
        {
            painter.Fill(corners[order[i]], corners[order[i + 1]], corners[order[i + 2]]);
        }

        foreach (var (place, radius) in ship.Hull.Nozzles)
        {
            painter.Light(place, radius, Rgb(ship.IsRaider ? Color.Hex("#FFB08A") : ship.Hull.EngineGlow));
        }

        return painter.Shrink();
    }

    /// <summary>End point of a nozzle's flame.</summary>
    private static Vector3 TipOf(Vector3 nozzle, float radius) => nozzle - Vector3.UnitZ * radius * FlameLength;

    private static Vector3 Rgb(Color color) => new(color.R, color.G, color.B);

    private Vector3 Place(Vector3 place) => Vector3.Transform(place, view) * scale + offset;

    /// <summary>Rasterises a triangle with a depth test.</summary>
    private void Fill(in Vertex first, in Vertex second, in Vertex third)
    {
        var (a, b, c) = (Place(first.Position), Place(second.Position), Place(third.Position));
        var area = Cross(b - a, c - a);
        if (area == 0f)
        {
            return;
        }

        var facing = Vector3.Transform(first.Normal, view);
        var (min, max) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        for (var y = (int)min.Y; y <= max.Y; y++)
        {
            for (var x = (int)min.X; x <= max.X; x++)
            {
                var point = new Vector3(x, y, 0);
                var (u, v) = (Cross(point - a, c - a) / area, Cross(b - a, point - a) / area);
                var depth = a.Z + u * (b.Z - a.Z) + v * (c.Z - a.Z);
                var spot = y * Width * Fineness + x;
                if (u >= 0f && v >= 0f && u + v <= 1f && depth > depths[spot])
                {
                    depths[spot] = depth;
                    var edges = first.Uv1 + u * (second.Uv1 - first.Uv1) + v * (third.Uv1 - first.Uv1);
                    colors[spot] = new Vector4(Shade(first, facing, edges * scale), 1f);
                }
            }
        }
    }

    /// <summary>Shades a point: lit metal with highlighted edges, or a glowing surface.</summary>
    private Vector3 Shade(in Vertex face, Vector3 facing, Vector4 edges)
    {
        var glow = face.Color.A / 255f;
        var paint = Vector3.Lerp(new Vector3(face.Color.R, face.Color.G, face.Color.B) / 255f, team, face.Uv2.X);
        var light = 0.26f + 1.05f * MathF.Max(Vector3.Dot(facing, sun), 0f);
        var edge = MathF.Min(MathF.Min(edges.X, edges.Y), MathF.Min(edges.Z, edges.W));
        var line = MathF.Max(0f, 1f - edge / Fineness) * 0.3f;
        return Vector3.Lerp(paint * light + new Vector3(line), paint * 1.5f, glow);
    }

    /// <summary>Draws an engine flame, brightest at the nozzle.</summary>
    private void Light(Vector3 nozzle, float radius, Vector3 color)
    {
        var (root, tip) = (Place(nozzle), Place(TipOf(nozzle, radius)));
        var (along, width) = (tip - root, radius * scale * 1.1f);
        var reach = new Vector3(width, width, 0);
        var (min, max) = (Vector3.Min(root, tip) - reach, Vector3.Max(root, tip) + reach);
        for (var y = Math.Max(0, (int)min.Y); y < Math.Min(max.Y, Height * Fineness); y++)
        {
            for (var x = Math.Max(0, (int)min.X); x < Math.Min(max.X, Width * Fineness); x++)
            {
                var point = new Vector3(x, y, 0) - root;
                var far = (point.X * along.X + point.Y * along.Y) / (along.X * along.X + along.Y * along.Y);
                var aside = Cross(along, point) / MathF.Sqrt(along.X * along.X + along.Y * along.Y) / width;
                var heat = far is < 0f or > 1f ? 0f : (1f - far) * MathF.Max(0f, 1f - aside * aside / (1f - far));
                var spot = y * Width * Fineness + x;
                if (heat > 0f && depths[spot] < root.Z)
                {
                    var flame = new Vector4(Vector3.Lerp(team, color, heat * 2f) * 1.2f, heat);
                    colors[spot] = Vector4.Max(colors[spot], flame);
                }
            }
        }
    }

    private static float Cross(Vector3 a, Vector3 b) => a.X * b.Y - a.Y * b.X;

    private Picture Shrink()
    {
        var picture = new Picture(Width, Height);
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                var (sum, cover) = (Vector3.Zero, 0f);
                for (var i = 0; i < Fineness * Fineness; i++)
                {
                    var spot = colors[(y * Fineness + i / Fineness) * Width * Fineness + x * Fineness + i % Fineness];
                    sum += new Vector3(spot.X, spot.Y, spot.Z) * spot.W;
                    cover += spot.W;
                }

                if (cover > 0f)
                {
                    picture[x, y] = (Color)new Vector4(
                        Vector3.Min(sum / cover, Vector3.One), cover / (Fineness * Fineness));
                }
            }
        }

        return picture;
    }
}
