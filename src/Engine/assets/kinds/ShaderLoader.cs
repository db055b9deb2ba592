namespace FleetEngine;

/// <summary>
/// Shaders that come with the content. Materials made afterwards find them by name like the engine's own.
/// </summary>
internal sealed class ShaderLoader() : AssetLoader<string, Shader>(".glsl")
{
    public override string Prepare(AssetFile file) => file.ReadText();

    public override Shader Finish(AssetFile file, string prepared)
    {
        ShaderLibrary.Add(file.Path, prepared);
        return Shader.Find(ShaderSource.NameIn(file.Path, prepared));
    }
}
