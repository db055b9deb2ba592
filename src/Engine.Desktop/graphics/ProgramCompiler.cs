/*
 * Turns the two stages of a shader into a linked program or throws a ShaderException with readable
 * errors. The window library reports errors only through its log, so CompileProgram collects the
 * messages while it compiles and FormatErrors translates their line numbers to source locations.
 */
using System.Text.RegularExpressions;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Compiles shaders. Reports errors of the driver as "FILE(LINE): message".</summary>
internal static unsafe partial class ProgramCompiler
{
    private const int FragmentStage = 0x8B30;
    private const int VertexStage = 0x8B31;

    public static int CompileProgram(ShaderCode code)
    {
        var log = new List<string>();
        DesktopWindow.MessageLogged += log.Add;
        try
        {
            var vertex = CompileStage(code.Vertex, VertexStage);
            // Compiled even if the vertex stage failed, so that the exception shows the errors of
            // both.
            var fragment = CompileStage(code.Fragment, FragmentStage);
            var program = vertex != 0 && fragment != 0 ? Rlgl.LoadShaderProgram(vertex, fragment) : 0;
            return program != 0 ? (int)program : throw new ShaderException(FormatErrors(code, log));
        }
        finally
        {
            // The event is static and would otherwise keep the list and go on filling it. Both
            // log.Add delegates are equal, so this removes the one added above.
            DesktopWindow.MessageLogged -= log.Add;
        }
    }

    private static uint CompileStage(string source, int stage)
    {
        using var buffer = source.ToUtf8Buffer();
        return Rlgl.CompileShader(buffer.AsPointer(), stage);
    }

    private static string FormatErrors(ShaderCode code, List<string> log)
    {
        var lines = log.SelectMany(static entry => entry.Split('\n'))
            .Select(static line => ErrorPositionRegex().Match(line))
            .Where(static match => match.Success)
            .Select(match => $"{code.GetSourceLocation(int.Parse(match.Groups["line"].Value))}: {match.Groups["what"].Value}")
            .ToList();
        // Without any recognized position, as is usual for link errors, the whole log is shown.
        return $"The shader \"{code.Name}\" can't be compiled:\n" + string.Join('\n', lines.Count > 0 ? lines : log);
    }

    /// <summary>
    /// Finds file and line in an error message. Formats of the drivers: "0:12(5): error: ...", "0(12) : error ..." and
    /// "ERROR: 0:12: ...".
    /// </summary>
    [GeneratedRegex(@"\d+[:(](?<line>\d+)\)?(\(\d+\))?\s*:\s*(?<what>.*)")]
    private static partial Regex ErrorPositionRegex();
}
