using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>Something wrong in a source, printed in the form that editors and terminals turn into a link.</summary>
public sealed record Mistake(string File, int Line, string Text)
{
    /// <summary>A file that is no JSON, at the line where it stops being any.</summary>
    public static Mistake Of(string file, JsonException error)
    {
        var text = error.Message.Split([" LineNumber:", " Path:"], StringSplitOptions.None)[0];
        return new Mistake(file, (int)(error.LineNumber ?? 0) + 1, text);
    }

    public override string ToString() => $"{Path.GetRelativePath(".", File)}:{Line}: {Text}";
}
