/*
 * Positions the lines, end effect and hit effects of a beam on each update. UpdateBeam chooses
 * between lasers, flames and other beams; each path sets hitDistance first, because SetLaserLength
 * and the effect positions are derived from it. The visible hits are in realIntersects, and
 * hasObstacle tells whether the last of them stops the beam. Effects are switched through
 * SetEndObj, which respects the fade-out.
 */
using System.Numerics;
using FleetEngine;

namespace Orv;

// Start, hits and end of a beam.
public static partial class EffectCompomentSystem
{
    /// <summary>
    /// Distance from the target's centre at which a beam ends until the exact position of the hit is known.
    /// </summary>
    private const float DefaultHullRadius = 10;

    private static void UpdateBeam(
        this EffectComponent self, Unit unit, in ShotEffectData shot, Vector3 muzzlePosition, BulletData data)
    {
        if (shot.Skill == ESkillType.Laser)
        {
            // Without a target, nothing is updated and the laser keeps its last state.
            if (unit.TargetUnit is { } target)
            {
                self.UpdateLaser(unit, shot, muzzlePosition, target, data);
            }
        }
        else if (shot.Skill == ESkillType.SpitFire && TimeAndFrameConverter.CalRemainTimeL(self.FadeInEndFrame) == 0)
        {
            if (unit.TargetUnit is { } target)
            {
                self.UpdateFlame(unit, shot, muzzlePosition, target);
            }
        }
        else if (self.m_laserMC is not null)
        {
            // A flame also gets here while its fade-in is running, provided that it has an
            // m_laserMC.
            self.UpdateOtherBeam(unit, shot, muzzlePosition, data);
        }
    }

    private static void UpdateFlame(
        this EffectComponent self, Unit unit, in ShotEffectData shot, Vector3 muzzlePosition, Unit target)
    {
        // The effect is placed short of the target's centre: at a distance of 50 it appears 40
        // along the unit's forward direction.
        self.hitDistance = Vector3.Distance(muzzlePosition, target.position);
        self.UpdateVisibleHits(shot.Hits);
        // Loading is asynchronous, so the list may still be empty below.
        self.CheckHitEffect(self.realIntersects.Count);
        var isHitting = self.realIntersects.Count > 0;
        if (self.hitEffectObjs is [var hitEffect, ..])
        {
            // Hide the effect when there is no hit any more.
            hitEffect.Transform.Position = muzzlePosition + unit.Forward * (self.hitDistance - DefaultHullRadius);
            self.SetEndObj(hitEffect, isHitting);
        }

        self.PlayLaserAudio(unit, isHitting);
    }

    private static void UpdateLaser(
        this EffectComponent self, Unit unit, in ShotEffectData shot, Vector3 muzzlePosition, Unit target, BulletData data)
    {
        self.hitDistance = Vector3.Distance(muzzlePosition, target.position);
        if (self.m_laserMC is { } laser)
        {
            // Must run before FindContact, as the ray stores the exact hit points in the shot
            // data.
            self.CheckLaserLength(unit, shot, muzzlePosition);
            var isHitting = shot.Hits.Count > 0;
            // Zero stands for an unknown point. A hit without a contact for this target uses the
            // target's centre; a contact whose point is not set stays zero, and DefaultHullRadius
            // then applies.
            var hitPoint = isHitting ? shot.FindContact(target)?.hitPoint ?? target.position : Vector3.Zero;
            var hasHit = hitPoint != Vector3.Zero;
            self.SetLaserLength(
                self.hitDistance, true, hasHit ? Vector3.Distance(target.position, hitPoint) : DefaultHullRadius);
            laser.m_beginPointEffectTran?.Position = muzzlePosition;
            if (!isHitting)
            {
                return;
            }

            self.SetEndPosition(hasHit ? hitPoint : target.position, true, data);
        }

        self.PlayLaserAudio(unit, true);
    }

