namespace FleetEngine;

internal sealed class SceneLoader() : AssetLoader<byte[], SceneLayout>(AssetEndings.Scene)
{
    public override byte[] Prepare(AssetFile file) => file.ReadBytes();

    public override SceneLayout Finish(AssetFile file, byte[] prepared) => new(file, prepared);
}
