/*
 * Looks up table files in the vorpack content, checking that a path exists before loading it, so
 * that an unknown path gives null without reaching the loader.
 */
using FleetEngine;

namespace Orv;

/// <summary>Reads table files from the current content.</summary>
public sealed class LibraryConfigFiles : IConfigFiles
{
    public byte[]? Load(string path) =>
        vorpack.Asset.IsAssetExist(path) ? VorpackLoader.LoadAsset<TextAsset>(path)?.Bytes : null;

    public async OrvTask<byte[]?> LoadAsync(string path) =>
        vorpack.Asset.IsAssetExist(path) ? (await VorpackLoader.LoadAssetAsync<TextAsset>(path))?.Bytes : null;

    public IEnumerable<string> List() =>
        from path in vorpack.Versions.GetAssetsWithDirectory(ConfigPath.Folder, isRecursive: false)
        where path.EndsWith(".bytes")
        select path;
}
