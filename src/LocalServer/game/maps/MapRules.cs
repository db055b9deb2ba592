using static FleetClient.LocalServer.MapTables;

namespace FleetClient.LocalServer;

/// <summary>The numbers of all inner maps: units, seconds and units a second.</summary>
internal static class MapRules
{
    /// <summary>From how far a fleet makes hidden guards come out.</summary>
    public const float AlarmRadius = 400;

    /// <summary>How far apart they stand while they do.</summary>
    public const float FightDistance = 200;

    /// <summary>How near a fleet has to be to what it calls at.</summary>
    public const float BerthRadius = 160;

    /// <summary>Ships are about as long, so fleets that wait at the same place keep this apart.</summary>
    public const float ShipLength = 110;

    public const int PiecesOfAShip = 2;

    /// <summary>Seconds without a fight after which a garrison is whole again.</summary>
    public const int MendTime = 90;

    public static readonly int Speed = Setting(129);
    public static readonly int FightRadius = Setting(130);
    public static readonly int ShowTime = Setting(132);
    public static readonly int PeaceTime = Setting(133);
    public static readonly int GuardSight = Setting(140);
    public static readonly int GuardSpeed = Setting(142);
    public static readonly int GuardRange = Setting(143);

    /// <summary>No guard comes that near to a gate.</summary>
    public static readonly int SafeRadius = Setting(146);
}
