/*
 * Turns the hits of a beam into effects, a looping sound and the beam's visible length.
 * CheckLaserLength runs first and writes exact surface points into the shot data;
 * SetLaserHitEffect then filters the hits into realIntersects, sets hitDistance and places the
 * effects. Effects and sound are loaded on demand, with a flag that prevents a second load
 * meanwhile. Since the component can end during a load, the loaders remember its InstanceId and
 * compare it after waiting.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;
using Orv.EventType;

namespace Orv;

// Effects and sounds of a beam's hits.
public static partial class EffectCompomentSystem
{
    /// <summary>Distance beyond the beam's end in which surfaces are still searched for.</summary>
    private const float ExtraRayLength = 20;

    /// <summary>Shows the effects at the positions where a beam hits units.</summary>
    /// <returns>Number of visible hits.</returns>
    public static int SetLaserHitEffect(
        this EffectComponent self, List<UnitIntersects> hitUnits, Vector3 mouthPosition, BulletData data)
    {
        // Returns before hitDistance is touched, so the beam keeps the length that the caller has
        // set.
        if (string.IsNullOrEmpty(data.hitEffectName))
        {
            return 0;
        }

        self.UpdateVisibleHits(hitUnits);
        var hitCount = self.realIntersects.Count;
        self.CheckHitEffect(hitCount);
        // Hides surplus effects from earlier updates: with three effects and one hit, the last two
        // are switched off.
        for (var i = 0; i < self.hitEffectObjs.Count; i++)
        {
            self.SetEndObj(self.hitEffectObjs[i], i < hitCount);
        }

        if (hitCount == 0)
        {
            return 0;
        }

        // With an obstacle, the length grows from 0 to the farthest visible hit, so hits at 30 and
        // 55 give 55. Without one, the beam passes through all its hits at full length.
        self.hitDistance = self.hasObstacle ? 0 : self.beamLength;
        for (var i = 0; i < hitCount; i++)
        {
            var contact = self.realIntersects[i];
            // Zero means that no exact point is known; the centre of the hit unit is used instead.
            var position = contact.hitPoint != Vector3.Zero ? contact.hitPoint : contact.hurt?.position ?? default;
            if (self.hasObstacle)
            {
                self.hitDistance = Math.Max(self.hitDistance, Vector3.Distance(mouthPosition, position));
            }

            // There may be fewer effects than hits while some are loading.
            if (i < self.hitEffectObjs.Count)
            {
                self.hitEffectObjs[i].Transform.Position = position;
            }
        }

        return hitCount;
    }

    /// <summary>Ensures that there are enough hit effects. New ones are loaded asynchronously.</summary>
    public static void CheckHitEffect(this EffectComponent self, int intersectsCount)
    {
        // A request during a running load is dropped; a later update asks again if effects are
        // still missing.
        if (!self.IsLoadingHits && self.hitEffectObjs.Count < intersectsCount
            && self.bulletData is { hitEffectName: { Length: > 0 } effectName } data)
        {
            self.LoadHitEffects(intersectsCount, effectName, data.hitEffectScale / ScaleDivisor).Coroutine();
        }
    }

    /// <summary>Starts or stops the sound of hits. Doesn't start it while the battle is paused.</summary>
    public static void PlayLaserAudio(this EffectComponent self, Unit unit, bool isPlay)
    {
        if (self.LaserAudioSource is { } sound)
        {
            if (!isPlay)
            {
                sound.Stop();
            }
            else if (!sound.IsPlaying && !BattleTimeManager.Instance.IsStopTime())
            {
                sound.Play();
            }
        }
        else if (isPlay && !self.IsLoadingSound && self.bulletData is { hitAudio: { Length: > 0 } audioName })
        {
            // PlaySoundAsync starts the sound itself, so Play is only needed for a source that
            // already exists.
            self.LoadHitSound(unit, audioName).Coroutine();
        }
    }

    /// <summary>
    /// Takes hits in list order up to and including the first that can't be penetrated, so the
    /// order matters: penetrable, solid, penetrable gives two hits and an obstacle. Inactive hits
    /// count only in replays.
    /// </summary>
    private static void UpdateVisibleHits(this EffectComponent self, List<UnitIntersects> hits)
    {
        self.realIntersects.Clear();
        self.hasObstacle = false;
        foreach (var hit in hits)
        {
            if (hit.isActive || self is ReplayEffectComponent)
            {
                self.realIntersects.Add(hit);
                if (!hit.canBePenetrated)
                {
                    self.hasObstacle = true;
                    return;
                }
            }
        }
    }

    private static async OrvTask LoadHitEffects(this EffectComponent self, int requiredCount, string name, float scale)
    {
        var instanceId = self.InstanceId;
        self.IsLoadingHits = true;
        // Loads one effect at a time and stops at the first null, so a failed load can't repeat
        // endlessly. A non-null result also means that the component is still the same.
        while (self.hitEffectObjs.Count < requiredCount && await self.LoadHiddenEffect(name, scale) is { } hit)
        {
            self.hitEffectObjs.Add(hit);
        }

        // After a change of InstanceId the flag no longer belongs to this load and must not be
        // reset.
        if (self.InstanceId == instanceId)
        {
            self.IsLoadingHits = false;
        }
    }

    private static async OrvTask LoadHitSound(this EffectComponent self, Unit unit, string name)
    {
        // Leaves before the loading flag is set, so a later call can try again.
        if (GetAudioComponent() is not { } audioComponent)
        {
            return;
        }

        var instanceId = self.InstanceId;
        self.IsLoadingSound = true;
        var sound = await audioComponent.PlaySoundAsync(name, unit.position, isLoop: true, unit, isLimit: false);
        if (self.InstanceId == instanceId)
        {
            (self.LaserAudioSource, self.IsLoadingSound) = (sound, false);
        }
        else
        {
            // The component ended during the load, so nothing else would stop this looping sound;
            // give the player back.
            audioComponent.RecycleAudioPlayer(sound);
        }
    }

    /// <summary>Loads a hidden hit effect. Null if it can't be loaded or the unit has ended in the meantime.</summary>
    private static async OrvTask<SceneObject?> LoadHiddenEffect(this EffectComponent self, string name, float scale)
    {
        var instanceId = self.InstanceId;
        if (GetResLoader() is not { } loader
            || await loader.LoadGameObjectAsync(
                loader.GetEffectName(name, self.GetParent<Unit>()), EAssetPathType.BulletEffect) is not { } effect)
        {
            return null;
        }

        if (self.InstanceId != instanceId)
        {
            // No list refers to this effect yet, so it has to be released here.
            GameObjectCompomentSystem.Release(effect);
            return null;
        }

        effect.Transform.LocalScale = new Vector3(scale);
        // Stays hidden until SetEndObj shows it at a valid position.
        effect.Active = false;
        return effect;
    }

    /// <summary>Casts a ray along the beam to find the surfaces that it hits.</summary>
    private static void CheckLaserLength(this EffectComponent self, Unit unit, in ShotEffectData shot, Vector3 mouthPosition)
    {
        // Without an attacker that is displayed in the scene, the hits keep the points they have.
        if (unit.Attacker is not { } attacker || attacker.GetComponent<GameObjectComponent>()?.GameObject is null)
        {
            return;
        }

        var length = shot.Skill == ESkillType.Laser && unit.TargetUnit is { } target
            ? Vector3.Distance(attacker.position, target.position)
            : self.beamLength;
        // The array is borrowed from a pool. Only the first count entries belong to this ray, and
        // the array must not be released before CheckRay has read them.
        var hits = RaycastHitsPool.Instance.Get();
        // A live beam of length 100 is searched up to 120, a recorded one only up to 100.
        var count = Physics.Raycast(
            new Ray(mouthPosition, unit.Forward), hits, shot.IsRecorded ? length : length + ExtraRayLength);
        self.CheckRay(hits.AsSpan(0, count), unit, shot, attacker);
        RaycastHitsPool.Instance.Release(hits);
    }

    private static void CheckRay(
        this EffectComponent self, ReadOnlySpan<RayHit> hits, Unit unit, in ShotEffectData shot, Unit attacker)
    {
        var minDistance = float.MaxValue;
        foreach (var hit in hits)
        {
            // Skips the beam's own collider, colliders without a CollisionMC and the attacker's
            // side. A laser accepts only parts of its target, and thus nothing if it has none.
            if (hit.Collider == self.m_laserMC?.m_boxCollider || hit.Collider.GetComponent<CollisionMC>() is not { } owner
                || owner.m_campId == attacker.CampId
                || (shot.Skill == ESkillType.Laser && owner.m_parentEI != unit.TargetUnit?.Id))
            {
                continue;
            }

            // The first shield found ends the search, whatever its distance, so no later hull part
            // is considered.
            if (owner.m_collisionType == CollisionTypeEnum.Shield)
            {
                shot.SetHitPoint(owner.m_parentEI, isShield: true, hit.Point);
                return;
            }

            // Only a hull part closer to the attacker than those before sets a point: distances of
            // 40, 30 and 35 store the first two and skip the third.
            if (owner.m_collisionType == CollisionTypeEnum.SPPart
                && Vector3.Distance(hit.Point, attacker.position) is var distance && distance < minDistance)
            {
                minDistance = distance;
                shot.SetHitPoint(owner.m_parentEI, isShield: false, hit.Point);
            }
        }
    }
}
