namespace FleetClient.ContentBuilder;

/// <summary>All build steps, in order. A step may use the assets of earlier ones.</summary>
public static class BuildSteps
{
    public static IReadOnlyList<IBuildStep> All { get; } =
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
        new AssetCheckStep(),
        new TranslationCheckStep(),
        new PackageStep(),
        new BundleStep(),
        new DeviceCheckStep(),
        new SampleStep(),
    ];
}
