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
    private const string ElementHit = "Battle_Asteroid_Hit_05";

    /// <summary>Maximum number of follow-up emitters, which fire where a bullet ends.</summary>
    private const int MostRelays = 2;

    /// <summary>Sets the target of a unit. Clears it if the target doesn't exist.</summary>
    public static void SelectTarget(int ownerUnitId, int targetUnitId) =>
        MonoBridge.Battle?.SelectTarget(ownerUnitId, targetUnitId);

    public static void SetCollisionEnable(int unitId, bool enabled) =>
        MonoBridge.Battle?.SetCollisionEnable(unitId, enabled);

    public static List<MouthInfo>? GetMouthInfo(int unitId) => MonoBridge.Battle?.GetMouthInfo(unitId);

    public static void RemoveDroneAudio(int droneEI) => DroneHelper.RemoveDroneAudio(droneEI);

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
        if (BattleElementCategory.Instance?.Get(elementId) is not { } row)
        {
            Log.Error($"HotfixEntry.PreloadElement : can not find data : elementId({elementId})");
        }
        else if (!string.IsNullOrEmpty(row.skillRN))
        {
            PreloadPrefab(row.skillRN, EAssetPathType.BattleAerolite);
        }
    }

    public static void PreloadElementHit() => PreloadPrefab(ElementHit, EAssetPathType.BattleAeroliteHit);

    /// <summary>Preloads the effect in the colours of both sides.</summary>
    private static void PreloadEffect(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return;
        }

        PreloadPrefab(name, EAssetPathType.BulletEffect);
        if (MonoBridge.World?.GetComponent<ResLoaderComponent>()?.FoeNameOf(name) is { } foes && foes != name)
        {
            PreloadPrefab(foes, EAssetPathType.BulletEffect);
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

    /// <param name="drones">
    /// Ids of drones already loaded. Prevents endless recursion, as drones and devices may refer to each other.
    /// </param>
    private static void PreloadSkillData(int deviceId, HashSet<int> drones)
    {
        if (DeviceCategory.Instance?.Get(deviceId) is not { } device)
        {
            return;
        }

        if (device.mainType == (int)EDeviceMainType.Weapon
            && DeviceTypeWeaponCategory.Instance?.Get(deviceId) is { droneId: > 0 } weapon)
        {
            PreloadDrone(weapon.droneId, drones);
        }

        var emitter = XPlayUtility.GetEmitterData(device.skillRenderId);
        if (emitter is not null)
        {
            _ = XPlayUtility.GetDeviceBulletCount(deviceId); // reads the skill's timeline and keeps it
        }

        for (var relays = 0; relays <= MostRelays && emitter?.mouths is [{ bullets.Count: > 0 }, ..]; relays++)
        {
            PreloadShots(emitter.mouths);
            emitter = emitter.nextEmitterId > 0 ? XPlayUtility.GetEmitterData(emitter.nextEmitterId) : null;
        }
    }

    private static void PreloadShots(List<EmitterMouthData> mouths)
    {
        foreach (var mouth in mouths)
        {
            PreloadEffect(mouth.effectName);
            PreloadAudio(mouth.bornAudio);
            foreach (var bullet in mouth.bullets)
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

    private static void PreloadDrone(int droneId, HashSet<int> drones)
    {
        if (!drones.Add(droneId))
        {
            return;
        }

        if (DroneCategory.Instance?.Get(droneId) is not { } row)
        {
            Log.Error($"HotfixEntry.PreloadDrone : can not find data : droneId({droneId})");
            return;
        }

        PreloadPrefab(row.modelRN, EAssetPathType.BattleDrone);
        if (!string.IsNullOrEmpty(row.trailRN))
        {
            PreloadPrefab(row.trailRN, EAssetPathType.BattleDrone);
        }

        PreloadSkillData(row.device, drones);
        if (row.destroySplit is [> 0, ..])
        {
            PreloadDrone(row.destroySplit[0], drones);
        }
    }
}
