namespace FleetClient.ContentBuilder;

/// <summary>Source folder and output folder of a build.</summary>
/// <param name="Sources">The repository's folder "content".</param>
/// <param name="Assets">
/// Output folder. Contains each asset at the path by which the client loads it, such as
/// "Assets/Res/Data/Config/TextCategory.bytes". Translated versions are in a subfolder named after the language.
/// </param>
public sealed record ContentFolders(string Sources, string Assets)
{
    /// <summary>
    /// Folder of the assets that ship with the application and are loaded by name. All others are below "Assets" and are
    /// loaded by path.
    /// </summary>
    public const string Package = "package";

    private static readonly string[] assetRoots = ["Assets", Package];

    /// <summary>Source files with this extension, each with its asset path without the extension.</summary>
    public IEnumerable<(string File, string AssetPath)> FindAssets(string extension) =>
        from root in assetRoots
        from file in Find(root, extension)
        select (file, Path.GetRelativePath(Sources, file)[..^extension.Length].Replace('\\', '/'));

    /// <summary>Source file with exactly this asset path. Empty if there is none.</summary>
    public IEnumerable<string> FindSourceFile(string assetPath) =>
        Path.Combine(Sources, assetPath) is var file && File.Exists(file) ? [file] : [];

    /// <summary>Assets below a folder that earlier steps have built.</summary>
    /// <param name="language">Returns the translated versions for this language. Empty for the default versions.</param>
    public IEnumerable<(string Path, string File)> FindBuiltAssets(string folder, string language = "") =>
        from root in new[] { Path.Combine(Assets, language) }
        from file in FindAll(Path.Combine(root, folder), "*")
        select (Path.GetRelativePath(root, file).Replace('\\', '/'), file);

    /// <summary>Source files with this extension in a folder, sorted by path.</summary>
    public IReadOnlyList<string> Find(string folder, string extension) =>
        [.. FindAll(Path.Combine(Sources, folder), "*" + extension)];

    private static IEnumerable<string> FindAll(string folder, string pattern) =>
        Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            : [];
}
