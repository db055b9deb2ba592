namespace FleetEngine;

/// <summary>The objects of a scene as they are stored.</summary>
internal sealed class SceneLayout(AssetFile file, byte[] source) : Asset(file.Name)
{
    public string Path => file.Path;

    /// <summary>Makes the objects in the current scene. Callbacks run when all are there.</summary>
    public void Build()
    {
        try
        {
            var roots = Read();
            foreach (var root in roots)
            {
                Scenes.Current.Adopt(root);
            }

            foreach (var root in roots)
            {
                root.Wake();
            }
        }
        catch (TemplateException error)
        {
            EngineLog.Error($"The scene '{Path}' can't be built: {error.Message}.");
        }
    }

    /// <exception cref="TemplateException">Something in it is wrong.</exception>
    public IReadOnlyList<SceneObject> Read() => TemplateReader.ReadScene(file, new TemplateDocument(source));
}
