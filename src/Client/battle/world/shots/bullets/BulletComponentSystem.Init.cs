/*
 * Sets up a new bullet from its data, its mouth and the emitter behind it. Init copies the
 * settings, resolves device and target, aims, creates the collider and starts the lifetime timer.
 * The order matters, because later steps read what earlier ones stored in the component. When the
 * timer runs out, TimeOutDestroy ends the bullet through BulletBoom.
 */
using FleetClient;
using Orv.Config;
using Orv.EventType;

namespace Orv;

public static partial class BulletComponentSystem
{
    public static void Init(this BulletComponent self, BulletData bulletData, Unit owner)
    {
        // Needs a parent unit, a mouth as owner, and an emitter with data as the owner of that
        // mouth. Otherwise the component stays as it was.
        if (self.GetParent<Unit>() is not { } bullet || owner.GetComponent<EmitterMouthComponent>() is not { } mouth
            || owner.Owner?.GetComponent<EmitterComponent>() is not { EmitterData: { } emitterData } emitter)
        {
            return;
        }

        (self.Bullet, self.BulletData) = (bullet, bulletData);
        (self.ActivateTime, self.IsActivated) = (bulletData.activateTime, bulletData.activateTime == 0);
        self.SkillTotalBulletCount = emitter.TotalBulletCount;
        (self.SkillType, self.offsetType) = (emitterData.skillType, emitterData.mouthOffsetType);
        (self.MouthData, self.MouthInfo) = (mouth.MouthData, mouth.MouthInfo);
        self.ShootDirectionType = mouth.MouthData?.shootDirection ?? default;
        (self.GrowupSpeed, self.m_curSpeed) = (bulletData.growupRatio, bulletData.speed);

        (bullet.Owner, bullet.Attacker) = (owner, owner.Attacker);
        bullet.campId = owner.Attacker?.CampId ?? bullet.campId;
        (self.AtkUid, self.JudgeEntityId) = (owner.Attacker?.Id ?? 0, mouth.JudgeEntityId);

        // Always draw a random number, even if it isn't needed, so that replays get the same sequence.
        var randomValue = MathHelper.RandomRange(0, 10000);
        // Penetration starts at level 2. For random penetration, a rate of 3000 succeeds in about
        // 30% of the draws.
        self.IsPenetratedShield = bulletData.penetrationType switch
        {
            EPenetrationType.Penetration => bulletData.penetrationLv > 1,
            EPenetrationType.RandomPenetration => bulletData.penetrationRate >= randomValue,
            _ => false,
        };

        // Reads BulletData and bullet.Owner for its fallback target, so both must be set by now.
        // It also sets Device, which GetDeviceAttribute needs for the halo range below.
        self.InitFromEmitter(bullet, mouth.CreateEmitter);
        self.HaloRange = self.SkillType == ESkillType.ForceField && !MonoBridge.Instance.IsSkillEditorMode
            ? self.GetDeviceAttribute(AttributeTypeEnum.Device_HaloRange)
            : bulletData.haloRange;
        (bullet.Position, bullet.Rotation) = (owner.position, owner.rotation);
        (self.m_maxDistance, self.SpawnPos) = (bulletData.maxDistance, bullet.position);
        if (self.ShootDirectionType == EShootDirection.TargetDir)
        {
            // Needs the bullet's position, and may shorten m_maxDistance to the distance of the
            // target position, so it has to follow both assignments.
            self.AimAtTarget(bullet, owner);
        }

        if (self.IsLaserType())
        {
            // Limit the length after aiming, as that may have changed it. InitShape derives the
            // beam's collider and sight range from it.
            self.m_maxDistance = Math.Min(self.m_maxDistance, MaxBeamLength);
            self.BeamContacts = MonoPool.Instance.Fetch<BeamContacts>();
        }

        // Ends with a first collision test, which can already do damage, so the fields used for
        // hits must be complete here.
        self.InitShape(bullet, owner, bulletData);
        self.TimeOutDestroy(bulletData).Coroutine();
    }

    public static bool IsLaserType(this BulletComponent self) => self.SkillType.IsLaserType();

    private static void InitFromEmitter(this BulletComponent self, Unit bullet, in CreateEmitter order)
    {
        // A device id below 1 leaves Device as it is. A target id below 1 means that the order
        // aims at a position instead of a unit.
        self.IsRelay = order.isRelay;
        if (order.deviceId >= 1 && DeviceCategory.Instance?.Get(order.deviceId) is { } device)
        {
            self.Device = device;
            if (device.mainType == Weapon)
            {
                self.DeviceTypeWeapon = DeviceTypeWeaponCategory.Instance?.Get(order.deviceId);
            }
            else
            {
                self.DeviceTypeAuxiliary = DeviceTypeAuxiliaryCategory.Instance?.Get(order.deviceId);
            }
        }

        if (order.targetUnitId < 1)
        {
            (bullet.TargetUnit, self.TargetPos) = (null, order.targetPos);
        }
        else if (bullet.GetParent<UnitComponent>()?.Get(order.targetUnitId) is { } target)
        {
            bullet.TargetUnit = target;
        }
        else if (self.BulletData is { speed: > 0 } data && bullet.Owner is { } mouth)
        {
            // The target was destroyed after the device had aimed. Without one, the bullet would stay at the muzzle.
            self.TargetPos = mouth.Owner?.TargetUnit?.position ?? mouth.position + mouth.Forward * data.maxDistance;
        }
    }

    /// <summary>
    /// Gives 0 if the bullet has no device or its attacker has no attributes. For a force field, a
    /// halo range of 0 means that UpdateForceFieldDmg does no damage.
    /// </summary>
    private static int GetDeviceAttribute(this BulletComponent self, AttributeTypeEnum type) =>
        self.Device is { } device && self.Bullet?.Attacker?.GetComponent<AttributeComponent>() is { } attributes
            ? attributes.GetDeviceAttributeByType(type, device.deviceId)
            : 0;

    /// <summary>Ends the bullet after its lifetime.</summary>
    private static async OrvTask TimeOutDestroy(this BulletComponent self, BulletData data)
    {
        var lifeTime = data.lifeTime;
        if (self.SkillType == ESkillType.ForceField)
        {
            // In battle, the duration comes from the device attribute. In the skill editor, it is
            // the bullet's lifetime, or haloDuration if that is below 1.
            lifeTime = !MonoBridge.Instance.IsSkillEditorMode ? self.GetDeviceAttribute(AttributeTypeEnum.Device_HaloDuration)
                : lifeTime < 1 ? data.haloDuration : lifeTime;

            // A force field without duration ends after two steps, as soon as BulletManagerComponent can remove it.
            lifeTime = Math.Max(lifeTime, 2 * StepMilliseconds);
        }

        // The first collision test may have ended the bullet already, so the token is checked
        // before the timer starts.
        if (!self.CancellationToken.IsCancel() && StateFrameTimerComponent.Instance is { } timers
            && await timers.WaitAsync(lifeTime, self.CancellationToken) && !self.IsDisposed)
        {
            self.DestroyType = EBulletDestroyType.TimeOut;
            self.BulletBoom(null, null);
        }
    }
}
