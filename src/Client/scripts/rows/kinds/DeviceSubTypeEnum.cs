/*
 * Sorts devices more finely than DeviceMainTypeEnum, for DeviceTData.SubType.
 */
namespace FleetClient;

/// <summary>
/// The numbers have gaps, such as 9, 17 and 63, and differ from SkillTypeEnum: EMP is 16 here but 9
/// there, so never cast between the two.
/// </summary>
public enum DeviceSubTypeEnum
{
    None = 0, Bullet = 1, Torpedo = 2, Missile = 3, EnergyCannon = 4, Laser = 5, Drone = 6, ShipboardAircraft = 7,
    AirMine = 8, TacticalCannon = 10, TacticalMainArtillery = 11, TacticalTorpedo = 12, TacticalMissile = 13,
    TacticalEnergyCannon = 14, FighterSquadron = 15, EMP = 16, TacticalAirMine = 18, SentrySatellite = 19,
    Thruster = 61, Transition = 62, ForceField = 64, FightNetwork = 65, InterfereNetwork = 66, PointToTransition = 67,
}
