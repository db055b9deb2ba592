namespace FleetEngine;

/// <summary>
/// Loads data assets, such as settings and animations: <c>{ "GetClassName": { "Member": 1 } }</c>. The class needs a public
/// constructor that takes the name.
/// </summary>
internal sealed class DataAssetLoader() : AssetLoader<TemplateDocument, Asset>(AssetExtensions.Data, AssetExtensions.Video)
{
    public override bool Makes(Type type) => type.IsAssignableTo(typeof(Asset)) || base.Makes(type);

    public override TemplateDocument Prepare(AssetFile file)
    {
        var document = new TemplateDocument(file.ReadBytes());
        file.PrepareDependencies(document.Root);
        return document;
    }

    public override Asset CreateAsset(AssetFile file, TemplateDocument document)
    {
        Asset? asset = null;
        document.ReadElement(document.Root, () =>
        {
            var classProperty = document.Root.EnumerateObject().First();
            asset = (Asset)Activator.CreateInstance(ObjectTypes.FindType<Asset>(classProperty.Name), file.Name)!;
            new MemberReader(file, document, new TemplateTree(isScene: false))
                .ReadMembers(asset, classProperty.Value, owner: null);
        });
        return document.Errors.Count == 0 ? asset! : throw new TemplateException(document.Errors);
    }
}
