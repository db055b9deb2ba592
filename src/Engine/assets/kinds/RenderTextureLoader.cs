namespace FleetEngine;

/// <summary>Textures that cameras draw into and others show; all who load one share it.</summary>
internal sealed class RenderTextureLoader() : AssetLoader<RenderTextureSource, RenderTexture>(".rendertexture")
{
    public override RenderTextureSource Prepare(AssetFile file) =>
        DataReader.Read<RenderTextureSource>(file.ReadBytes(), file);

    public override RenderTexture Finish(AssetFile file, RenderTextureSource prepared) =>
        new(prepared.Width, prepared.Height, prepared.HasDepth, prepared.Format, file.Name);
}
