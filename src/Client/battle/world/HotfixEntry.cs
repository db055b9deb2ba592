using Orv.Config;
using XPlay;

namespace Orv;

/// <summary>
/// Functions of the battle world for the scene, in addition to <see cref="MonoBridge"/>. Assets are preloaded before a
/// battle, so that it doesn't stutter when they first appear.
/// </summary>
public static class HotfixEntry
{
    private const string Explosion = "Hit_0001_Pre";
    private const string ExplosionSound = "ShipExplode_0001_Aud_3DS";
    private const string ElementHitEffect = "Battle_Asteroid_Hit_05";

    /// <summary>Maximum number of follow-up emitters, which fire where a bullet ends.</summary>
    private const int MaxFollowUpEmitters = 2;

    /// <summary>Sets the target of a unit. Clears it if the target doesn't exist.</summary>
    public static void SelectTarget(int ownerUnitId, int targetUnitId) =>
        MonoBridge.Battle?.SelectTarget(ownerUnitId, targetUnitId);

    public static void SetCollisionEnable(int unitId, bool enabled) =>
        MonoBridge.Battle?.SetCollisionEnable(unitId, enabled);

    public static List<MouthInfo>? GetMouthInfo(int unitId) => MonoBridge.Battle?.GetMouthInfo(unitId);

    public static void RemoveDroneAudio(int droneId) => DroneHelper.RemoveDroneAudio(droneId);

    /// <summary>Preloads effects and sounds of a device's bullets, and the drones that it launches.</summary>
    public static void PreloadSkillData(int deviceId) => PreloadSkillData(deviceId, []);

    public static void PreloadDrone(int droneId) => PreloadDrone(droneId, []);

    /// <summary>Preloads assets that all drones use.</summary>
    public static void PreloadDroneCommonRes()
    {
        PreloadEffect(Explosion);
        PreloadAudio(ExplosionSound);
    }

    public static void PreloadElement(int elementId)
    {
        if (BattleElementCategory.Instance?.Get(elementId) is not { } elementRow)
        {
            Log.Error($"HotfixEntry.PreloadElement : can not find data : elementId({elementId})");
        }
        else if (!string.IsNullOrEmpty(elementRow.skillRN))
        {
            PreloadPrefab(elementRow.skillRN, EAssetPathType.BattleAerolite);
        }
    }

    public static void PreloadElementHit() => PreloadPrefab(ElementHitEffect, EAssetPathType.BattleAeroliteHit);

    /// <summary>Preloads the effect in the colours of both sides.</summary>
    private static void PreloadEffect(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return;
        }

        PreloadPrefab(name, EAssetPathType.BulletEffect);
        if (MonoBridge.World?.GetComponent<ResLoaderComponent>()?.GetEnemyEffectName(name) is { } enemyEffectName
            && enemyEffectName != name)
        {
            PreloadPrefab(enemyEffectName, EAssetPathType.BulletEffect);
        }
    }

    private static void PreloadPrefab(string? name, EAssetPathType pathType)
    {
        if (string.IsNullOrEmpty(name))
        {
            Log.Error($"HotfixEntry.PreloadPrefab : name IsNullOrEmpty : name({name}) : eAssetPathType({pathType})");
        }
        else if (MonoBridge.World is { } world && world.GetComponent<ResLoaderComponent>() is { } loader)
        {
            Load(loader, world, name, pathType).Coroutine();
        }
    }

    private static void PreloadAudio(string? name)
    {
        if (!string.IsNullOrEmpty(name) && MonoBridge.World is { } world)
        {
            world.GetComponent<ResLoaderComponent>()?.LoadAudioClipAsync(
                name, EAssetPathType.BattleAudioClip, world.CancellationToken, isPreloadMode: true, isWait: true).Coroutine();
        }
    }

    /// <summary>Loads an object and puts it into the pool, so that the first user gets it at once.</summary>
    private static async OrvTask Load(ResLoaderComponent loader, Scene world, string name, EAssetPathType pathType) =>
        loader.RecycleGameObject(await loader.LoadGameObjectAsync(
            name, pathType, world.CancellationToken, isPreloadMode: true, isWait: true));

    /// <param name="loadedDroneIds">
    /// Ids of drones already loaded. Prevents endless recursion, as drones and devices may refer to each other.
    /// </param>
    private static void PreloadSkillData(int deviceId, HashSet<int> loadedDroneIds)
    {
        if (DeviceCategory.Instance?.Get(deviceId) is not { } device)
        {
            return;
        }

        if (device.mainType == (int)EDeviceMainType.Weapon
            && DeviceTypeWeaponCategory.Instance?.Get(deviceId) is { droneId: > 0 } weapon)
        {
            PreloadDrone(weapon.droneId, loadedDroneIds);
        }

        var emitter = XPlayUtility.GetEmitterData(device.skillRenderId);
        if (emitter is not null)
        {
            _ = XPlayUtility.GetDeviceBulletCount(deviceId); // reads the skill's timeline and keeps it
        }

        for (var emitterDepth = 0; emitterDepth <= MaxFollowUpEmitters
            && emitter?.mouths is [{ bullets.Count: > 0 }, ..]; emitterDepth++)
        {
            PreloadMuzzleAssets(emitter.mouths);
            emitter = emitter.nextEmitterId > 0 ? XPlayUtility.GetEmitterData(emitter.nextEmitterId) : null;
        }
    }

    private static void PreloadMuzzleAssets(List<EmitterMouthData> muzzles)
    {
        foreach (var muzzle in muzzles)
        {
            PreloadEffect(muzzle.effectName);
            PreloadAudio(muzzle.bornAudio);
            foreach (var bullet in muzzle.bullets)
            {
                PreloadEffect(bullet.effectName);
                PreloadEffect(bullet.hitEffectName);
                PreloadEffect(bullet.timeOverEffect);
                PreloadEffect(bullet.trailEffect);
                PreloadAudio(bullet.bulletAudio);
                PreloadAudio(bullet.hitAudio);
            }
        }
    }

    private static void PreloadDrone(int droneId, HashSet<int> loadedDroneIds)
    {
        if (!loadedDroneIds.Add(droneId))
        {
            return;
        }

        if (DroneCategory.Instance?.Get(droneId) is not { } droneRow)
        {
            Log.Error($"HotfixEntry.PreloadDrone : can not find data : droneId({droneId})");
            return;
        }

        PreloadPrefab(droneRow.modelRN, EAssetPathType.BattleDrone);
        if (!string.IsNullOrEmpty(droneRow.trailRN))
        {
            PreloadPrefab(droneRow.trailRN, EAssetPathType.BattleDrone);
        }

        PreloadSkillData(droneRow.device, loadedDroneIds);
        if (droneRow.destroySplit is [> 0, ..])
        {
            PreloadDrone(droneRow.destroySplit[0], loadedDroneIds);
        }
    }
}
