using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>An error in a source file. Printed as "file:line: text", which editors and terminals turn into a link.</summary>
public sealed record BuildError(string File, int Line, string Text)
{
    /// <summary>Syntax error in a JSON file.</summary>
    public static BuildError FromJsonError(string file, JsonException error)
    {
        var text = error.Message.Split([" LineNumber:", " Path:"], StringSplitOptions.None)[0];
        return new BuildError(file, (int)(error.LineNumber ?? 0) + 1, text);
    }

    public override string ToString() => $"{Path.GetRelativePath(".", File)}:{Line}: {Text}";
}
