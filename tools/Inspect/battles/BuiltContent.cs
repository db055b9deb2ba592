/*
 * Resolves the content folder against the working directory, and throws a UsageException with the
 * build command if the folder is missing when asked for.
 */
namespace FleetClient.Inspect.Battles;

/// <summary>Location of the built game content.</summary>
internal static class BuiltContent
{
    private static readonly string packageFolder = Path.GetFullPath(Path.Combine("out", "content", "app"));

    public static string PackageFolder => Directory.Exists(packageFolder) ? packageFolder
        : throw new UsageException($"{packageFolder} not found. Build the content: dotnet run --project tools/ContentBuilder");
}
