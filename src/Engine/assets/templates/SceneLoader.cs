/*
 * Loads scene files as raw bytes, which the created SceneLayout parses anew at each read.
 */
namespace FleetEngine;

internal sealed class SceneLoader() : AssetLoader<byte[], SceneLayout>(AssetExtensions.Scene)
{
    public override byte[] Prepare(AssetFile file)
    {
        var source = file.ReadBytes();
        // This parse serves only the dependencies; invalid JSON already throws TemplateException
        // here.
        file.PrepareDependencies(new TemplateDocument(source).Root);
        return source;
    }

    public override SceneLayout CreateAsset(AssetFile file, byte[] prepared) => new(file, prepared);
}
