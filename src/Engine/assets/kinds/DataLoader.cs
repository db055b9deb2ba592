namespace FleetEngine;

/// <summary>
/// Loads data assets, such as settings and animations: <c>{ "ClassName": { "Member": 1 } }</c>. The class needs a public
/// constructor that takes the name.
/// </summary>
internal sealed class DataLoader() : AssetLoader<TemplateDocument, Asset>(AssetEndings.Data, AssetEndings.Video)
{
    public override bool Makes(Type type) => type.IsAssignableTo(typeof(Asset)) || base.Makes(type);

    public override TemplateDocument Prepare(AssetFile file)
    {
        var document = new TemplateDocument(file.ReadBytes());
        file.PrepareNeeds(document.Root);
        return document;
    }

    public override Asset Finish(AssetFile file, TemplateDocument prepared)
    {
        Asset? asset = null;
        prepared.Read(prepared.Root, () =>
        {
            var source = prepared.Root.EnumerateObject().First();
            asset = (Asset)Activator.CreateInstance(ObjectTypes.Find<Asset>(source.Name), file.Name)!;
            new MemberReader(file, prepared, new TemplateTree(isScene: false))
                .Fill(asset, source.Value, holder: null);
        });
        return prepared.Mistakes.Count == 0 ? asset! : throw new TemplateException(prepared.Mistakes);
    }
}
