namespace FleetClient.ContentBuilder;

/// <summary>
/// All kinds of content, in the order in which they are built: later ones may need what earlier ones made.
/// </summary>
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
        new LooksStep(),
        new CheckStep(),
        new SentenceStep(),
        new PackageStep(),
        new BundleStep(),
        new DeviceStep(),
        new SampleStep(),
    ];
}
