/*
 * Gives a new bullet its heading, collider and sight range. Init calls AimAtTarget if the mouth
 * shoots at its target, then InitShape, which creates a box or sphere, adds the sight component
 * and runs the first collision test. Force fields get sight but no collider. Creating a shape may
 * also move the bullet, so the sight component is added afterwards.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

// Initial heading and collider of a bullet.
public static partial class BulletComponentSystem
{
    private const float BeamHeight = 50;

    /// <summary>Default sight range of bullets in 1/1000 units.</summary>
    private const int DefaultSightRange = 80000;

    private static void AimAtTarget(this BulletComponent self, Unit bullet, Unit mouth)
    {
        if (bullet.TargetUnit is { } target)
        {
            // m_curGuideDir also receives the direction, so normal guidance starts out with the
            // aimed heading.
            bullet.FaceTo(self.m_curGuideDir = Maths.Normalize(self.GetDirectionTo(target, bullet, mouth)));
        }
        else if (!IsZero(self.TargetPos))
        {
            var direction = self.TargetPos + self.m_lockTargetOffsetV - bullet.position;
            bullet.FaceTo(self.m_curGuideDir = Maths.Normalize(direction));
            // Makes a beam end at the target position instead of reaching its full length. With a
            // target unit, the length stays unchanged.
            self.m_maxDistance = (self.TargetPos - bullet.position).Length();
        }
    }

    private static Vector3 GetDirectionTo(this BulletComponent self, Unit target, Unit bullet, Unit mouth)
    {
        // If the bullet data allows an offset, aim at the locked point, as guidance does later.
        if (!IsZero(self.BulletData!.lockTargetOffset))
        {
            return self.GetLockedPoint(target) - bullet.position;
        }

        var attacker = mouth.Attacker ?? mouth;
        var eulerAngles = Maths.ToEuler(attacker.rotation);
        // With TargetDir, the line runs from the muzzle to the target's centre, so shots from
        // several muzzles converge. Otherwise the mouth's offset is added at the target, which
        // keeps them parallel. For an unrotated attacker at the origin, a target at (0, 0, 100)
        // and an offset of (2, 0, 0), the first gives (-2, 0, 100); the second aims at (2, 0,
        // 100).
        return self is { offsetType: EMouthOffsetType.TargetDir, MouthInfo: { } muzzle }
            ? target.position - PositionHelper.TransformToWorldPoint(attacker.position, muzzle.offset, eulerAngles)
            : PositionHelper.TransformToWorldPoint(
                target.position, self.MouthData?.offset ?? default, eulerAngles) - bullet.position;
    }

    /// <summary>Position on the target that this bullet aims at.</summary>
    private static Vector3 GetLockedPoint(this BulletComponent self, Unit target) =>
        PositionHelper.TransformToWorldPoint(target.position, self.m_lockTargetOffsetV, Maths.ToEuler(target.rotation));

    private static void InitShape(this BulletComponent self, Unit bullet, Unit mouth, BulletData data)
    {
        if (self.SkillType == ESkillType.ForceField)
        {
            // A target position wins over a target unit. UpdateForceFieldDmg finds its victims
            // through the sight component, so no collider is needed.
            bullet.Position = IsZero(self.TargetPos) && bullet.TargetUnit is { } target ? target.position : self.TargetPos;
            bullet.AddComponent<AOIEntity, int, Vector3>(
                Maths.ToInt(self.HaloRange * 1000f), bullet.position, isFromPool: true);
            return;
        }

        // Sight ranges are in 1/1000 units. The shape is created first, because that can change
        // the position passed to AOIEntity below.
        var (shape, sightRange) = self.IsLaserType()
            ? (self.CreateBeamShape(bullet, mouth, data), (int)(self.m_maxDistance * 1000f))
            : (self.CreateBulletShape(bullet, data), GetSightRange(self.SkillType, data));
        bullet.AddComponent<AOIEntity, int, Vector3>(sightRange, bullet.position, isFromPool: true);
        if (shape is not null)
        {
            bullet.GetComponent<CollisionComponent>()?.AddCollision(shape, false);
        }

        // Units that already overlap are hit now instead of a step later. Has no effect while the
        // bullet isn't activated.
        self.CheckAllUnitsCollision();
    }

    private static int GetSightRange(ESkillType type, BulletData data)
    {
        // An EMP sees as far as it can grow, in whole units: a growupMax of 30.5 gives 30000 if
        // MaxBeamLength is larger. Infinity is handled apart and gives 0.
        var sightRange = type != ESkillType.EMP ? DefaultSightRange
            : float.IsPositiveInfinity(data.growupMax) ? 0
            : (int)Math.Min(data.growupMax, MaxBeamLength) * 1000;
        // Explode searches the units in sight, so the range grows with the explosion: 80000 and an
        // actionRange of 5 give 85000.
        return data.actionRange >= 1 ? sightRange + data.actionRange * 1000 : sightRange;
    }

    private static CollisionShape? CreateBulletShape(this BulletComponent self, Unit bullet, BulletData data)
    {
        CollisionShape? shape = null;
        if (data.colliderType == EBulletColliderType.Box)
        {
            shape = CreateBox(bullet, data.boxSize);
            self.Size = data.boxSize * 2;
        }
        else if (data.colliderType == EBulletColliderType.Sphere)
        {
            var sphere = MonoPool.Instance.Fetch<SphereShape>();
            sphere.Init(data.radius, bullet.position, default);
            (shape, self.Size) = (sphere, new Vector3(data.radius * 2));
        }

        // An EmptyTorpedo appears at its target position instead of at the mouth. An EMP without a
        // target position starts at its attacker.
        if (self.SkillType == ESkillType.EmptyTorpedo && !IsZero(self.TargetPos))
        {
            bullet.Position = self.TargetPos;
        }
        else if (self.SkillType == ESkillType.EMP && IsZero(self.TargetPos) && bullet.Attacker is { } attacker)
        {
            bullet.Position = attacker.position;
        }

        return shape;
    }

    /// <summary>
    /// Places the beam at its final position at once. Otherwise it would damage units at its first position.
    /// </summary>
    private static BoxShape CreateBeamShape(this BulletComponent self, Unit bullet, Unit mouth, BulletData data)
    {
        var width = self.SkillType switch { ESkillType.SpitFire => 25, ESkillType.Laser => 6, _ => 15 };
        // The side of the muzzle decides where the sweep begins. Set it before UpdateBeam, which
        // already takes the first sweep step.
        self.IsSweepLeft = self.SkillType == ESkillType.SweepLaser && self.MouthData?.offset.X <= 0;
        self.UpdateBeam(bullet, mouth, data);
        // The box copies the bullet's position and rotation, so UpdateBeam must have placed the
        // beam before.
        return CreateBox(bullet, new Vector3(width, BeamHeight, self.m_maxDistance));
    }

    private static BoxShape CreateBox(Unit bullet, Vector3 size)
    {
        var box = MonoPool.Instance.Fetch<BoxShape>();
        box.Init(size, bullet.position, bullet.rotation, default);
        return box;
    }
}
