namespace FleetEngine;

/// <summary>Source code of a shader program for both stages, and the files that it comes from.</summary>
public sealed record ShaderCode(string Name, string Vertex, string Fragment, IReadOnlyList<string> Files)
{
    /// <summary>
    /// Factor that combines file index and line number in one number, because some drivers report only the line of an
    /// error and not the file.
    /// </summary>
    private const int LinesPerFile = 10000;

    /// <summary>Directive after which the compiler continues counting from this line of this file.</summary>
    public static string LineDirective(int fileIndex, int line) => $"#line {fileIndex * LinesPerFile + line}";

    /// <summary>Converts a line number from a compiler message to file and line.</summary>
    public string GetSourceLocation(int lineNumber) =>
        $"{Files.ElementAtOrDefault(lineNumber / LinesPerFile) ?? Name}({lineNumber % LinesPerFile})";
}
