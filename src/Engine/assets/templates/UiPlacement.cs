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
        var values = source.EnumerateArray().ToArray();
        if (values.Length != 5 || !anchors.TryGetValue(values[0].GetString()!, out var anchor))
        {
            throw new FormatException(
                $"expected an anchor ({string.Join(", ", anchors.Keys)}), then x, y, width and height");
        }

        rect.PlaceAt(anchor, new Vector2(values[1].GetSingle(), values[2].GetSingle()),
            new Vector2(values[3].GetSingle(), values[4].GetSingle()));
    }

    /// <summary>
    /// Stretches an object along an edge of its parent: <c>["top", distance from the edge, thickness, margin at both
    /// ends]</c>, see <see cref="UiRect.PlaceAlongEdge"/>. The margin is optional.
    /// </summary>
    public static void PlaceAlongEdge(UiRect rect, JsonElement source)
    {
        var values = source.EnumerateArray().ToArray();
        if (values.Length is not (3 or 4) || !anchors.TryGetValue(values[0].GetString()!, out var edge)
            || edge.X != 0.5f == (edge.Y != 0.5f))
        {
            throw new FormatException("expected left, bottom, right or top, then the distance from that edge and the thickness");
        }

        rect.PlaceAlongEdge(edge, values[1].GetSingle(), values[2].GetSingle(), values.Length == 4 ? values[3].GetSingle() : 0f);
    }

    /// <summary>
    /// Makes an object fill its parent. One margin for all sides, or [left, bottom, right, top]; see
    /// <see cref="UiRect.Fill"/>.
    /// </summary>
    public static void Fill(UiRect rect, JsonElement source)
    {
        var margins = source.ValueKind == JsonValueKind.Number
            ? new Vector4(source.GetSingle())
            : new Vector4(TemplateValues.ReadFloats(source, 4));
        rect.Fill(margins.X, margins.Y, margins.Z, margins.W);
    }
}
