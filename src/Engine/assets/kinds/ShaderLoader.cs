namespace FleetEngine;

/// <summary>
/// Loads shaders from the content and registers them, so that materials loaded later find them by name.
/// </summary>
internal sealed class ShaderLoader() : AssetLoader<string, Shader>(".glsl")
{
    public override string Prepare(AssetFile file) => file.ReadText();

    public override Shader CreateAsset(AssetFile file, string prepared)
    {
        ShaderLibrary.Add(file.Path, prepared);
        return Shader.Find(ShaderSource.ParseName(file.Path, prepared));
    }
}
