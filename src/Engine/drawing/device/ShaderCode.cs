namespace FleetEngine;

/// <summary>What a back end compiles: both stages, and the files that their lines come from.</summary>
public sealed record ShaderCode(string Name, string Vertex, string Fragment, IReadOnlyList<string> Files)
{
    /// <summary>Some drivers forget which file a line is in, so the line's number says that too.</summary>
    private const int LinesPerFile = 10000;

    /// <summary>The line of code after which compilers count on from this line of this file.</summary>
    public static string LineMark(int file, int line) => $"#line {file * LinesPerFile + line}";

    /// <summary>File and line of a number in a compiler's message.</summary>
    public string PlaceOf(int number) =>
        $"{Files.ElementAtOrDefault(number / LinesPerFile) ?? Name}({number % LinesPerFile})";
}
