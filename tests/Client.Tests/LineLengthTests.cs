/*
 * Reads the line length limit from .editorconfig and fails if a C# file in the source folders has
 * a longer line, leaving out build output under bin and obj.
 */
using System.Globalization;

namespace FleetClient.Tests;

public class LineLengthTests
{
    /// <summary>Needed because the compiler doesn't check this setting.</summary>
    [Fact]
    public void NoLineIsLongerThanEditorconfigSays()
    {
        const string Key = "max_line_length = ";
        // Single throws when the setting is missing or appears twice, so the test can't pass
        // without a limit.
        var setting = File.ReadLines(Path.Combine(Repository.Root, ".editorconfig")).Single(static line => line.StartsWith(Key));
        var limit = int.Parse(setting[Key.Length..], CultureInfo.InvariantCulture);
        var longLines =
            from folder in (string[])["src", "tests", "tools", "bench"]
            from file in Directory.EnumerateFiles(Path.Combine(Repository.Root, folder), "*.cs", SearchOption.AllDirectories)
            let relativePath = Path.GetRelativePath(Repository.Root, file)
            where !relativePath.Split(Path.DirectorySeparatorChar).Any(static part => part is "bin" or "obj")
            from line in File.ReadLines(file).Index()
            where line.Item.Length > limit
            select $"{relativePath}:{line.Index + 1} has {line.Item.Length} columns";
        // The query runs only here; an empty text means that no line was too long.
        var message = string.Join('\n', longLines);
        Assert.True(message.Length == 0, message);
    }
}
