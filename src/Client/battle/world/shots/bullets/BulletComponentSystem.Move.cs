/*
 * Moves a bullet by one step at a time. InitMoveData sets up weaving and guidance and starts two
 * waits, whose flags m_isGuideDelayFinish and m_SnakeMoveFinish later change what UpdateMove does.
 * UpdateMove passes beams to UpdateBeam; for other bullets it first settles the heading, then the
 * speed, and then moves along the new heading.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

// Movement of bullets: straight, weaving or guided.
public static partial class BulletComponentSystem
{
    private static void InitMoveData(this BulletComponent self, BulletData data)
    {
        if (data.moveTrackType == EMoveTrackType.Snake)
        {
            self.m_SnakeMoveFinish = false;
            self.m_isSnakeMoveLeft = MathHelper.RandomRange(0, 10000) < 5000;
            // Compared with a cross product in Weave, so it is the sine of an angle, stored in
            // 1/10000: 5000 means 0.5, or 30 degrees.
            self.m_vectorCrossValue =
                MathHelper.RandomRange(data.snakeSemiangleRange.X, data.snakeSemiangleRange.Y) / 10000f;
            self.m_angleSpeed = data.snakeAngularSpeed / 10000f;
            (self.m_isInitCacheOwnerBSEForward, self.m_cacheOwnerBSEForward) = (false, default);
        }

        // Both run up to their first wait before they return, so their flags are reset and the
        // random numbers are drawn in a fixed order: first the offset, then the weaving time.
        self.InitGuide(data).Coroutine();
        self.StartGuideAndMove(data).Coroutine();
    }

    private static async OrvTask InitGuide(this BulletComponent self, BulletData data)
    {
        var offset = data.lockTargetOffset;
        (self.m_guideTimes, self.m_maxCumulativeGuideAngle) = (data.guideTimes, data.maxGuideAngle);
        // Drawn once here and then kept, so that the bullet follows one point on its target
        // instead of jittering between several.
        self.m_lockTargetOffsetV = new Vector3(
            MathHelper.RandomRange(-offset.X, offset.X),
            MathHelper.RandomRange(-offset.Y, offset.Y),
            MathHelper.RandomRange(-offset.Z, offset.Z));
        (self.m_isGuideDelayFinish, self.m_guideAngularSpeed) = (false, data.guideAngularSpeed);
        self.m_isGuideDelayFinish = await self.Wait(data.guideStartTime);
    }

    private static async OrvTask StartGuideAndMove(this BulletComponent self, BulletData data)
    {
        if (data.moveTrackType == EMoveTrackType.Snake)
        {
            var duration = MathHelper.RandomRange(data.snakeDelayTimeRange.x, data.snakeDelayTimeRange.y) + data.snakePeriod;
            self.m_SnakeMoveFinish = await self.Wait(duration);
        }
    }

    /// <summary>Moves the bullet by one logic step.</summary>
    public static void UpdateMove(this BulletComponent self)
    {
        if (self.Bullet is not { } bullet || self.BulletData is not { } data)
        {
            return;
        }

        if (self.IsLaserType())
        {
            if (bullet.Owner is { } mouth)
            {
                self.UpdateBeam(bullet, mouth, data);
            }

            return;
        }

        // Call this for normal guidance too, although the result is used for weaving only:
        // UpdateNormalGuide turns the bullet in the course of it.
        var targetDirection = self.CalTargetDir(bullet.Forward);
        if (data.moveTrackType == EMoveTrackType.Snake)
        {
            self.Weave(bullet, targetDirection);
        }

        // The speed changes before the move. With a step of 0.1 s, speed 10 and acceleration 20
        // give 12, so the bullet moves 1.2. A maxSpeed of 11 would make it 1.1, and a maxSpeed of
        // 0 means no limit.
        self.m_curSpeed += data.acceleratedSpeed * StepSeconds;
        if (data.maxSpeed != 0)
        {
            self.m_curSpeed = Math.Min(self.m_curSpeed, data.maxSpeed);
        }

        bullet.Position += bullet.Forward * self.m_curSpeed * StepSeconds;
    }

    private static Vector3 CalTargetDir(this BulletComponent self, Vector3 ownerForward)
    {
        // Remembers the heading of the first call. UpdateGuide falls back to it when there is
        // nothing to follow.
        if (!self.m_isInitCacheOwnerBSEForward)
        {
            (self.m_isInitCacheOwnerBSEForward, self.m_cacheOwnerBSEForward) = (true, ownerForward);
        }

        return self.UpdateGuide(self.m_cacheOwnerBSEForward);
    }

    private static Vector3 UpdateGuide(this BulletComponent self, Vector3 targetDir)
    {
        // No guidance when the guide times are used up, during the start delay, or, outside the
        // skill editor, while the target is invisible.
        if (self.m_guideTimes <= 0 || !self.m_isGuideDelayFinish || self.Bullet is not { } bullet
            || !MonoBridge.Instance.IsSkillEditorMode && bullet.TargetUnit is { } currentTarget && currentTarget.IsInvisible())
        {
            return targetDir;
        }

        if (self.BulletData!.moveTrackType != EMoveTrackType.Snake)
        {
            self.UpdateNormalGuide(bullet, self.BulletData);
            return targetDir;
        }

        if (bullet.TargetUnit is { IsDead: true } && self.m_SnakeMoveFinish)
        {
            return bullet.Forward; // otherwise it would circle the place where the target was destroyed
        }

        // A target unit comes before a target position, and the remembered heading is the last
        // choice.
        return bullet.TargetUnit is { } target ? Maths.Normalize(target.position - bullet.position)
            : IsZero(self.TargetPos) ? targetDir
            : Maths.Normalize(self.TargetPos - bullet.position);
    }

    /// <summary>Swings around the target direction at first, then turns towards it.</summary>
    private static void Weave(this BulletComponent self, Unit bullet, Vector3 targetDirection)
    {
        // After weaving, the angular speed times the step is used directly as the Slerp fraction.
        if (self.m_SnakeMoveFinish)
        {
            bullet.Rotation = Maths.Slerp(
                bullet.rotation, Maths.LookRotation(targetDirection), self.m_guideAngularSpeed * StepSeconds);
            return;
        }

        var forward = bullet.Forward;
        // For level unit vectors, this is the sine of the angle between them, and its sign tells
        // the side. Facing +Z with the target towards +X gives -1, so the yaw becomes positive.
        // Below the threshold the bullet keeps turning the same way, overshoots, and turns back
        // once it is too far off on the other side, which makes it weave.
        var crossValue = forward.X * targetDirection.Z - forward.Z * targetDirection.X;
        if (MathF.Abs(crossValue) > self.m_vectorCrossValue)
        {
            self.m_isSnakeMoveLeft = crossValue > 0;
        }

        var maxRotation = self.m_angleSpeed * StepSeconds;
        bullet.Rotation = PositionHelper.SetQuaternion(
            bullet.rotation, new Vector3(0, self.m_isSnakeMoveLeft ? -maxRotation : maxRotation, 0));
    }
}
