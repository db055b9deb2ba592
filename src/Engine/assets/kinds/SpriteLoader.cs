namespace FleetEngine;

/// <summary>
/// Loads images as sprites. Shares the texture with code that loads the same image as a <see cref="Texture"/>.
/// </summary>
internal sealed class SpriteLoader() : AssetLoader<PictureSettings, Sprite>(".png", ".jpg")
{
    public override PictureSettings Prepare(AssetFile file)
    {
        file.PrepareAs(typeof(Texture));
        return PictureSettings.ReadFor(file);
    }

    public override Sprite CreateAsset(AssetFile file, PictureSettings prepared) => new(file.LoadDependency<Texture>(file.Path))
    {
        Border = prepared.Border,
        Pivot = prepared.Pivot,
        PixelsPerUnit = prepared.PixelsPerUnit,
    };
}
