namespace FleetEngine;

/// <summary>Fonts that come with the content. A single file has no bold face, so bold text is drawn fatter.</summary>
internal sealed class FontLoader() : AssetLoader<byte[], Font>(".ttf")
{
    public override byte[] Prepare(AssetFile file) => file.ReadBytes();

    public override Font Finish(AssetFile file, byte[] prepared) => Font.Read(file.Name, prepared);
}
