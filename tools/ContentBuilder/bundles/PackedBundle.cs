using FleetEngine;
using vorpack;

namespace FleetClient.ContentBuilder;

/// <summary>A bundle, or a raw file, ready to be stored.</summary>
/// <param name="Name">In the manifest.</param>
/// <param name="Assets">The project paths in it.</param>
/// <param name="Content">Without what may stand before it in its file.</param>
/// <param name="Links">What its assets refer to.</param>
internal sealed record PackedBundle(
    string Name, bool IsRaw, IReadOnlyList<string> Assets, byte[] Content, IReadOnlyList<AssetLink> Links)
{
    public string Hash { get; } = Utility.ComputeHash(Content);

    /// <summary>The file as it lies beside the others.</summary>
    public byte[] ToFile(bool withHeader)
    {
        if (!withHeader || IsRaw)
        {
            return Content;
        }

        var file = new MemoryStream();
        BundleHeader.Of(Content).Write(file);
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

    public static PackedBundle TakeRaw((string Path, string File) asset) =>
        new(asset.Path, true, [asset.Path], File.ReadAllBytes(asset.File), []);
}
