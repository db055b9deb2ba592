namespace FleetClient.ContentBuilder;

/// <summary>All build steps, in order. A step may use the assets of earlier ones.</summary>
public static class ContentSteps
{
    public static IReadOnlyList<IContentStep> All { get; } =
    [
        new TableStep(),
        new ScriptTableStep(),
        new LobbyTableStep(),
        new PictureStep(),
        new PaintStep(),
        new SoundStep(),
        new ShipStep(),
        new AsteroidStep(),
        new EffectStep(),
        new WeaponStep(),
        new FileStep(),
        new AssetReferenceStep(),
        new CheckStep(),
        new SentenceStep(),
        new PackageStep(),
        new BundleStep(),
        new DeviceStep(),
        new SampleStep(),
    ];
}
