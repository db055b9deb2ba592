namespace FleetEngine;

internal sealed class SceneLoader() : AssetLoader<byte[], SceneLayout>(AssetEndings.Scene)
{
    public override byte[] Prepare(AssetFile file)
    {
        var source = file.ReadBytes();
        file.PrepareNeeds(new TemplateDocument(source).Root);
        return source;
    }

    public override SceneLayout Finish(AssetFile file, byte[] prepared) => new(file, prepared);
}
