namespace FleetClient.Inspect.Battles;

/// <summary>Location of the built game content.</summary>
internal static class BuiltContent
{
    private static readonly string package = Path.GetFullPath(Path.Combine("out", "content", "app"));

    public static string Package => Directory.Exists(package) ? package
        : throw new UsageException($"{package} not found. Build the content: dotnet run --project tools/ContentBuilder");
}
