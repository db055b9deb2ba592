using System.Numerics;
using FleetClient;
using Orv.Config;
using Orv.EventType;
using PB;

namespace Orv;

public static class ElementManagerComponentSystem
{
    /// <summary>Side id of asteroids, which belong to neither side.</summary>
    private const int ElementCamp = 99;
    private const float FirstPushDistance = 200;

    /// <summary>Maximum distance by which an object is moved to find a free position.</summary>
    private const float MaxPushDistance = 1000;

    /// <summary>Minimum distance between an asteroid and a ship.</summary>
    private const float Room = 150;

    public static void Awake(this ElementManagerComponent self)
    {
        foreach (var element in self.DomainScene()?.GetComponent<BattleRDataComponent>()?.s2cFightEnter?.element ?? [])
        {
            self.elementDatas[element.@base?.entityId ?? 0] = element;
        }
    }

    /// <summary>Creates an asteroid from the battle's message. Moves it if a ship is in the way.</summary>
    public static async OrvTask CreateElement(this ElementManagerComponent self, int entityId)
    {
        if (!self.elementDatas.TryGetValue(entityId, out var element))
        {
            Log.Error($"不存在元素，entityId:{entityId}");
            return;
        }

        var unit = await UnitFactory.CreateAsync(
            self.DomainScene()!, SPManagerComponentSystem.ToInfo(element.@base!), EntityType.Orv_Aerolite, element);
        unit.campId = ElementCamp;
        var attributes = unit.AddComponent<AttributeComponent>();
        attributes.InitAttributes(element);
        var startPosition = PositionHelper.ToVector3(element.@base!.pos);
        unit.Position = self.CheckPosIntersects(startPosition, out _) ? self.GetTargetPos(FirstPushDistance, startPosition)
            : startPosition;
        unit.Forward = PositionHelper.ToVector3(element.@base.direction);
        self.allElements.Add(unit);
        unit.GetComponent<ElementComponent>()?.StartMove(
            attributes.GetAttributeByType(AttributeTypeEnum.ElementSpeed),
            (unit.TableConfig as BattleElement)?.lifeDistance ?? 0);
    }

    /// <summary>Destroys an asteroid with an explosion.</summary>
    public static void DestroyElement(this ElementManagerComponent self, int entityId)
    {
        if (self.DomainScene()?.GetComponent<UnitComponent>() is not { } unitComponent
            || unitComponent.Get(entityId) is not { } unit)
        {
            return;
        }

        self.allElements.Remove(unit);
        unit.IsDead = true;
        Game.EventSystem.Publish(new UnitDemolition { unit = unit });
        Game.EventSystem.Publish(
            new PlayAudio { audioName = "ShipExplode_0002_Aud_3DS", pos = unit.position, owner = unit });
        unitComponent.Remove(unit);
    }

    /// <summary>
    /// Tests all asteroids for collisions with ships. Not foreach, as asteroids may be destroyed during the loop.
    /// </summary>
    public static void CheckElementCollisions(this ElementManagerComponent self)
    {
        for (var i = 0; i < self.allElements.Count; i++)
        {
            self.allElements[i].GetComponent<ElementComponent>()?.CheckCollisionWithSpaceShip();
        }
    }

    public static void AddSatelliteDevice(this ElementManagerComponent self, FightSatellite satellite, Unit unit) =>
        self.AllSatellites[satellite.device?.@base?.entityId ?? 0] = unit;

    public static Unit? GetSatelliteDevice(this ElementManagerComponent self, int entityId) =>
        self.AllSatellites.GetValueOrDefault(entityId);

    public static void RemoveSatelliteDevice(this ElementManagerComponent self, int entityId) =>
        self.AllSatellites.Remove(entityId);

    /// <summary>
    /// Finds the first free position at this distance or farther along the z axis. Returns the original position if there is
    /// none.
    /// </summary>
    public static Vector3 GetTargetPos(this ElementManagerComponent self, float distance, Vector3 originPos)
    {
        while (true)
        {
            var candidate = originPos + Vector3.UnitZ * distance;
            if (!self.CheckPosIntersects(candidate, out var radius))
            {
                return candidate;
            }

            distance += radius + 1;
            if (distance >= MaxPushDistance)
            {
                return originPos;
            }
        }
    }

    /// <summary>True if a ship is too close to the position.</summary>
    /// <param name="r">Radius of the ship at this position.</param>
    public static bool CheckPosIntersects(this ElementManagerComponent self, Vector3 targetPos, out float r)
    {
        foreach (var unit in self.DomainScene()?.GetComponent<UnitComponent>()?.AllUnits ?? [])
        {
            if (unit.EntityType == EntityType.Orv_Spaceship && unit.GetComponent<CollisionComponent>() is { } collision
                && Vector3.Distance(unit.position, targetPos) <= collision.CheckRadius + Room)
            {
                r = collision.CheckRadius;
                return true;
            }
        }

        r = Room;
        return false;
    }
}
