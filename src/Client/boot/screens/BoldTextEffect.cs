using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Makes a text bold, or the parts between "b" tags, by drawing its letters several times. The overlapping smooth edges
/// make them look thicker.
/// </summary>
[Authored]
public sealed partial class BoldTextEffect : Component, IMeshModifier
{
    private const int VerticesPerCharacter = 6;

    private static readonly List<Vertex> vertices = [];

    private MatchCollection? beginTags;
    private MatchCollection? endTags;
    private Label? text;

    /// <summary>Number of additional draws, 1 to 5.</summary>
    public int Strength { get; set; } = 1;

    /// <summary>Text including its tags. If empty, the whole text is made bold.</summary>
    public string RichText { get; private set; } = "";

    private Label? Text => text ??= GetComponent<Label>();

    /// <summary>Sets the text, removes its "b" tags and makes the parts between them bold.</summary>
    public void SetText(string text)
    {
        RichText = text;
        beginTags = BoldBeginRegex.Matches(text);
        endTags = BoldEndRegex.Matches(text);
        if (Text is { } label)
        {
            label.Text = BoldEndRegex.Replace(BoldBeginRegex.Replace(text, ""), "");
            label.MarkVerticesDirty();
        }
    }

    public void ModifyMesh(UiMesh mesh)
    {
        vertices.Clear();
        mesh.CopyTrianglesTo(vertices);
        if (RichText.Length == 0)
        {
            AddBoldVertices(0, vertices.Count);
        }

        for (var p = 0; p < Math.Min(beginTags?.Count ?? 0, endTags?.Count ?? 0); p++)
        {
            AddBoldVertices(GetVertexIndex(beginTags![p].Index), GetVertexIndex(endTags![p].Index));
        }

        mesh.SetTriangles(vertices);
    }

    [GeneratedRegex("<b>", RegexOptions.Singleline)]
    private static partial Regex BoldBeginRegex { get; }

    [GeneratedRegex("</b>", RegexOptions.Singleline)]
    private static partial Regex BoldEndRegex { get; }

    /// <summary>
    /// Converts an index of the rich text to a vertex index. Spaces, line breaks and tags have no vertices.
    /// </summary>
    private int GetVertexIndex(int textIndex)
    {
        var visibleText = BoldEndRegex.Replace(BoldBeginRegex.Replace(RichText[..textIndex], ""), "");
        return visibleText.Count(static letter => letter is not (' ' or '\n')) * VerticesPerCharacter;
    }

    private void AddBoldVertices(int start, int end)
    {
        Color32 color = Text?.Color ?? Color.Black;
        end = Math.Min(end, vertices.Count);
        for (var pass = 0; pass < Math.Clamp(Strength, 1, 5); pass++)
        {
            for (var i = start; i < end; i++)
            {
                var vertex = vertices[i];
                vertices.Add(vertex);
                vertices[i] = vertex with { Color = color with { A = (byte)(color.A * vertex.Color.A / 255) } };
            }
        }
    }
}
