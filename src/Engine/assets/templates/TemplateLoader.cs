namespace FleetEngine;

/// <summary>
/// Templates: trees of objects made to be copied by <see cref="SceneObject.Instantiate(SceneObject, Transform)"/>.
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
