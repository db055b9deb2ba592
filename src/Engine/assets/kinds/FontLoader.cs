namespace FleetEngine;

/// <summary>Loads font files. A file has no bold variant, so bold text is drawn with thicker glyphs.</summary>
internal sealed class FontLoader() : AssetLoader<byte[], Font>(".ttf")
{
    public override byte[] Prepare(AssetFile file) => file.ReadBytes();

    public override Font CreateAsset(AssetFile file, byte[] prepared) => Font.Read(file.Name, prepared);
}
