namespace FleetClient.ContentBuilder;

/// <summary>
/// Weapons by the names of their effects: "Railgun" looks like Railgun_Pre, with Railgun_Trail_Pre and Railgun_Hit_Pre.
/// </summary>
internal sealed record WeaponList
{
    public Dictionary<string, WeaponEntry> Weapons { get; init; } = [];
}
