namespace FleetEngine;

/// <summary>
/// Loads templates: object trees to copy with <see cref="SceneObject.Instantiate(SceneObject, Transform)"/>.
/// </summary>
internal sealed class TemplateLoader() : AssetLoader<TemplateDocument, SceneObject>(AssetExtensions.Template)
{
    public override TemplateDocument Prepare(AssetFile file)
    {
        var document = new TemplateDocument(file.ReadBytes());
        file.PrepareDependencies(document.Root);
        return document;
    }

    public override SceneObject CreateAsset(AssetFile file, TemplateDocument prepared) =>
        TemplateReader.ReadTemplate(file, prepared);
}
