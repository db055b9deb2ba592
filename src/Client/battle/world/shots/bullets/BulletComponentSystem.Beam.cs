/*
 * Places a beam on the mouth that fires it. UpdateMove calls UpdateBeam for a beam in each step,
 * and CreateBeamShape calls it once before the collider is built. A bullet's position is the
 * centre of its beam, so the cases set it half a beam length ahead of the mouth. Forward,
 * m_maxDistance and the sweep state of the component must be set before.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

// Beams don't fly. They extend from their mouth and follow it.
public static partial class BulletComponentSystem
{
    private static void UpdateBeam(this BulletComponent self, Unit bullet, Unit mouth, BulletData data)
    {
        switch (self.SkillType)
        {
            // Without a target unit, a laser takes the default case, which moves it with the mouth
            // but leaves its rotation alone.
            case ESkillType.Laser when bullet.TargetUnit is { } target:
                PlaceBetween(bullet, mouth, target);
                break;
            case ESkillType.SpitFire:
                bullet.FaceTo(bullet.TargetUnit is { } enemy ? enemy.position - mouth.position : default);
                // Reads bullet.Forward, so the bullet must be turned first.
                bullet.Position = mouth.position + bullet.Forward * self.m_maxDistance / 2;
                break;
            case ESkillType.MainArtillery:
                bullet.Rotation = mouth.rotation;
                bullet.Position = self.GetBeamCenter(mouth);
                break;
            case ESkillType.SweepLaser:
                self.SweepBeam(bullet, mouth, data);
                break;
            default:
                bullet.Position = self.GetBeamCenter(mouth);
                break;
        }
    }

    private static Vector3 GetBeamCenter(this BulletComponent self, Unit mouth) =>
        mouth.position + mouth.Forward * self.m_maxDistance / 2;

    private static void PlaceBetween(Unit bullet, Unit mouth, Unit target)
    {
        var offset = target.position - mouth.position;
        bullet.FaceTo(offset);
        bullet.Position = mouth.position + offset / 2;
    }

    /// <summary>Swings the beam from one side to the other and back.</summary>
    private static void SweepBeam(this BulletComponent self, Unit bullet, Unit mouth, BulletData data)
    {
        var angleStep = data.sweepAngularSpeed * StepSeconds;
        self.CurSweepAngle += self.IsSweepLeft ? angleStep : -angleStep;
        // With sweepAngle 30 and IsSweepLeft set, CurSweepAngle runs from 0 to 60 and the yaw from
        // -30 to 30. The reset below then flips the side, and the yaw starts again at 0 + 30, so
        // the beam swings back without a jump.
        var sweepRotation = new Vector3(0, self.CurSweepAngle + (self.IsSweepLeft ? -data.sweepAngle : data.sweepAngle), 0);

        var (axis, rotation) = (mouth.Forward, mouth.rotation);
        if (self.ShootDirectionType == EShootDirection.TargetDir
            && (bullet.TargetUnit is not null || !IsZero(self.TargetPos)))
        {
            axis = Maths.Normalize((bullet.TargetUnit?.position ?? self.TargetPos) - mouth.position);
            rotation = Maths.LookRotation(axis);
        }

        bullet.Rotation = PositionHelper.SetQuaternion(rotation, sweepRotation);
        // Turns the centre of the unswept beam around the mouth, which keeps the near end there.
        bullet.Position = PositionHelper.RotatePointAroundPivot(
            mouth.position + axis * self.m_maxDistance / 2, mouth.position, sweepRotation);
        if (MathF.Abs(self.CurSweepAngle) > 2 * data.sweepAngle)
        {
            (self.CurSweepAngle, self.IsSweepLeft) = (0, !self.IsSweepLeft);
        }
    }
}
