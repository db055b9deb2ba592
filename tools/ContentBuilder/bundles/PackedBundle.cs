using FleetEngine;
using vorpack;

namespace FleetClient.ContentBuilder;

/// <summary>A packed bundle, or a file that is stored unpacked.</summary>
/// <param name="Name">Name in the manifest.</param>
/// <param name="Assets">Paths of the contained assets.</param>
/// <param name="Content">Content without the file header.</param>
/// <param name="Links">References from the contained assets to others.</param>
internal sealed record PackedBundle(
    string Name, bool IsRaw, IReadOnlyList<string> Assets, byte[] Content, IReadOnlyList<AssetLink> Links)
{
    public string Hash { get; } = Utility.ComputeHash(Content);

    /// <summary>Content of the bundle's own file: the header, if there is one, and the bundle.</summary>
    public byte[] ToFile(bool withHeader)
    {
        if (!withHeader || IsRaw)
        {
            return Content;
        }

        var file = new MemoryStream();
        BundleHeader.Create(Content).Write(file);
        file.Write(Content);
        return file.ToArray();
    }

    public static PackedBundle Pack(string folder, IReadOnlyList<(string Path, string File)> assets)
    {
        var writer = new BundleWriter();
        var links = new List<AssetLink>();
        foreach (var (path, file) in assets)
        {
            var content = File.ReadAllBytes(file);
            writer.Add(path, content);
            links.AddRange(AssetLinks.Find(path, content));
        }

        return new PackedBundle(
            folder.ToLowerInvariant().Replace('/', '_'), false, [.. assets.Select(static asset => asset.Path)],
            writer.ToArray(), links);
    }

    public static PackedBundle FromRawFile((string Path, string File) asset) =>
        new(asset.Path, true, [asset.Path], File.ReadAllBytes(asset.File), []);
}
