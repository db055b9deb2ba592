using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Lays a text out and makes its mesh without a label: to measure it, or to take pictures of characters from it. Keep
/// one for many texts.
/// </summary>
public sealed class TextGenerator
{
    private readonly UiMesh mesh = new();

    /// <summary>
    /// Four for each visible character, clockwise from the upper left one, no-break spaces and quads included; none for
    /// tags, spaces and line breaks.
    /// Positions count from the upper left corner of the text's rectangle, y upwards.
    /// </summary>
    public ReadOnlySpan<Vertex> Vertices => mesh.Corners;

    /// <summary>The room that the text takes.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>The size of a text whose lines end at a width, or only where it says so itself.</summary>
    public static Vector2 Measure(
        ReadOnlySpan<char> text, in TextFormat format, float width = float.PositiveInfinity)
    {
        TextLayout.Shared.Measure(text, format with { Cuts = false }, new Vector2(width, 0f));
        return TextLayout.Shared.Size;
    }

    /// <param name="text">The text with its tags.</param>
    /// <param name="format">How it looks.</param>
    /// <param name="room">The size of its rectangle.</param>
    /// <param name="pixelsPerUnit">How large a unit is on the screen; glyphs are drawn for that.</param>
    public void Generate(ReadOnlySpan<char> text, in TextFormat format, Vector2 room, float pixelsPerUnit = 1f)
    {
        mesh.Clear();
        TextLayout.Shared.Arrange(text, format, room);
        Size = TextLayout.Shared.Size;
        TextMesher.Fill(mesh, TextLayout.Shared, Vector2.Zero, pixelsPerUnit, EngineHost.Current.Glyphs);
    }
}
