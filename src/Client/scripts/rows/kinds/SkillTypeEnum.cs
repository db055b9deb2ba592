namespace FleetClient;

/// <summary>Type of effect or projectile that a device skill creates.</summary>
public enum SkillTypeEnum
{
    None = 0, Bullet = 1, Torpedo = 2, Missile = 3, EnergyCannon = 4, Laser = 5, MainArtillery = 6, Teleport = 7,
    Buff = 8, EMP = 9, SweepLaser = 10, ForceField = 11, Satellite = 12, Mine = 13, Spray = 14,
}
