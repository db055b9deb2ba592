/*
 * Turns one group of a mouth's bullet entries into bullet units. EmitBullet takes an id for each
 * entry through TryTakeBulletId, has UnitFactory create the unit and then lets AimBullet turn it.
 * CurEmitBulletIndex links the steps: it selects the judge's bullet record and moves on only after
 * a bullet has been created and aimed. Creating a bullet can end the mouth, so the mouth's state
 * is checked again during the loop.
 */
using System.Numerics;
using FleetClient;
using PB;

namespace Orv;

// Fires one group of bullets.
public static partial class EmitterMouthComponentSystem
{
    private static void EmitBullet(this EmitterMouthComponent self, EmitterMouthData data)
    {
        if (self.GetParent<Unit>() is not { Attacker: { IsDead: false } attacker } mouth
            || attacker.GetComponent<SkillComponent>() is not { } skillComponent || !self.CanContinueFiring())
        {
            return;
        }

        foreach (var bulletData in data.bullets)
        {
            if (self.IsStopped())
            {
                return;
            }

            // Without an id the entry is skipped and the index stays, so the next entry asks for
            // the same record.
            if (self.TryTakeBulletId(skillComponent, attacker, out var bulletId, out var fightBullet))
            {
                // Beams get their effect once, in Fire.
                if (!self.IsLaserType())
                {
                    self.PlayMouthEffect(MouthEffectTime);
                }

                var bullet = UnitFactory.CreateBullet(mouth, bulletId, bulletData, fightBullet);
                // The new bullet isn't in Bullets yet, so it must be ended here. The flag true
                // keeps DoDestroy from notifying the mouth, which is already gone.
                if (self.IsDisposed)
                {
                    bullet.GetComponent<BulletComponent>()?.DoDestroy(isActiveDestroy: true);
                    return;
                }

                self.AimBullet(mouth, bullet, bulletData, data);
                self.CurEmitBulletIndex++;
                self.Bullets.Add(bullet);
            }
        }
    }

    /// <summary>Gets the next bullet id that the judge has assigned to the cast. Returns false if all are used.</summary>
    private static bool TryTakeBulletId(
        this EmitterMouthComponent self, SkillComponent skillComponent, Unit attacker, out long bulletId,
        out FightBullet? fightBullet)
    {
        (bulletId, fightBullet) = (0, null);
        if (MonoBridge.Instance.IsSkillEditorMode)
        {
            bulletId = IdGenerater.Instance.GenerateUnitId(1);
            self.JudgeEntityId = (int)bulletId;
            return true;
        }

        var order = self.CreateEmitter;
        // The record's index counts across the whole cast: a mouth with startBulletIndex 4 that
        // has fired 2 bullets reads index 6.
        fightBullet = skillComponent.GetFightBulletByIndex(self.SkillIndex, self.startBulletIndex + self.CurEmitBulletIndex);
        if (fightBullet is null)
        {
            Log.Error($"发射子弹异常，找不到子弹数据 : fightBullet == null : SkillIndex:{self.SkillIndex}, "
                + $"curEmitBulletIndex: {self.CurEmitBulletIndex}, device id:{order.deviceId}, skillId:{order.skillId} "
                + $"uid:{attacker.Id}, battle type:{BattleRDataManager.Instance.m_battleRData?.m_battleNetType}");
            return false;
        }

        // JudgeEntityId keeps the judge's id even if bulletId is replaced below.
        bulletId = self.JudgeEntityId = fightBullet.@base?.entityId ?? 0;
        if (bulletId < 1)
        {
            Log.Error($"服务端下发的子弹id是0，请服务端检查，装置id：{order.deviceId}");
        }

        // Follow-up bullets of one cast share ids, as the judge counts them together. Units need unique ids, so create a new
        // one.
        if (attacker.GetParent<UnitComponent>()?.Get(bulletId) is not null)
        {
            bulletId = IdGenerater.Instance.GenerateUnitId(1);
        }

        return true;
    }

    /// <summary>
    /// The relay pose must come first, because it overwrites the rotation to which the later steps
    /// add their yaw.
    /// </summary>
    private static void AimBullet(
        this EmitterMouthComponent self, Unit mouth, Unit bullet, BulletData bulletData, EmitterMouthData data)
    {
        if (self.IsRelay)
        {
            (bullet.Position, bullet.Rotation) = (mouth.position, mouth.rotation);
            bullet.Forward = mouth.Forward;
        }

        if (bulletData.angle != 0)
        {
            AddYaw(bullet, bulletData.angle);
        }

        self.Lead(bullet, bulletData);
        switch (data.strafeType)
        {
            case EStrafeType.Loop:
                AddYaw(bullet, self.GetNextStrafeAngle(data));
                break;
            case EStrafeType.Random:
                AddYaw(bullet, MathHelper.RandomRange(-data.strafeRangeAngle, data.strafeRangeAngle));
                break;
        }
    }

    /// <summary>Aims ahead of a moving ship, with a random error.</summary>
    private static void Lead(this EmitterMouthComponent self, Unit bullet, BulletData bulletData)
    {
        if (bullet.TargetUnit is not { } target || target.GetShip() is not { } ship)
        {
            return;
        }

        var offset = target.position - bullet.position;
        // At distance 300 with speed 100 and acceleratedSpeed 50 the flight time is 2, so a ship
        // moving at 10 is led by 20 along its heading.
        var flightTime = offset.Length() / (bulletData.speed + bulletData.acceleratedSpeed);
        var angle = PositionHelper.AngleSymbol(offset, offset + target.Forward * ship.GetCurSpeed() * flightTime);
        // A target that stands still or moves along the line of fire gives angle 0 and also gets
        // no random error. NaN can arise when the speeds add up to 0, and would spoil the
        // rotation.
        if (angle != 0 && !float.IsNaN(angle))
        {
            AddYaw(bullet, angle + self.correctOffset);
        }
    }

    /// <summary>
    /// Swings back and forth between the limits. The limit is tested after the step, so the angle
    /// can pass it: from 0 with direction 1, interval 10 and range 15, the yaws are 10, 20, 10, 0,
    /// -10, -20, -10.
    /// </summary>
    private static float GetNextStrafeAngle(this EmitterMouthComponent self, EmitterMouthData data)
    {
        self.totalStrafeAngle += data.strafeIntervalAngle * self.strafeLeftOrRight;
        if (self.totalStrafeAngle >= data.strafeRangeAngle)
        {
            self.strafeLeftOrRight = -1;
        }
        else if (self.totalStrafeAngle <= -data.strafeRangeAngle)
        {
            self.strafeLeftOrRight = 1;
        }

        return self.totalStrafeAngle;
    }

    private static void AddYaw(Unit unit, float yaw) =>
        unit.Rotation = PositionHelper.SetQuaternion(unit.rotation, new Vector3(0, yaw, 0));
}
