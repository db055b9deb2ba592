namespace FleetEngine;

internal sealed class TextureLoader()
    : AssetLoader<(Picture Picture, PictureSettings Settings), Texture>(".png", ".jpg")
{
    public override (Picture Picture, PictureSettings Settings) Prepare(AssetFile file) => (
        Picture.Decode(file.ReadBytes()) ?? throw new InvalidDataException("it is not a valid image"),
        PictureSettings.ReadFor(file));

    public override Texture CreateAsset(AssetFile file, (Picture Picture, PictureSettings Settings) prepared) =>
        new(prepared.Picture, file.Name, () => ReloadPicture(file))
        {
            Filter = prepared.Settings.Filter,
            Wrap = prepared.Settings.Wrap,
        };

    /// <summary>
    /// Decodes the image again after its pixels were removed from main memory. Null if the file can no longer be read.
    /// </summary>
    private static Picture? ReloadPicture(AssetFile file)
    {
        try
        {
            return Picture.Decode(file.ReadBytes());
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            return null;
        }
    }
}
