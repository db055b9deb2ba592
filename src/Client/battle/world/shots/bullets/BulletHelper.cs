using PB;

namespace Orv;

public static class BulletHelper
{
    /// <summary>Whether a beam goes on behind a unit. The higher its level, the more it passes.</summary>
    public static bool IsPenetrate(Unit unit, BulletData bulletData) =>
        bulletData.penetrationType != EPenetrationType.DontPenetration && bulletData.penetrationLv switch
        {
            // Ships are of one type here; the scene knows their classes.
            3 => unit.GetShip()?.SpaceshipRData.m_mainType is not (EntityType.Orv_Cruiser or EntityType.Orv_CapitalShip),
            2 => unit.EntityMainType != EntityType.Orv_Spaceship,
            1 => unit.EntityMainType is not (EntityType.Orv_Shield or EntityType.Orv_Spaceship),
            _ => true,
        };
}
