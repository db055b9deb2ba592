using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// How the assets are divided, from the file "bundles.json". Each folder of assets becomes one bundle.
/// </summary>
internal sealed record BundlePlan
{
    public const string FileName = "bundles.json";

    public int Version { get; init; } = 1;

    /// <summary>Bundle files begin with a header that tells their hash and length.</summary>
    public bool WithHeaders { get; init; } = true;

    /// <summary>
    /// The application's bundles are put into one file. Clients look for that only where there are headers.
    /// </summary>
    public bool InOneFile { get => field && WithHeaders; init; } = true;

    public IReadOnlyList<ContentGroup> Groups { get; init; } = [];

    /// <exception cref="JsonException">The file can't be read.</exception>
    public static BundlePlan Read(string sources) => JsonSerializer.Deserialize<BundlePlan>(
        File.ReadAllBytes(Path.Combine(sources, FileName)),
        new JsonSerializerOptions { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true })!;

    public ContentGroup? GroupOf(string assetPath) => Groups.FirstOrDefault(group => group.Holds(assetPath));
}

/// <summary>Bundles that are listed in one manifest. Assets need others of their own group only.</summary>
internal sealed record ContentGroup(string Name, IReadOnlyList<string> Folders)
{
    /// <summary>Folders whose files are stored as they are, beside the bundles.</summary>
    public IReadOnlyList<string> RawFolders { get; init; } = [];

    public bool Holds(string assetPath) => Folders.Any(folder => assetPath.StartsWith(folder + "/"));

    public bool IsRaw(string assetPath) => RawFolders.Any(folder => assetPath.StartsWith(folder + "/"));
}
