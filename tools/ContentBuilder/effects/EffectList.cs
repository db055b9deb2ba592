namespace FleetClient.ContentBuilder;

/// <summary>An effect list (.effects): effects by name, for one asset folder.</summary>
internal sealed record EffectList
{
    public ResPathTypeEnum Place { get; init; } = ResPathTypeEnum.BattleMisc;

    public Dictionary<string, EffectEntry> Effects { get; init; } = [];
}
