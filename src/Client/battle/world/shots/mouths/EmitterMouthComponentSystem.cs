/*
 * Runs one mouth of an emitter from its first shot until it ends. Init copies the settings, finds
 * the muzzle and awaits Fire, with IsFiring set for as long as that takes. Meanwhile FixedUpdate
 * looks for a mouth with nothing left to do, and BulletDestroy counts the bullets that have ended.
 * Both finish through End, which tells the owner's emitter first and then calls DoDestroy if the
 * mouth isn't disposed yet.
 */
using PB;

namespace Orv;

public static partial class EmitterMouthComponentSystem
{
    /// <summary>
    /// Initializes the mouth and fires all its bullets. If the data contains no pauses, all bullets exist when the method
    /// returns.
    /// </summary>
    public static async OrvTask Init(this EmitterMouthComponent self, EmitterMouthData mouthData, Unit owner)
    {
        // Without an emitter that has data, nothing is set up and nothing is fired.
        if (owner.GetComponent<EmitterComponent>() is not { EmitterData: { } emitterData } emitter)
        {
            return;
        }

        // Must come first: FindMuzzle reads the muzzle index, skill type and attacker that are set
        // here.
        self.InitData(mouthData, owner, emitter, emitterData);
        self.FindMuzzle();
        self.SetInitialPosition(owner);
        self.IsFiring = true;
        // The finally block also runs if Fire throws. If IsFiring stayed true, a mouth without
        // bullets would remain until its emitter is interrupted or gone.
        try
        {
            await self.Fire(mouthData);
        }
        finally
        {
            // The next update checks whether the mouth can end.
            self.IsFiring = false;
        }
    }

    public static bool IsLaserType(this EmitterMouthComponent self) => self.SkillType.IsLaserType();

    public static void FixedUpdate(this EmitterMouthComponent self)
    {
        if (self.GetParent<Unit>() is not { } mouth || self.MouthData is not { } data)
        {
            return;
        }

        // An empty list alone doesn't end the mouth, as Fire may be pausing between bullets.
        // Firing must also have finished, or the emitter must be interrupted or gone.
        if (self.Bullets.Count == 0 && !self.CanContinueFiring())
        {
            self.End(mouth);
            return;
        }

        self.FollowMuzzle(mouth, data);
    }

    /// <summary>Removes a bullet that has ended by itself, and triggers the follow-up emitter.</summary>
    /// <returns>True if it was the last bullet, so that the mouth has ended too.</returns>
    public static bool BulletDestroy(this EmitterMouthComponent self, Unit bullet)
    {
        if (self.GetParent<Unit>() is not { } mouth)
        {
            return false;
        }

        // A bullet that isn't in the list is not counted and triggers nothing, so a repeated call
        // for the same bullet doesn't raise the count twice.
        if (self.Bullets.Contains(bullet))
        {
            var endedBullet = bullet.GetComponent<BulletComponent>();
            mouth.Owner?.GetComponent<EmitterComponent>()?.TriggerNextEmitter(
                bullet.position, bullet.Forward, bullet.rotation, endedBullet?.DestroyType ?? default, endedBullet?.TargetPos
                    ?? default);
            self.Bullets.Remove(bullet);
            self.CurEndBulletCount++;
        }

        // With 3 bullets planned, the third counted end makes 3 equal 3 and ends the mouth. If
        // firing was cut short, the count stays below the plan and FixedUpdate ends the mouth
        // instead.
        if (self.IsDisposed || self.CurEndBulletCount != self.MouthBulletCount)
        {
            return false;
        }

        self.End(mouth);
        return true;
    }

    /// <summary>Ends the mouth and its remaining bullets.</summary>
    /// <param name="isActiveDestroy">
    /// True if the emitter ends the mouth. Then its bullets trigger no follow-up emitters.
    /// </param>
    public static void DoDestroy(this EmitterMouthComponent self, bool isActiveDestroy)
    {
        var mouth = self.GetParent<Unit>();
        self.CancellationToken.Cancel(true);
        // Loops over a copy, because ending a bullet may change Bullets, and changing a list
        // during its own foreach throws.
        using var bullets = ListComponent<Unit>.Create();
        bullets.AddRange(self.Bullets);
        foreach (var bullet in bullets)
        {
            bullet.GetComponent<BulletComponent>()?.DoDestroy(isActiveDestroy);
        }

        self.Bullets.Clear();
        mouth?.GetParent<UnitComponent>()?.Remove(mouth);
    }

    private static bool CanContinueFiring(this EmitterMouthComponent self) =>
        self.IsFiring && self.GetEmitter() is { Interrupted: false };

    private static EmitterComponent? GetEmitter(this EmitterMouthComponent self) =>
        self.GetParent<Unit>()?.Owner?.GetComponent<EmitterComponent>();

    private static void End(this EmitterMouthComponent self, Unit mouth)
    {
        // The emitter may dispose the mouth during this call, hence the check that follows. It
        // also covers a mouth whose owner or emitter is gone, which nobody else would end here.
        mouth.Owner?.GetComponent<EmitterComponent>()?.MouthDestroy(mouth);
        if (!self.IsDisposed)
        {
            self.DoDestroy(isActiveDestroy: false);
        }
    }

    private static void InitData(
        this EmitterMouthComponent self, EmitterMouthData data, Unit owner, EmitterComponent emitter, EmitterData emitterData)
    {
        (self.MouthData, self.SkillType, self.offsetType) = (data, emitterData.skillType, emitterData.mouthOffsetType);
        (self.CreateEmitter, self.startBulletIndex) = (emitter.Order, emitter.Order.firstBulletIndex);
        // Bullets are numbered across the mouths of an emitter, so this skips those of the mouths
        // before this one. With a first index of 10, id 2 and earlier mouths of 3 and 4 bullets,
        // this mouth starts at 17. Math.Min keeps an id beyond the list from reading past its end.
        for (var i = 0; i < Math.Min(data.id, emitterData.mouths.Count); i++)
        {
            self.startBulletIndex += emitterData.mouths[i].GetBulletCount();
        }

        self.strafeLeftOrRight = -1;
        // An interval of 10 and a range of 60 give -50.
        self.totalStrafeAngle = data.strafeIntervalAngle - data.strafeRangeAngle;
        self.MouthBulletCount = data.GetBulletCount();
        if (self.GetParent<Unit>() is { } mouth)
        {
            (mouth.Owner, mouth.Attacker) = (owner, owner.Attacker);
        }
    }

    private static void FindMuzzle(this EmitterMouthComponent self)
    {
        // Only a spaceship as attacker has muzzles to look up; for others MouthInfo becomes null.
        // A negative index leaves MouthInfo unchanged and is an error except for EmptyTorpedo.
        if (self.CreateEmitter.muzzleIndex >= 0)
        {
            self.MouthInfo = self.GetParent<Unit>()?.Attacker is { EntityType: EntityType.Orv_Spaceship } ship
                ? ship.GetComponent<SpaceShipComponent>()?.GetMouthInfo(self.CreateEmitter.muzzleIndex)
                : null;
        }
        else if (self.SkillType != ESkillType.EmptyTorpedo)
        {
            Log.Error($"传入炮口数据异常，炮口id：{self.CreateEmitter.muzzleIndex}");
        }
    }
}
