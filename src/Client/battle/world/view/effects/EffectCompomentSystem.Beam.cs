using System.Numerics;
using FleetEngine;

namespace Orv;

// Start, hits and end of a beam.
public static partial class EffectCompomentSystem
{
    /// <summary>
    /// Distance from the target's centre at which a beam ends until the exact position of the hit is known.
    /// </summary>
    private const float UsualHullRadius = 10;

    private static void UpdateBeam(this EffectComponent self, Unit unit, in ShotLook shot, Vector3 mouth, BulletData data)
    {
        if (shot.Skill == ESkillType.Laser)
        {
            if (unit.TargetUnit is { } target)
            {
                self.UpdateLaser(unit, shot, mouth, target, data);
            }
        }
        else if (shot.Skill == ESkillType.SpitFire && TimeAndFrameConverter.CalRemainTimeL(self.WholeFrame) == 0)
        {
            if (unit.TargetUnit is { } target)
            {
                self.UpdateFlame(unit, shot, mouth, target);
            }
        }
        else if (self.m_laserMC is not null)
        {
            self.UpdateOther(unit, shot, mouth, data);
        }
    }

    private static void UpdateFlame(
        this EffectComponent self, Unit unit, in ShotLook shot, Vector3 mouth, Unit target)
    {
        self.hitDistance = Vector3.Distance(mouth, target.position);
        if (shot.Hits.Count == 0)
        {
            return;
        }

        self.TakeHits(shot.Hits);
        self.CheckHitEffect(self.realIntersects.Count);
        var isHitting = self.realIntersects.Count > 0;
        if (self.hitEffectObjs is [var first, ..])
        {
            // Hide the effect when there is no hit any more.
            first.Transform.Position = mouth + unit.Forward * (self.hitDistance - UsualHullRadius);
            self.SetEndObj(first, isHitting);
        }

        self.PlayLaserAudio(unit, isHitting);
    }

    private static void UpdateLaser(
        this EffectComponent self, Unit unit, in ShotLook shot, Vector3 mouth, Unit target, BulletData data)
    {
        self.hitDistance = Vector3.Distance(mouth, target.position);
        if (self.m_laserMC is { } laser)
        {
            self.CheckLaserLength(unit, shot, mouth, data);
            var isHitting = shot.Hits.Count > 0;
            var hit = isHitting ? shot.FindHit(target)?.hitPoint ?? target.position : Vector3.Zero;
            var isKnown = hit != Vector3.Zero;
            self.SetLaserLength(
                self.hitDistance, true, isKnown ? Vector3.Distance(target.position, hit) : UsualHullRadius);
            laser.m_beginPointEffectTran?.Position = mouth;
            if (!isHitting)
            {
                return;
            }

            self.PlaceEnd(isKnown ? hit : target.position, true, data);
        }

        self.PlayLaserAudio(unit, true);
    }

    private static void UpdateOther(this EffectComponent self, Unit unit, in ShotLook shot, Vector3 mouth, BulletData data)
    {
        self.hitDistance = self.beamLength;
        var count = 0;
        if (shot.Hits.Count > 0)
        {
            self.CheckLaserLength(unit, shot, mouth, data);
            count = self.SetLaserHitEffect(shot.Hits, mouth, data);
            self.PlayLaserAudio(unit, count > 0);
        }
        else if (shot.IsRecorded)
        {
            self.realIntersects.Clear();
            self.HideAllHitEffects();
            self.PlayLaserAudio(unit, false);
        }

        self.SetLaserLength(self.hitDistance, false, 0);
        if (count == 1 && (self.hasObstacle || shot.IsRecorded) && self.hitEffectObjs is [var first, ..])
        {
            first.Transform.Position = unit.position + unit.Forward * self.laserEndLenght;
        }

        self.PlaceEnd(
            mouth + unit.Forward * self.hitDistance, self.realIntersects.Count == 0 || !self.hasObstacle, data);
        if (self.m_laserMC?.m_beginPointEffectTran is { } begin)
        {
            begin.Position = shot.IsRecorded ? mouth : unit.position - unit.Forward * self.beamLength / 2;
        }
    }

    /// <summary>
    /// Sets the start and end of the beam's lines. A laser's object is at the centre between mouth and target.
    /// </summary>
    /// <param name="offsetLength">Distance from the target's centre at which a laser ends.</param>
    public static void SetLaserLength(this EffectComponent self, float length, bool isLaser, float offsetLength)
    {
        self.laserEndLenght = length;
        if (self.m_laserMC is not { m_lineRenderers: { Count: > 0 } lines } || self.bulletData is not { } data)
        {
            return;
        }

        var begin = -(isLaser ? self.hitDistance : self.beamLength) / 2;
        var end = begin + self.hitDistance - offsetLength;
        if (!isLaser)
        {
            self.laserEndLenght = end;
        }

        foreach (var line in lines)
        {
            line.SetPoint(0, new Vector3(0, 0, begin));
            line.SetPoint(1, new Vector3(0, 0, end));
        }
    }

    private static void PlaceEnd(this EffectComponent self, Vector3 place, bool isShown, BulletData data)
    {
        if (self.laserEndObj is { } end)
        {
            self.SetEndObj(end, isShown);
            end.Transform.Position = place;
            if (!self.IsStartFadeOut)
            {
                end.Transform.LocalScale = new Vector3(data.hitEffectScale / TenThousandths);
            }
        }
    }

    /// <summary>Shows or hides an effect of the beam. Shows nothing once the beam fades out.</summary>
    private static void SetEndObj(this EffectComponent self, SceneObject obj, bool active)
    {
        if (EngineObject.Exists(obj) && obj.Active != active && !(active && self.IsStartFadeOut))
        {
            obj.Active = active;
        }
    }
}
