using PB;

namespace Orv;

public static class BulletHelper
{
    /// <summary>True if a beam passes through a unit. Higher levels pass through more types.</summary>
    public static bool IsPenetrate(Unit unit, BulletData bulletData) =>
        bulletData.penetrationType != EPenetrationType.DontPenetration && bulletData.penetrationLv switch
        {
            // All ships have the same type in the battle world, so read the ship class from the scene.
            3 => unit.GetShip()?.SpaceshipRData.m_mainType is not (EntityType.Orv_Cruiser or EntityType.Orv_CapitalShip),
            2 => unit.EntityMainType != EntityType.Orv_Spaceship,
            1 => unit.EntityMainType is not (EntityType.Orv_Shield or EntityType.Orv_Spaceship),
            _ => true,
        };
}
