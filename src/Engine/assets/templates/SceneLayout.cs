namespace FleetEngine;

/// <summary>The objects of a scene as they are stored.</summary>
internal sealed class SceneLayout(AssetFile file, byte[] source) : Asset(file.Name)
{
    /// <summary>Files with this ending are scenes.</summary>
    public const string Ending = ".scene";

    /// <summary>Makes the objects in the current scene.</summary>
    public void Build()
    {
        try
        {
            TemplateReader.ReadScene(file, new TemplateDocument(source));
        }
        catch (TemplateException error)
        {
            EngineLog.Error($"The scene '{file.Path}' can't be built: {error.Message}.");
        }
    }
}
