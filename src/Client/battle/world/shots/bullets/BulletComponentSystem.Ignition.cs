/*
 * Delays the flight of a bullet that has a target. OnProccedure starts InitDelayIgnition once,
 * which picks a random drift, waits, then switches on the trail and hands over to InitMoveData.
 * Wait is also used for guidance, weaving and the fading of beams.
 */
using System.Numerics;
using FleetEngine;
using Orv.EventType;

namespace Orv;

// Ignition: after activation, a bullet drifts for a moment before its engine starts.
public static partial class BulletComponentSystem
{
    private static void OnProccedure(this BulletComponent self, Unit bullet, BulletData data)
    {
        if (!self.HadProcceed && (bullet.TargetUnit is not null || !IsZero(self.TargetPos)))
        {
            self.HadProcceed = true;
            self.InitDelayIgnition(bullet, data).Coroutine();
        }
    }

    private static async OrvTask InitDelayIgnition(this BulletComponent self, Unit bullet, BulletData data)
    {
        // Delay, speed and angle are drawn in this order. Changing it would change the random
        // sequence that replays depend on.
        var ignitionDelay = MathHelper.RandomRange(data.ignitionTimeRange.x, data.ignitionTimeRange.y);
        self.m_delayIgnitionMoveSpeed = GetRandomFraction(data.ignitionSpeedRange);
        self.m_delayIgnitionAngle = GetRandomFraction(data.ignitionAngleRange);
        self.m_isDelayIgnition = true;
        // Neighbouring ids drift to opposite sides: with an angle of 20, bullet 7 gets 20 and
        // bullet 8 gets -20.
        var driftAngle = bullet.Id % 2 != 0 ? self.m_delayIgnitionAngle : -self.m_delayIgnitionAngle;
        self.m_delayIgnitionDir = Vector3.Transform(bullet.Forward, Maths.AngleAxis(driftAngle, Vector3.UnitY));
        if (!await self.Wait(ignitionDelay + data.ignitionWaitTime))
        {
            return;
        }

        (self.m_isDelayIgnition, self.m_delayIgnitionOver) = (false, true);
        Game.EventSystem.Publish(new SetTrailEffect { bullet = bullet });
        // Called after the wait, so the delays for guidance and weaving count from ignition.
        self.InitMoveData(data);
    }

    private static float GetRandomFraction(Vector2 range) =>
        MathHelper.RandomRange((int)range.X, (int)range.Y) / 10000f;

    /// <summary>Waits for the given battle time.</summary>
    /// <returns>False if the bullet has ended in the meantime.</returns>
    private static async OrvTask<bool> Wait(this BulletComponent self, int milliseconds)
    {
        // A time of 0 or less doesn't wait at all, and the result then just tells whether the
        // bullet still exists.
        if (milliseconds > 0 && StateFrameTimerComponent.Instance is { } timers)
        {
            await timers.WaitAsync(milliseconds, self.CancellationToken);
        }

        return !self.IsDisposed && !self.CancellationToken.IsCancel();
    }
}
