namespace FleetClient.ContentBuilder;

/// <summary>Effects that lie in one place, by name.</summary>
internal sealed record EffectList
{
    public ResPathTypeEnum Place { get; init; } = ResPathTypeEnum.BattleMisc;

    public Dictionary<string, EffectEntry> Effects { get; init; } = [];
}
