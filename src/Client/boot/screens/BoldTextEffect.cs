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
    private const int VerticesOfLetter = 6;

    private static readonly List<Vertex> stream = [];

    private MatchCollection? begin;
    private MatchCollection? end;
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
        begin = BoldBeginRegex.Matches(text);
        end = BoldEndRegex.Matches(text);
        if (Text is { } label)
        {
            label.Text = BoldEndRegex.Replace(BoldBeginRegex.Replace(text, ""), "");
            label.MarkVerticesDirty();
        }
    }

    public void ModifyMesh(UiMesh mesh)
    {
        stream.Clear();
        mesh.CopyTrianglesTo(stream);
        if (RichText.Length == 0)
        {
            Thicken(0, stream.Count);
        }

        for (var p = 0; p < Math.Min(begin?.Count ?? 0, end?.Count ?? 0); p++)
        {
            Thicken(FirstVertex(begin![p].Index), FirstVertex(end![p].Index));
        }

        mesh.SetTriangles(stream);
    }

    [GeneratedRegex("<b>", RegexOptions.Singleline)]
    private static partial Regex BoldBeginRegex { get; }

    [GeneratedRegex("</b>", RegexOptions.Singleline)]
    private static partial Regex BoldEndRegex { get; }

    /// <summary>
    /// Converts an index of the rich text to a vertex index. Spaces, line breaks and tags have no vertices.
    /// </summary>
    private int FirstVertex(int index)
    {
        var shown = BoldEndRegex.Replace(BoldBeginRegex.Replace(RichText[..index], ""), "");
        return shown.Count(static letter => letter is not (' ' or '\n')) * VerticesOfLetter;
    }

    private void Thicken(int start, int count)
    {
        Color32 color = Text?.Color ?? Color.Black;
        count = Math.Min(count, stream.Count);
        for (var pass = 0; pass < Math.Clamp(Strength, 1, 5); pass++)
        {
            for (var i = start; i < count; i++)
            {
                var vertex = stream[i];
                stream.Add(vertex);
                stream[i] = vertex with { Color = color with { A = (byte)(color.A * vertex.Color.A / 255) } };
            }
        }
    }
}
