using static FleetClient.LocalServer.MapTables;

namespace FleetClient.LocalServer;

/// <summary>Rules of all inner maps, in map units, seconds and units per second.</summary>
internal static class MapRules
{
    /// <summary>Distance at which a player's fleet reveals hidden guards.</summary>
    public const float RevealRadius = 400;

    /// <summary>Distance between two fleets while they fight.</summary>
    public const float FightDistance = 200;

    /// <summary>Maximum distance between a fleet and a map element that it uses.</summary>
    public const float InteractionRadius = 160;

    /// <summary>
    /// Approximate length of a ship, and therefore the distance between fleets that wait at the same element.
    /// </summary>
    public const float ShipLength = 110;

    public const int ResourcesPerShip = 2;

    /// <summary>Seconds without a fight after which a garrison is repaired.</summary>
    public const int RepairDelay = 90;

    public static readonly int Speed = Setting(129);
    public static readonly int FightRadius = Setting(130);
    public static readonly int ResultDisplayTime = Setting(132);
    public static readonly int ProtectionTime = Setting(133);
    public static readonly int GuardSightRange = Setting(140);
    public static readonly int GuardSpeed = Setting(142);
    public static readonly int GuardRange = Setting(143);

    /// <summary>
    /// Radius around a gate in which guards don't attack. At their own gate, fleets are also safe from other players.
    /// </summary>
    public static readonly int SafeRadius = Setting(146);
}
