/*
 * Selects what an XPlaySummonData action summons; an unset field means SentriesSatellite.
 */
namespace Orv;

public enum ESummonUnitType { SentriesSatellite = 0, Drone = 1 }
