namespace FleetEngine;

/// <summary>Pictures as sprites; the texture is shared with those who ask for it.</summary>
internal sealed class SpriteLoader() : AssetLoader<PictureSettings, Sprite>(".png", ".jpg")
{
    public override PictureSettings Prepare(AssetFile file)
    {
        file.PrepareAs(typeof(Texture));
        return PictureSettings.Of(file);
    }

    public override Sprite Finish(AssetFile file, PictureSettings prepared) => new(file.Need<Texture>(file.Path))
    {
        Border = prepared.Border,
        Pivot = prepared.Pivot,
        PixelsPerUnit = prepared.PixelsPerUnit,
    };
}
