using Orv.EventType;
using PB;
using XPlay;

namespace Orv;

public static class SpaceShipComponentSystem
{
    public static void Init(this SpaceShipComponent self, RoleData roleData)
    {
        self.RoleData = roleData;
        self.MouthInfos.AddRange(roleData.mouths);
    }

    public static void InitFightShip(this SpaceShipComponent self, FightShip fightShip) => self.FightShip = fightShip;

    public static List<MouthInfo> GetMouthInfos(this SpaceShipComponent self) => self.MouthInfos;

    /// <summary>Firing point of a muzzle. Null if the model has no such muzzle.</summary>
    public static MouthInfo? GetMouthInfo(this SpaceShipComponent self, int muzzleIndex) =>
        self.RoleData?.mouths.ElementAtOrDefault(muzzleIndex);

    /// <summary>
    /// Adds a shield, inactive at first, and returns its collider data. Further calls change the collider.
    /// </summary>
    public static CollisionData? InitShield(this SpaceShipComponent self, bool isSphere)
    {
        var unit = self.GetParent<Unit>()!;
        var shield = unit.GetOrAddComponent<ShieldComponent>();
        if (self.RoleData?.shields.ElementAtOrDefault(isSphere ? 0 : 1) is not { } data)
        {
            Log.Error("该unit未添加护盾数据，" + self.RoleData?.name);
            return null;
        }

        shield.ShieldId = self.FightShip?.shield?.@base?.entityId ?? 0;
        unit.GetComponent<CollisionComponent>()?.AddCollision(UnitFactory.CreateShape(unit, data, isSphere), isShield: true);
        Game.EventSystem.Publish(new InitShieldData { unit = unit });
        return data;
    }
}
