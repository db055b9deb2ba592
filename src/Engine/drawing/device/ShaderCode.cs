namespace FleetEngine;

/// <summary>Source code of a shader program for both stages, and the files that it comes from.</summary>
public sealed record ShaderCode(string Name, string Vertex, string Fragment, IReadOnlyList<string> Files)
{
    /// <summary>
    /// Some drivers report only the line and not the file of an error, so line numbers contain the file index too.
    /// </summary>
    private const int LinesPerFile = 10000;

    /// <summary>Directive after which the compiler continues counting from this line of this file.</summary>
    public static string LineMark(int file, int line) => $"#line {file * LinesPerFile + line}";

    /// <summary>Converts a line number from a compiler message to file and line.</summary>
    public string PlaceOf(int number) =>
        $"{Files.ElementAtOrDefault(number / LinesPerFile) ?? Name}({number % LinesPerFile})";
}
