/*
 * Holds the calls on a battle's BulletManagerComponent; UnitFactory uses AddBullet.
 */
namespace Orv;

public static class BulletManagerComponentSystem
{
    public static void AddBullet(this BulletManagerComponent self, Unit unit)
    {
    }

    public static void RemoveBullet(this BulletManagerComponent self, Unit? unit)
    {
    }
}