    private static void UpdateOtherBeam(
        this EffectComponent self, Unit unit, in ShotEffectData shot, Vector3 mouthPosition, BulletData data)
    {
        // Start with the full length; SetLaserHitEffect shortens it if something stops the beam.
        self.hitDistance = self.beamLength;
        var hitCount = 0;
        if (shot.Hits.Count > 0)
        {
            // The ray supplies the exact points that SetLaserHitEffect reads next.
            self.CheckLaserLength(unit, shot, mouthPosition);
            hitCount = self.SetLaserHitEffect(shot.Hits, mouthPosition, data);
            self.PlayLaserAudio(unit, hitCount > 0);
        }
        else if (shot.IsRecorded)
        {
            // SetLaserHitEffect doesn't run in this case, so hits from an earlier update must be
            // cleared before the end effect is decided below.
            self.realIntersects.Clear();
            self.HideAllHitEffects();
            self.PlayLaserAudio(unit, false);
        }

        // Needs the final hitDistance, and sets laserEndLenght for the position below.
        self.SetLaserLength(self.hitDistance, false, 0);
        if (hitCount == 1 && (self.hasObstacle || shot.IsRecorded) && self.hitEffectObjs is [var hitEffect, ..])
        {
            // For these beams laserEndLenght is measured from the beam's centre, where the unit
            // is, not from the mouth.
            hitEffect.Transform.Position = unit.position + unit.Forward * self.laserEndLenght;
        }

        // The end effect is hidden when an obstacle is hit, since a hit effect marks that place.
        self.SetEndPosition(
            mouthPosition + unit.Forward * self.hitDistance, self.realIntersects.Count == 0 || !self.hasObstacle, data);
        if (self.m_laserMC?.m_beginPointEffectTran is { } muzzleEffect)
        {
            // The unit is at the beam's centre, so the start is half the length behind it.
            muzzleEffect.Position = shot.IsRecorded ? mouthPosition : unit.position - unit.Forward * self.beamLength / 2;
        }
    }

    /// <summary>
    /// Sets the start and end of the beam's lines. A laser's object is at the centre between mouth and target.
    /// </summary>
    /// <param name="offsetLength">Distance from the target's centre at which a laser ends.</param>
    public static void SetLaserLength(this EffectComponent self, float length, bool isLaser, float offsetLength)
    {
        // Set even if there are no lines. Beams other than lasers replace it with endZ below.
        self.laserEndLenght = length;
        if (self.m_laserMC is not { m_lineRenderers: { Count: > 0 } lines } || self.bulletData is null)
        {
            return;
        }

        // Coordinates are local with the centre at 0. A beam of length 100 that is stopped after
        // 60 runs from -50 to 10. A laser with distance 50 and offset 12 runs from -25 to 13.
        var beginZ = -(isLaser ? self.hitDistance : self.beamLength) / 2;
        var endZ = beginZ + self.hitDistance - offsetLength;
        if (!isLaser)
        {
            self.laserEndLenght = endZ;
        }

        foreach (var line in lines)
        {
            // Both points exist because FadeIn sets the point count to 2.
            line.SetPoint(0, new Vector3(0, 0, beginZ));
            line.SetPoint(1, new Vector3(0, 0, endZ));
        }
    }

    private static void SetEndPosition(this EffectComponent self, Vector3 position, bool isShown, BulletData data)
    {
        if (self.laserEndObj is { } endEffect)
        {
            self.SetEndObj(endEffect, isShown);
            endEffect.Transform.Position = position;
            // During the fade-out, endFade shrinks the effect; setting the scale here would undo
            // that.
            if (!self.IsStartFadeOut)
            {
                endEffect.Transform.LocalScale = new Vector3(data.hitEffectScale / ScaleDivisor);
            }
        }
    }

    /// <summary>Shows or hides an effect of the beam. Shows nothing once the beam fades out.</summary>
    private static void SetEndObj(this EffectComponent self, SceneObject effectObject, bool active)
    {
        // Hiding remains possible during the fade-out; only showing is refused.
        if (EngineObject.Exists(effectObject) && effectObject.Active != active && !(active && self.IsStartFadeOut))
        {
            effectObject.Active = active;
        }
    }
}
