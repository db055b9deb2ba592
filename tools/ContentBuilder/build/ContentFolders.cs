namespace FleetClient.ContentBuilder;

/// <summary>Where the sources are and where the assets go.</summary>
/// <param name="Sources">The folder "content" of the repository.</param>
/// <param name="Assets">
/// Holds every asset under the path that the client asks for, such as "Assets/Res/Data/Config/TextCategory.bytes".
/// Assets that differ in another language stand a second time below a folder with the language's name.
/// </param>
public sealed record ContentFolders(string Sources, string Assets)
{
    /// <summary>
    /// Assets that the application carries, by name; the other ones stand below "Assets", by project path.
    /// </summary>
    public const string Package = "package";

    private static readonly string[] AssetRoots = ["Assets", Package];

    /// <summary>The sources of assets with this ending, each with the path of its asset up to the ending.</summary>
    public IEnumerable<(string File, string AssetPath)> FindAssets(string ending) =>
        from root in AssetRoots
        from file in Find(root, ending)
        select (file, Path.GetRelativePath(Sources, file)[..^ending.Length].Replace('\\', '/'));

    /// <summary>The source of an asset that stands there under its whole path, if it does.</summary>
    public IEnumerable<string> FindSaved(string assetPath) =>
        Path.Combine(Sources, assetPath) is var file && File.Exists(file) ? [file] : [];

    /// <summary>The assets below one folder that the steps so far have made, by path.</summary>
    /// <param name="language">For those that differ in it from what all others get.</param>
    public IEnumerable<(string Path, string File)> FindBuilt(string folder, string language = "") =>
        from root in new[] { Path.Combine(Assets, language) }
        from file in FindAll(Path.Combine(root, folder), "*")
        select (Path.GetRelativePath(root, file).Replace('\\', '/'), file);

    /// <summary>The files of a source folder with this ending, in a fixed order.</summary>
    public IReadOnlyList<string> Find(string folder, string ending) =>
        [.. FindAll(Path.Combine(Sources, folder), "*" + ending)];

    private static IEnumerable<string> FindAll(string folder, string pattern) =>
        Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            : [];
}
