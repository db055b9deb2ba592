namespace FleetClient.ContentBuilder;

/// <summary>What a warship is built for. The number is that of its weapons' mouths.</summary>
internal enum ShipClass
{
    Frigate = 4,
    Destroyer = 6,
    Cruiser = 8,
    Capital = 10,
}
