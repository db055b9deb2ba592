namespace FleetClient.ContentBuilder;

/// <summary>
/// A weapon list (.weapons). The key is the name of the weapon's effects: "Railgun" uses Railgun_Pre, Railgun_Trail_Pre and
/// Railgun_Hit_Pre.
/// </summary>
internal sealed record WeaponList
{
    public Dictionary<string, WeaponEntry> Weapons { get; init; } = [];
}
