/*
 * Holds the Init that UnitFactory calls on a newly added BulletComponent.
 */
namespace Orv;

public static class BulletComponentSystem
{
    public static void Init(this BulletComponent self, BulletData bulletData, Unit? owner, object? param)
    {
    }
}
