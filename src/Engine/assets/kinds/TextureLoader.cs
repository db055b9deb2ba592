namespace FleetEngine;

internal sealed class TextureLoader()
    : AssetLoader<(Picture Picture, PictureSettings Settings), Texture>(".png", ".jpg")
{
    public override (Picture Picture, PictureSettings Settings) Prepare(AssetFile file) => (
        Picture.Decode(file.ReadBytes()) ?? throw new InvalidDataException("it is no picture"),
        PictureSettings.Of(file));

    public override Texture Finish(AssetFile file, (Picture Picture, PictureSettings Settings) prepared) =>
        new(prepared.Picture, file.Name) { Filter = prepared.Settings.Filter, Wrap = prepared.Settings.Wrap };
}
