namespace FleetEngine;

/// <summary>
/// Loads templates: object trees to copy with <see cref="SceneObject.Instantiate(SceneObject, Transform)"/>.
/// </summary>
internal sealed class TemplateLoader() : AssetLoader<TemplateDocument, SceneObject>(AssetEndings.Template)
{
    public override TemplateDocument Prepare(AssetFile file)
    {
        var document = new TemplateDocument(file.ReadBytes());
        file.PrepareNeeds(document.Root);
        return document;
    }

    public override SceneObject Finish(AssetFile file, TemplateDocument prepared) =>
        TemplateReader.ReadTemplate(file, prepared);
}
