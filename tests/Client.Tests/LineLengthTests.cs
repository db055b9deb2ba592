using System.Globalization;

namespace FleetClient.Tests;

public class LineLengthTests
{
    /// <summary>Needed because the compiler doesn't check this setting.</summary>
    [Fact]
    public void NoLineIsLongerThanEditorconfigSays()
    {
        const string Key = "max_line_length = ";
        var setting = File.ReadLines(Path.Combine(Repository.Root, ".editorconfig")).Single(static line => line.StartsWith(Key));
        var limit = int.Parse(setting[Key.Length..], CultureInfo.InvariantCulture);
        var tooLong =
            from folder in (string[])["src", "tests", "tools", "bench"]
            from file in Directory.EnumerateFiles(Path.Combine(Repository.Root, folder), "*.cs", SearchOption.AllDirectories)
            let name = Path.GetRelativePath(Repository.Root, file)
            where !name.Split(Path.DirectorySeparatorChar).Any(static part => part is "bin" or "obj")
            from line in File.ReadLines(file).Index()
            where line.Item.Length > limit
            select $"{name}:{line.Index + 1} has {line.Item.Length} columns";
        var list = string.Join('\n', tooLong);
        Assert.True(list.Length == 0, list);
    }
}
