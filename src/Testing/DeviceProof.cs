using System.Numerics;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Testing;

/// <summary>
/// Tests devices: uses each in a separate battle and measures the effects on the ship itself, on a friend and an enemy in
/// range, and on those out of range.
/// </summary>
public sealed class DeviceProof(SeededBattle battle)
{
    private const long RoleId = 1;
    private const int FramesToGather = 30;
    private const int LeastFrames = 400;
    private const int MostFrames = 700;

    /// <summary>Smallest change that counts as an effect. Smaller ones also happen without the device.</summary>
    private const float Least = 0.1f;

    private readonly List<Spaceship> ships = [];
    private readonly Dictionary<int, int> castOfShot = [];
    private DeviceDeeds deeds = null!;
    private int casts;

    /// <summary>Ids of all devices that ships can carry.</summary>
    public static IEnumerable<int> Devices => RangeFight.Devices.Select(static device => device.Id);

    public DeviceDeeds Use(int deviceId)
    {
        var device = FightTables.Device(deviceId)!;
        var fight = FightBuilder.BuildProof(device, RoleId);
        deeds = new DeviceDeeds(device);
        castOfShot.Clear();
        ships.Clear();
        JudgeEvents.OperationsHandled.Listen(Count);
        JudgeEvents.TargetHit.Listen(Count);
        try
        {
            battle.Begin(fight, seed: 1);
            ships.AddRange(fight.ship.Select(static ship => (Spaceship)EntityManager.Instance.Get(ship.@base!.entityId)!));
            ships.ForEach(static ship => ship.SetIsAutoTriggerTacticalDevice(false));
            battle.RunFrames(FramesToGather);
            var usual = Look();
            Trigger(device, ships[0], ships[DeviceDeeds.Enemy]);
            Watch(usual);
            return deeds;
        }
        finally
        {
            JudgeEvents.OperationsHandled.Listen(Count, isAdd: false);
            JudgeEvents.TargetHit.Listen(Count, isAdd: false);
            SeededBattle.Leave();
        }
    }

    /// <summary>Returns the strength of every effect on every ship.</summary>
    private float[][] Look() =>
        [.. ships.Select(ship => DeviceEffect.All.Select(effect => effect.Look(ship, ships[0])).ToArray())];

    /// <summary>Uses a device. Does nothing for weapons that fire automatically.</summary>
    internal static void Trigger(FightTables.DeviceRow device, Spaceship user, Spaceship enemy)
    {
        if (user.GetTacticalDevicesSortByDeviceSubType() is not [var tactical, ..])
        {
            return;
        }

        user.SetTargetSP(enemy, isForce: true);
        if (tactical.m_deviceRData.m_subType == DeviceSubTypeEnum.TacticalMainArtillery)
        {
            user.TriggerTacticalMainArtilleryByAI(); // must aim before it fires
            return;
        }

        Vector3? place = tactical.m_deviceRData.m_subType switch
        {
            DeviceSubTypeEnum.ForceField => user.Position,
            DeviceSubTypeEnum.TacticalAirMine => enemy.Position,
            DeviceSubTypeEnum.PointToTransition =>
                user.Position - new Vector3(0f, 0f, FightTables.Details(device).maxShootRange),
            _ => null,
        };
        user.TriggerTacticalDevice(tactical.EntityId, place.HasValue, place.GetValueOrDefault());
    }

    private void Watch(float[][] usual)
    {
        var places = ships.ConvertAll(static ship => ship.Position);
        var (isChanged, time) = (true, BattleTimeManager.Instance.CurrentTimeF);
        for (var frame = 0; frame < LeastFrames || (isChanged && frame < MostFrames); frame++)
        {
            battle.RunFrames();
            var now = Look();
            var passed = BattleTimeManager.Instance.CurrentTimeF - time;
            (isChanged, time) = (false, time + passed);
            for (var ship = 0; ship < ships.Count; ship++)
            {
                deeds.AddWay(Vector3.Distance(places[ship], ships[ship].Position));
                places[ship] = ships[ship].Position;
                for (var effect = 0; effect < DeviceEffect.All.Count; effect++)
                {
                    var change = now[ship][effect] - usual[ship][effect];
                    if (MathF.Abs(change) > MathF.Abs(usual[ship][effect]) * Least)
                    {
                        deeds.AddEffect(ship, DeviceEffect.All[effect], change, passed);
                        isChanged = true;
                    }
                }
            }
        }
    }

    /// <summary>
    /// Counts the projectiles that the judge has allowed. Drones and satellites send the same requests as ships.
    /// </summary>
    private void Count(S2CFightOperate answer)
    {
        foreach (var result in answer.results)
        {
            casts++;
            result.bullets.ForEach(Remember);
        }
    }

    /// <summary>Stores the attack to which a projectile belongs, including the projectiles into which it splits.</summary>
    private void Remember(FightBullet shot)
    {
        castOfShot[shot.@base!.entityId] = casts;
        shot.child.ForEach(Remember);
    }

    private void Count(S2CFightHitTarget answer)
    {
        foreach (var hit in answer.result.Where(static hit =>
            EntityManager.Instance.Get(hit.atkShipId)?.m_campId != BattleRDataManager.Instance.m_enemyCampId))
        {
            // Ships report the damage per part of the hull, other targets as a total.
            var part = hit.hitItem.Find(static item =>
                (AttributeTypeEnum)item.id is > AttributeTypeEnum.SP_StructureHp and <= AttributeTypeEnum.SP_StructureHpRight);
            deeds.AddHit(
                ships.FindIndex(ship => ship.EntityId == hit.targetId), castOfShot.GetValueOrDefault(hit.skillId),
                (part ?? hit.hitItem[0]).damage);
        }
    }
}
