/*
 * Splits the text of a shader file into passes. Parse finds the pass directives, feeds the lines
 * to a new ShaderPassReader for each pass and collects the sources that the readers create.
 * ParseName takes the name from its own line and throws a ShaderException if there is none.
 */
using System.Text.RegularExpressions;

namespace FleetEngine;

/// <summary>A parsed shader file. shaders/README.md describes the format.</summary>
internal sealed partial record ShaderSource(string Name, int Queue, IReadOnlyList<ShaderPassSource> Passes)
{
    private const string PassDirective = "#pragma pass";

    public static string ParseName(string file, string text) =>
        NameLineRegex().Match(text) is { Success: true } match
            ? match.Groups[1].Value.Trim()
            : throw new ShaderException($"{file}: the line \"#pragma shader NAME\" is missing.");

    /// <summary>
    /// Parses a shader file. Lines before the first "#pragma pass" belong to all passes. Without that directive there is
    /// one pass.
    /// </summary>
    public static ShaderSource Parse(string file, string text)
    {
        var lines = text.Split('\n');
        var passStarts = Enumerable.Range(0, lines.Length).Where(i => lines[i].StartsWith(PassDirective)).ToArray();
        var commonLineCount = passStarts.Length == 0 ? lines.Length : passStarts[0];
        var queue = RenderQueue.Geometry;
        var passes = new List<ShaderPassSource>();
        for (var pass = 0; pass < Math.Max(1, passStarts.Length); pass++)
        {
            var start = passStarts.Length == 0 ? lines.Length : passStarts[pass];
            var end = pass + 1 < passStarts.Length ? passStarts[pass + 1] : lines.Length;
            var reader = new ShaderPassReader(file);
            for (var i = 0; i < lines.Length; i++)
            {
                reader.ReadLine(i < commonLineCount || i >= start && i < end ? lines[i] : "");
            }

            // Each pass overwrites the queue, so the last one decides.
            queue = reader.Queue;
            passes.Add(reader.CreateSource());
        }

        return new ShaderSource(ParseName(file, text), queue, passes);
    }

    /// <summary>
    /// The dot also matches a carriage return, which ParseName trims off.
    /// </summary>
    [GeneratedRegex(@"^#pragma shader (.+)$", RegexOptions.Multiline)]
    private static partial Regex NameLineRegex();
}
