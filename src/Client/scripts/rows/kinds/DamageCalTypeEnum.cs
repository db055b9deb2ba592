namespace FleetClient;

/// <summary>Value that a weapon's damage depends on: none, random, distance, energy or hit points.</summary>
public enum DamageCalTypeEnum
{
    None = 0, Constant = 1, Random = 2, DisDesc = 3, DisAsc = 4, EnergyDesc = 5, EnergyAsc = 6, HpDesc = 7, HpAsc = 8,
}
