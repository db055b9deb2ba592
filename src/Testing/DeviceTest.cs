using System.Numerics;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Testing;

/// <summary>
/// Tests devices: uses each in a separate battle and measures the effects on the ship itself, on a friend and an enemy in
/// range, and on those out of range.
/// </summary>
public sealed class DeviceTest(SeededBattle battle)
{
    private const long RoleId = 1;
    private const int LoadingFrames = 30;
    private const int MinFrames = 400;
    private const int MaxFrames = 700;

    /// <summary>Smallest change that counts as an effect. Smaller ones also happen without the device.</summary>
    private const float MinChange = 0.1f;

    private readonly List<Spaceship> ships = [];
    private readonly Dictionary<int, int> castIdByShot = [];
    private DeviceClaims claims = null!;
    private int castCount;

    /// <summary>Ids of all devices that ships can carry.</summary>
    public static IEnumerable<int> Devices => TestFights.Devices.Select(static device => device.Id);

    public DeviceClaims TestDevice(int deviceId)
    {
        var device = FightTables.FindDevice(deviceId)!;
        var fight = FightBuilder.BuildDeviceTest(device, RoleId);
        claims = new DeviceClaims(device);
        castIdByShot.Clear();
        ships.Clear();
        JudgeEvents.OperationsHandled.Listen(CountShots);
        JudgeEvents.TargetHit.Listen(CountHits);
        try
        {
            battle.Begin(fight, seed: 1);
            ships.AddRange(fight.ship.Select(static ship => (Spaceship)EntityManager.Instance.Get(ship.@base!.entityId)!));
            ships.ForEach(static ship => ship.SetIsAutoTriggerTacticalDevice(false));
            battle.RunFrames(LoadingFrames);
            var initialEffects = MeasureEffects();
            Trigger(device, ships[0], ships[DeviceClaims.Enemy]);
            UpdateClaims(initialEffects);
            return claims;
        }
        finally
        {
            JudgeEvents.OperationsHandled.Listen(CountShots, isAdd: false);
            JudgeEvents.TargetHit.Listen(CountHits, isAdd: false);
            SeededBattle.EndBattle();
        }
    }

    /// <summary>Returns the strength of every effect on every ship.</summary>
    private float[][] MeasureEffects() =>
        [.. ships.Select(ship => DeviceEffect.All.Select(effect => effect.Measure(ship, ships[0])).ToArray())];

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

        Vector3? position = tactical.m_deviceRData.m_subType switch
        {
            DeviceSubTypeEnum.ForceField => user.Position,
            DeviceSubTypeEnum.TacticalAirMine => enemy.Position,
            DeviceSubTypeEnum.PointToTransition =>
                user.Position - new Vector3(0f, 0f, FightTables.Details(device).maxShootRange),
            _ => null,
        };
        user.TriggerTacticalDevice(tactical.EntityId, position.HasValue, position.GetValueOrDefault());
    }

    private void UpdateClaims(float[][] initialEffects)
    {
        var positions = ships.ConvertAll(static ship => ship.Position);
        var (isChanged, lastTime) = (true, BattleTimeManager.Instance.CurrentTimeF);
        for (var frame = 0; frame < MinFrames || (isChanged && frame < MaxFrames); frame++)
        {
            battle.RunFrames();
            var currentEffects = MeasureEffects();
            var elapsed = BattleTimeManager.Instance.CurrentTimeF - lastTime;
            (isChanged, lastTime) = (false, lastTime + elapsed);
            for (var shipIndex = 0; shipIndex < ships.Count; shipIndex++)
            {
                claims.AddMovement(Vector3.Distance(positions[shipIndex], ships[shipIndex].Position));
                positions[shipIndex] = ships[shipIndex].Position;
                for (var effectIndex = 0; effectIndex < DeviceEffect.All.Count; effectIndex++)
                {
                    var change = currentEffects[shipIndex][effectIndex] - initialEffects[shipIndex][effectIndex];
                    if (MathF.Abs(change) > MathF.Abs(initialEffects[shipIndex][effectIndex]) * MinChange)
                    {
                        claims.AddEffect(shipIndex, DeviceEffect.All[effectIndex], change, elapsed);
                        isChanged = true;
                    }
                }
            }
        }
    }

    /// <summary>
    /// Counts the projectiles that the judge has allowed. Drones and satellites send the same requests as ships.
    /// </summary>
    private void CountShots(S2CFightOperate reply)
    {
        foreach (var result in reply.results)
        {
            castCount++;
            result.bullets.ForEach(RecordShot);
        }
    }

    /// <summary>Stores the attack to which a projectile belongs, including the projectiles into which it splits.</summary>
    private void RecordShot(FightBullet shot)
    {
        castIdByShot[shot.@base!.entityId] = castCount;
        shot.child.ForEach(RecordShot);
    }

    private void CountHits(S2CFightHitTarget reply)
    {
        foreach (var hit in reply.result.Where(static hit =>
            EntityManager.Instance.Get(hit.atkShipId)?.m_campId != BattleRDataManager.Instance.m_enemyCampId))
        {
            // Ships report the damage per part of the hull, other targets as a total.
            var partHit = hit.hitItem.Find(static item =>
                (AttributeTypeEnum)item.id is > AttributeTypeEnum.SP_StructureHp and <= AttributeTypeEnum.SP_StructureHpRight);
            claims.AddHit(
                ships.FindIndex(ship => ship.EntityId == hit.targetId), castIdByShot.GetValueOrDefault(hit.skillId),
                (partHit ?? hit.hitItem[0]).damage);
        }
    }
}
