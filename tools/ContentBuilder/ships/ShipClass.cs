namespace FleetClient.ContentBuilder;

/// <summary>Size class of a warship. The value is the number of its weapon muzzles.</summary>
internal enum ShipClass
{
    Frigate = 4,
    Destroyer = 6,
    Cruiser = 8,
    Capital = 10,
}
