using System.Numerics;
using System.Text.Json;

namespace FleetEngine;

/// <summary>Shorthands of templates for placing UI objects.</summary>
internal static class UiPlacement
{
    private static readonly Dictionary<string, Vector2> anchors = new()
    {
        ["bottom left"] = new(0f, 0f),
        ["bottom"] = new(0.5f, 0f),
        ["bottom right"] = new(1f, 0f),
        ["left"] = new(0f, 0.5f),
        ["center"] = new(0.5f, 0.5f),
        ["right"] = new(1f, 0.5f),
        ["top left"] = new(0f, 1f),
        ["top"] = new(0.5f, 1f),
        ["top right"] = new(1f, 1f),
    };

    /// <summary>
    /// Places an object at an edge or corner of its parent: <c>["top right", x, y, width, height]</c>, see
    /// <see cref="UiRect.PlaceAt"/>.
    /// </summary>
    public static void Place(UiRect rect, JsonElement source)
    {
        var parts = source.EnumerateArray().ToArray();
        if (parts.Length != 5 || !anchors.TryGetValue(parts[0].GetString()!, out var anchor))
        {
            throw new FormatException(
                $"expected an anchor ({string.Join(", ", anchors.Keys)}), then x, y, width and height");
        }

        rect.PlaceAt(anchor, new Vector2(parts[1].GetSingle(), parts[2].GetSingle()),
            new Vector2(parts[3].GetSingle(), parts[4].GetSingle()));
    }

    /// <summary>
    /// Stretches an object along an edge of its parent: <c>["top", distance from the edge, thickness, margin at both
    /// ends]</c>, see <see cref="UiRect.PlaceAlongEdge"/>. The margin is optional.
    /// </summary>
    public static void Strip(UiRect rect, JsonElement source)
    {
        var parts = source.EnumerateArray().ToArray();
        if (parts.Length is not (3 or 4) || !anchors.TryGetValue(parts[0].GetString()!, out var edge)
            || edge.X != 0.5f == (edge.Y != 0.5f))
        {
            throw new FormatException("expected left, bottom, right or top, then the distance from that edge and the thickness");
        }

        rect.PlaceAlongEdge(edge, parts[1].GetSingle(), parts[2].GetSingle(), parts.Length == 4 ? parts[3].GetSingle() : 0f);
    }

    /// <summary>
    /// Makes an object fill its parent. One margin for all sides, or [left, bottom, right, top]; see
    /// <see cref="UiRect.Fill"/>.
    /// </summary>
    public static void Fill(UiRect rect, JsonElement source)
    {
        var room = source.ValueKind == JsonValueKind.Number
            ? new Vector4(source.GetSingle())
            : new Vector4(TemplateValues.Floats(source, 4));
        rect.Fill(room.X, room.Y, room.Z, room.W);
    }
}
