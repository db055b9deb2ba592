/*
 * Turns a guided bullet towards its target. UpdateGuide calls UpdateNormalGuide once per step
 * while guide times remain; after each interval UpdateGuideDirection sets a new direction and
 * turning speed, and the steps in between turn towards that stored direction.
 */
using FleetEngine;

namespace Orv;

// Guided flight: at regular intervals, the bullet determines its target direction again and turns towards it.
public static partial class BulletComponentSystem
{
    private static void UpdateNormalGuide(this BulletComponent self, Unit bullet, BulletData data)
    {
        if (self.curGuideFrame >= TimeAndFrameConverter.MsToFrame(data.guideInterval))
        {
            self.m_guideTimes--;
            (self.m_curGuideSpeed, self.m_curCumulativeGuideAngle, self.curGuideFrame) = (0, 0, 0);
            self.UpdateGuideDirection(bullet);
        }

        if (self.m_curCumulativeGuideAngle < self.m_maxCumulativeGuideAngle)
        {
            // Fraction of the remaining turn, not an angle. An angular speed of 90 and an angle of
            // 45 give a speed of 2, so a step of 0.1 s turns by 0.2. The cumulative value adds up
            // these fractions.
            var turnFraction = self.m_curGuideSpeed * StepSeconds;
            self.m_curCumulativeGuideAngle += turnFraction;
            if (!IsZero(self.m_curGuideDir))
            {
                bullet.Rotation = Maths.Slerp(bullet.rotation, Maths.LookRotation(self.m_curGuideDir), turnFraction);
            }
        }

        self.curGuideFrame++;
    }

    private static void UpdateGuideDirection(this BulletComponent self, Unit bullet)
    {
        var forward = self.m_curGuideDir = bullet.Forward;
        if (bullet.TargetUnit is { IsDisposed: false, IsDead: false } target && CanFollow(target))
        {
            self.m_curGuideDir = Maths.Normalize(self.GetLockedPoint(target) - bullet.position);
        }
        else if (IsZero(self.TargetPos))
        {
            // Nothing to aim at: zero guide times make UpdateGuide skip guidance from the next
            // step on.
            self.m_guideTimes = 0;
        }
        else
        {
            self.m_curGuideDir = Maths.Normalize(self.TargetPos + self.m_lockTargetOffsetV - bullet.position);
        }

        var angle = Maths.Angle(forward, self.m_curGuideDir);
        // Avoids a division by zero. The speed then stays at the 0 set by the caller, and the
        // bullet keeps its heading.
        if (angle > 0)
        {
            self.m_curGuideSpeed = self.m_guideAngularSpeed / angle;
        }
    }

    /// <summary>True if the bullet can follow the target. Only visible ships can be followed.</summary>
    private static bool CanFollow(Unit target) => MonoBridge.Instance.IsSkillEditorMode
        || target.GetShip() is { } ship && !ship.IsInvisibility();
}
