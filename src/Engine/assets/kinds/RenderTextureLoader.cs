namespace FleetEngine;

/// <summary>
/// Loads render textures. All users of a path share one texture, so that one can show what another's camera draws.
/// </summary>
internal sealed class RenderTextureLoader() : AssetLoader<RenderTextureSource, RenderTexture>(".rendertexture")
{
    public override RenderTextureSource Prepare(AssetFile file) =>
        JsonDataReader.Read<RenderTextureSource>(file.ReadBytes(), file);

    public override RenderTexture CreateAsset(AssetFile file, RenderTextureSource prepared) =>
        new(prepared.Width, prepared.Height, prepared.HasDepth, prepared.Format, file.Name);
}
