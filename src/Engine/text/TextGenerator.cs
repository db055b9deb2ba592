using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Creates the mesh of a text without a label, to measure it or to reuse its characters. One instance can be reused for
/// many texts.
/// </summary>
public sealed class TextGenerator
{
    private readonly UiMesh mesh = new();

    /// <summary>
    /// Four vertices per visible character, clockwise from the upper left. No-break spaces and "quad" tags have vertices;
    /// other tags, spaces and line breaks don't. Positions are relative to the upper left corner of the text's rectangle, y
    /// up.
    /// </summary>
    public ReadOnlySpan<Vertex> Vertices => mesh.ReadOnlyVertices;

    /// <summary>Size of the laid out text.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Returns the size of a text. With the default width, lines don't wrap.</summary>
    public static Vector2 Measure(
        ReadOnlySpan<char> text, in TextFormat format, float width = float.PositiveInfinity)
    {
        TextLayout.Shared.Measure(text, format with { Cuts = false }, new Vector2(width, 0f));
        return TextLayout.Shared.Size;
    }

    /// <param name="size">Size of the text's rectangle.</param>
    /// <param name="pixelsPerUnit">Screen pixels per unit. Glyphs are rendered for this resolution.</param>
    public void GenerateMesh(ReadOnlySpan<char> text, in TextFormat format, Vector2 size, float pixelsPerUnit = 1f)
    {
        mesh.Clear();
        TextLayout.Shared.Arrange(text, format, size);
        Size = TextLayout.Shared.Size;
        TextMesher.FillMesh(mesh, TextLayout.Shared, Vector2.Zero, pixelsPerUnit, EngineHost.Current.Glyphs);
    }
}
