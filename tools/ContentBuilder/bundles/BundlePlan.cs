using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>Settings of the bundles, from the file "bundles.json". Each folder of assets becomes one bundle.</summary>
internal sealed record BundlePlan
{
    public const string FileName = "bundles.json";

    private static readonly JsonSerializerOptions options =
        new() { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public int Version { get; init; } = 1;

    /// <summary>True to start each bundle file with a header that contains its hash and length.</summary>
    public bool WithHeaders { get; init; } = true;

    /// <summary>
    /// True to pack the application's bundles into one file. Needs <see cref="WithHeaders"/>, because clients look for this
    /// file only then.
    /// </summary>
    public bool InOneFile { get => field && WithHeaders; init; } = true;

    public IReadOnlyList<ContentGroup> Groups { get; init; } = [];

    /// <exception cref="JsonException">The file is invalid.</exception>
    public static BundlePlan Read(string sources) => JsonSerializer.Deserialize<BundlePlan>(
        File.ReadAllBytes(Path.Combine(sources, FileName)), options)!;

    public ContentGroup? GetGroup(string assetPath) => Groups.FirstOrDefault(group => group.Contains(assetPath));
}

/// <summary>Bundles that share a manifest. Their assets may only reference assets of the same group.</summary>
internal sealed record ContentGroup(string Name, IReadOnlyList<string> Folders)
{
    /// <summary>Folders whose files are stored unpacked, beside the bundles.</summary>
    public IReadOnlyList<string> RawFolders { get; init; } = [];

    public bool Contains(string assetPath) => Folders.Any(folder => assetPath.StartsWith(folder + "/"));

    public bool IsRaw(string assetPath) => RawFolders.Any(folder => assetPath.StartsWith(folder + "/"));
}
