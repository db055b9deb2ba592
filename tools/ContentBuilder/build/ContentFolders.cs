namespace FleetClient.ContentBuilder;

/// <summary>Where the sources are and where the assets go.</summary>
/// <param name="Sources">The folder "content" of the repository.</param>
/// <param name="Assets">
/// Holds every asset under the path that the client asks for, such as "Assets/Res/Data/Config/TextCategory.bytes".
/// Assets that differ in another language stand a second time below a folder with the language's name.
/// </param>
public sealed record ContentFolders(string Sources, string Assets)
{
    /// <summary>The files of a source folder with this ending, in a fixed order.</summary>
    public IReadOnlyList<string> Find(string folder, string ending)
    {
        var path = Path.Combine(Sources, folder);
        var files = Directory.Exists(path)
            ? Directory.EnumerateFiles(path, "*" + ending, SearchOption.AllDirectories)
            : [];
        return [.. files.Order(StringComparer.Ordinal)];
    }
}
