/*
 * Walks the configuration tables from a device, drone or element to the assets it refers to, and
 * requests each through PreloadEffect, PreloadPrefab or PreloadAudio. Devices lead to drones and
 * drones to devices, so PreloadSkillData and PreloadDrone call each other and share one set of
 * drone ids, which ends the recursion. The battle world must exist before these calls, as the
 * loads are skipped without it.
 */
using Orv.Config;
using XPlay;

namespace Orv;

// Loads what a battle will show, so that nothing stutters when it first appears.
public static partial class HotfixEntry
{
    private const string Explosion = "Hit_0001_Pre";
    private const string ExplosionSound = "ShipExplode_0001_Aud_3DS";
    /// <summary>
    /// Same asset as the one UnitDemolitionHandler shows; if the names differ, the burst is no
    /// longer preloaded.
    /// </summary>
    private const string ElementHit = "Battle_Asteroid_Hit_05";

    /// <summary>How often bullets may go on as others.</summary>
    private const int MostRelays = 2;

    /// <summary>Loads what the shots of a device look and sound like, and what it launches.</summary>
    public static void PreloadSkillData(int deviceId) => PreloadSkillData(deviceId, []);

    /// <summary>
    /// Starts with an empty set, so ids are remembered within one call but not between calls.
    /// </summary>
    public static void PreloadDrone(int droneId) => PreloadDrone(droneId, []);

    /// <summary>Loads what all drones have in common.</summary>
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

    /// <param name="drones">Those that are loaded by now: drones and devices may name each other in a circle.</param>
    private static void PreloadSkillData(int deviceId, HashSet<int> drones)
    {
        // Unlike a missing drone or element, a missing device is passed over without a log entry.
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
        // The first emitter counts as 0, so at most three are loaded: in a chain A, B, C, D, the
        // last is left out. The limit also ends chains that lead back to themselves. Only the
        // first mouth is checked for bullets, but PreloadShots goes through all of them.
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
        // Marked before its data is followed: if drone 7 carries a device that launches drone 7,
        // the second call ends here.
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
        // The trail is optional; without this check, PreloadPrefab would log an error for an empty
        // name.
        if (!string.IsNullOrEmpty(row.trailRN))
        {
            PreloadPrefab(row.trailRN, EAssetPathType.BattleDrone);
        }

        PreloadSkillData(row.device, drones);
        // Only the first entry is followed, and only if positive; a null or empty list doesn't
        // match.
        if (row.destroySplit is [> 0, ..])
        {
            PreloadDrone(row.destroySplit[0], drones);
        }
    }
}
