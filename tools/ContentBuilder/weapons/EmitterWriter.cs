/*
 * Translates a weapon entry into the emitter data of the engine: one emitter with one mouth, which
 * has one bullet definition. Write calls CreateMouth, which calls CreateBullet, which passes its
 * result through AddGuidance for homing and weaving. Times in the entry are seconds and become
 * milliseconds. Effect names are built from the name argument, so the effects must be named to
 * match, such as name_Pre and name_Hit_Pre.
 */
using System.Numerics;
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>Creates the emitter of a weapon, which defines its projectiles.</summary>
internal static class EmitterWriter
{
    private const string Muzzle = "Muzzle_Pre";

    /// <param name="isFollowUp">True if the weapon fires where the projectiles of another one end.</param>
    public static EmitterData Write(string name, WeaponEntry weapon, WeaponEntry? nextWeapon, bool isFollowUp) => new()
    {
        id = weapon.Skill,
        name = name,
        skillType = weapon.Kind,
        emitterType = nextWeapon is null ? EEmitterType.Single : EEmitterType.Relay,
        nextEmitterId = nextWeapon?.Skill ?? 0,
        relayCondi = ERelayCondi.TimeOrDisOut,
        followType = isFollowUp ? EEmitterFollowType.DontFollow : EEmitterFollowType.FollowOwner,
        mouths = [CreateMouth(name, weapon)],
    };

    /// <summary>
    /// Through IsPersistent, a kind listed here has its sound on the bullet instead of the mouth,
    /// and an activateTime of 0.
    /// </summary>
    public static bool IsBeam(ESkillType kind) =>
        kind is ESkillType.Laser or ESkillType.MainArtillery or ESkillType.SweepLaser or ESkillType.SpitFire;

    /// <summary>
    /// True if a hit doesn't end the projectile. Its sound plays for as long as it exists, not only at the start.
    /// </summary>
    private static bool IsPersistent(WeaponEntry weapon) =>
        IsBeam(weapon.Kind) || weapon.Kind is ESkillType.ForceField or ESkillType.EMP;

    /// <summary>
    /// Spread reaches to both sides, so the shots share twice that angle: 5 shots with a spread of
    /// 10 are 2 * 10 / 4 = 5 apart. A single shot gets 0, which also avoids a division by zero.
    /// </summary>
    private static EmitterMouthData CreateMouth(string name, WeaponEntry weapon) => new()
    {
        effectName = weapon.Kind == ESkillType.ForceField ? null : Muzzle,
        bornAudio = IsPersistent(weapon) ? null : weapon.Sound,
        bulletCount = weapon.Shots,
        mouthEmitBulletType = weapon.Rhythm > 0 ? EMouthEmitBulletType.Pulse : EMouthEmitBulletType.Single,
        interval = ToMilliseconds(weapon.Rhythm),
        emitBulletRound = weapon.Rounds,
        roundIntervalTime = ToMilliseconds(weapon.Rest),
        strafeType = weapon.Spread > 0 ? EStrafeType.Loop : EStrafeType.None,
        strafeRangeAngle = weapon.Spread,
        strafeIntervalAngle = weapon.Shots > 1 ? 2 * weapon.Spread / (weapon.Shots - 1) : 0,
        bullets = [CreateBullet(name, weapon)],
    };

    /// <summary>
    /// Without a Life, the bullet lives long enough to cover its range, plus half a second: range
    /// 300 at speed 100 gives 3.5 s, or 3500 ms. Speeds below 1 count as 1 there, so 0 doesn't
    /// divide. An EMP stays in place and grows instead: its Speed becomes the growth ratio and its
    /// Range the maximum. For a sweeping laser, a Life under 0.5 counts as 0.5, which limits the
    /// angular speed to 80.
    /// </summary>
    private static BulletData CreateBullet(string name, WeaponEntry weapon) => AddGuidance(weapon, new BulletData
    {
        effectName = $"{name}_Pre",
        trailEffect = weapon.Trail ? $"{name}_Trail_Pre" : null,
        hitEffectName = weapon.Kind is ESkillType.ForceField or ESkillType.Teleport ? null : $"{name}_Hit_Pre",
        timeOverEffect = weapon.Burst > 0 || weapon.Then != "" ? $"{name}_Hit_Pre" : null,
        interceptEffect = weapon.Fragile ? $"{name}_Hit_Pre" : null,
        bulletAudio = IsPersistent(weapon) ? weapon.Sound : null,
        hitAudio = weapon.HitSound,
        speed = weapon.Kind == ESkillType.EMP ? 0 : weapon.Speed,
        maxSpeed = weapon.Speed * 1.5f,
        acceleratedSpeed = weapon.Turn > 0 ? weapon.Speed / 4 : 0,
        maxDistance = weapon.Range,
        activateTime = IsPersistent(weapon) ? 0 : 1, // at 0, a hit during the projectile's creation wouldn't remove it
        lifeTime = ToMilliseconds(weapon.Life > 0 ? weapon.Life : weapon.Range / Math.Max(1, weapon.Speed) + 0.5f),
        radius = weapon.Size,
        colliderType = weapon.Box is null ? EBulletColliderType.Sphere : EBulletColliderType.Box,
        boxSize = weapon.Box is [var width, var height, var length] ? new Vector3(width, height, length) : default,
        canBeDestroy = weapon.Fragile,
        actionRange = weapon.Burst,
        penetrationType = weapon.Pierces > 0 ? EPenetrationType.Penetration : EPenetrationType.DontPenetration,
        penetrationLv = weapon.Pierces,
        haloRange = weapon.Kind == ESkillType.ForceField ? (int)weapon.Range : 0,
        haloInterval = weapon.Kind == ESkillType.ForceField ? ToMilliseconds(weapon.Rest) : 0,
        isGrowup = weapon.Kind == ESkillType.EMP,
        growupRatio = weapon.Kind == ESkillType.EMP ? weapon.Speed : 0,
        growupMax = weapon.Kind == ESkillType.EMP ? weapon.Range : 0,
        sweepAngle = weapon.Kind == ESkillType.SweepLaser ? 20 : 0,
        sweepAngularSpeed = weapon.Kind == ESkillType.SweepLaser ? 40 / Math.Max(0.5f, weapon.Life) : 0,
    });

    /// <summary>
    /// Homing and weaving are separate steps, and a weapon can have both. A weapon with neither
    /// gets its bullet back unchanged.
    /// </summary>
    private static BulletData AddGuidance(WeaponEntry weapon, BulletData bullet)
    {
        if (weapon.Turn > 0)
        {
            (bullet.guideTimes, bullet.guideInterval, bullet.maxGuideAngle) = (999, 165, 1);
            // Weaving weapons home at a thirtieth of the rate: a Turn of 60 gives 2 instead of 60.
            bullet.guideAngularSpeed = weapon.Weaves ? weapon.Turn / 30 : weapon.Turn;
            bullet.lockTargetOffset = new Vector3(3, 0, 6);
        }

        if (weapon.Weaves)
        {
            bullet.moveTrackType = EMoveTrackType.Snake;
            bullet.snakePeriod = 500;
            bullet.snakeDelayTimeRange = new Vector2Int(0, 400);
            bullet.snakeSemiangleRange = new Vector2(1000, 3000);
            // Uses the full Turn, not the reduced rate from above.
            bullet.snakeAngularSpeed = weapon.Turn * 10000;
        }

        return bullet;
    }

    /// <summary>
    /// Rounds because a float product can end up just below the whole number, and a plain cast
    /// would then lose a millisecond.
    /// </summary>
    private static int ToMilliseconds(float seconds) => (int)MathF.Round(seconds * 1000);
}
