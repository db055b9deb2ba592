namespace FleetEngine;

/// <summary>A scene file, from which the scene's objects are created.</summary>
internal sealed class SceneLayout(AssetFile file, byte[] source) : Asset(file.Name)
{
    public string Path => file.Path;

    /// <summary>Creates the objects in the current scene. Their callbacks run after all of them exist.</summary>
    public void Build()
    {
        try
        {
            var roots = Read();
            foreach (var root in roots)
            {
                Scenes.Current.AddRoot(root);
            }

            foreach (var root in roots)
            {
                root.Wake();
            }
        }
        catch (TemplateException error)
        {
            EngineLog.Error($"The scene '{Path}' can't be loaded: {error.Message}.");
        }
    }

    /// <exception cref="TemplateException">The scene file has mistakes.</exception>
    public IReadOnlyList<SceneObject> Read() => TemplateReader.ReadScene(file, new TemplateDocument(source));
}
