/*
 * Turns a hull recipe into an icon asset with four named children, one for each ship part. Write
 * gathers the polygons of all parts, fits their common bounds into the icon box and stores each
 * corner as a fraction of that box. The outline methods work in hull units, with X running towards
 * the bow and Y positive on the left side. The right part has no builder of its own: it is the
 * mirrored left one.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Draws the icon of a ship's four parts in the player's ship bar: the hull's outline from above, bow to the right.
/// </summary>
internal static class PartIconWriter
{
    private const float Width = 84f;
    private const float Height = 44f;

    /// <summary>Gap between the parts, as a fraction of the hull length.</summary>
    private const float Gap = 0.012f;

    // Ends of the hull's middle section, measured from the centre as fractions of the hull length.
    private const float Stern = -0.26f;
    private const float Bow = 0.18f;

    public static JsonObject Write(ShipRecipe ship)
    {
        var hull = ship.Hull;
        var leftPart = CreateLeftOutline(hull);
        // The order gives the names Ship_001 to Ship_004 and follows the part numbers of
        // ShipRecipe.Parts.
        Vector2[][][] parts = [CreateBowOutline(hull), CreateSternOutline(hull), leftPart, Array.ConvertAll(leftPart, Mirror)];
        var corners = parts.SelectMany(static part => part).SelectMany(static polygon => polygon).ToList();
        var (min, max) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        // One scale for both axes keeps the proportions. A wingless hull 100 long and 20 wide gets
        // min(0.84, 2.2) = 0.84, so it fills the width and spans about 0.31 to 0.69 of the height.
        var scale = MathF.Min(Width / (max.X - min.X), Height / (max.Y - min.Y));
        return new JsonObject
        {
            ["place"] = new JsonArray("center", 0, 0, Width, Height),
            ["children"] = new JsonArray([.. parts.Select((part, index) => new JsonObject
            {
                ["name"] = $"Ship_00{index + 1}",
                ["fill"] = 0,
                [nameof(OutlineShape)] = new JsonObject
                {
                    ["Pieces"] = new JsonArray([.. part.Select(polygon => new JsonArray([.. polygon.Select(ToPosition)]))]),
                    ["IsRaycastTarget"] = false,
                },
            })]),
        };

        JsonNode ToPosition(Vector2 corner)
        {
            var position = (corner - (min + max) / 2) * scale / new Vector2(Width, Height) + new Vector2(0.5f);
            return new JsonArray(Math.Round(position.X, 3), Math.Round(position.Y, 3));
        }
    }

    private static Vector2[][] CreateBowOutline(HullRecipe hull)
    {
        var (length, halfWidth, root) = (hull.Length, hull.Width / 2, (Bow + Gap) * hull.Length);
        if (!hull.IsForked)
        {
            return [Symmetric(
                new(root, halfWidth * 0.8f), new(length * 0.38f, halfWidth * (hull.Bow + 0.8f) / 2),
                new(length / 2, halfWidth * hull.Bow))];
        }

        Vector2[] prong =
        [
            new(root, halfWidth * 0.18f), new(root, halfWidth * 0.82f), new(length * 0.38f, halfWidth * 0.8f),
            new(length / 2, halfWidth * 0.68f), new(length / 2, halfWidth * 0.48f),
        ];
        return [prong, Mirror(prong)];
    }

    private static Vector2[][] CreateSternOutline(HullRecipe hull)
    {
        var (length, halfWidth) = (hull.Length, hull.Width / 2);
        return [Symmetric(
            new(-length / 2, halfWidth * 0.72f), new(-length * 0.38f, halfWidth * 0.95f),
            new((Stern - Gap) * length, halfWidth))];
    }

    /// <summary>Left half of the middle section, with its wing.</summary>
    private static Vector2[][] CreateLeftOutline(HullRecipe hull)
    {
        // Half the gap on this side; the mirrored right part adds the other half.
        var (length, halfWidth, gap) = (hull.Length, hull.Width / 2, Gap * hull.Length / 2);
        Vector2[] body =
        [
            new(Stern * length, gap), new(Stern * length, halfWidth), new(Bow * length, halfWidth * 0.82f),
                new(Bow * length, gap),
        ];
        if (hull.Wings <= 0f)
        {
            return [body];
        }

        var (front, back) = (length * 0.06f, Stern * length);
        // A positive sweep shifts the tip towards the stern. The wing's root lies at 0.8 of the
        // half width, inside the body, so no slit opens between them.
        var tip = back - hull.Sweep * 0.6f;
        return
        [
            body,
            [
                new(back, halfWidth * 0.8f), new(tip, halfWidth + hull.Wings),
                new(tip + (front - back) * 0.4f, halfWidth + hull.Wings), new(front, halfWidth * 0.8f),
            ],
        ];
    }

    /// <summary>Mirrors the left half of an outline. Points run from stern to bow.</summary>
    private static Vector2[] Symmetric(params Vector2[] left) => [.. left, .. Mirror(left)];

    /// <summary>
    /// Reversing the points restores the winding that the sign flip inverts, and lets Symmetric
    /// join both halves into one closed outline: (0,1), (5,2) continues with (5,-2), (0,-1).
    /// </summary>
    private static Vector2[] Mirror(Vector2[] outline) =>
        [.. outline.Reverse().Select(static corner => corner with { Y = -corner.Y })];
}
