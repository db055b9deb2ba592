/*
 * Turns colour text into a Color32, first by a linear search of a fixed name table that ignores
 * case, then as a hexadecimal value.
 */
namespace FleetEngine;

/// <summary>Colour names that rich text accepts.</summary>
internal static class ColorNames
{
    /// <summary>
    /// The first match wins, so a repeated name would have no effect. Full green (0, 255, 0) is
    /// "lime", while "green" is (0, 128, 0).
    /// </summary>
    private static readonly (string Name, Color32 Color)[] all =
    [
        ("white", new(255, 255, 255)), ("black", new(0, 0, 0)), ("red", new(255, 0, 0)), ("green", new(0, 128, 0)),
        ("blue", new(0, 0, 255)), ("yellow", new(255, 235, 4)), ("orange", new(255, 165, 0)),
        ("grey", new(128, 128, 128)), ("silver", new(192, 192, 192)), ("purple", new(128, 0, 128)),
        ("magenta", new(255, 0, 255)), ("cyan", new(0, 255, 255)), ("aqua", new(0, 255, 255)),
        ("lime", new(0, 255, 0)), ("teal", new(0, 128, 128)), ("olive", new(128, 128, 0)),
        ("brown", new(165, 42, 42)), ("maroon", new(128, 0, 0)), ("navy", new(0, 0, 128)),
        ("lightblue", new(173, 216, 230)), ("darkblue", new(0, 0, 160)),
    ];

    /// <summary>Parses a colour name or a hexadecimal value such as "#4FC8FF".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color32 color)
    {
        foreach (var (name, value) in all)
        {
            if (text.Equals(name, StringComparison.OrdinalIgnoreCase))
            {
                color = value;
                return true;
            }
        }

        // A parsed value counts only with a leading "#", so any other text is rejected even if
        // Color.TryParse accepts it. The colour is assigned on failure too, so callers must check
        // the result.
        var isNumber = Color.TryParse(text, out var parsed);
        color = parsed;
        return isNumber && text.StartsWith("#");
    }
}
