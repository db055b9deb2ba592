using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

// Initial heading and collider of a bullet.
public static partial class BulletComponentSystem
{
    private const float BeamHeight = 50;

    /// <summary>Default sight range of bullets in 1/1000 units.</summary>
    private const int UsualSight = 80000;

    private static void Aim(this BulletComponent self, Unit bullet, Unit mouth)
    {
        if (bullet.TargetUnit is { } target)
        {
            bullet.FaceTo(self.m_curGuideDir = Maths.Normalize(self.GetWayTo(target, bullet, mouth)));
        }
        else if (!IsZero(self.TargetPos))
        {
            var way = self.TargetPos + self.m_lockTargetOffsetV - bullet.position;
            bullet.FaceTo(self.m_curGuideDir = Maths.Normalize(way));
            self.m_maxDistance = (self.TargetPos - bullet.position).Length();
        }
    }

    private static Vector3 GetWayTo(this BulletComponent self, Unit target, Unit bullet, Unit mouth)
    {
        if (!IsZero(self.BulletData!.lockTargetOffset))
        {
            return self.GetLockedPoint(target) - bullet.position;
        }

        var attacker = mouth.Attacker ?? mouth;
        var turn = Maths.ToEuler(attacker.rotation);
        return self is { offsetType: EMouthOffsetType.TargetDir, MouthInfo: { } muzzle }
            ? target.position - PositionHelper.TransformToWorldPoint(attacker.position, muzzle.offset, turn)
            : PositionHelper.TransformToWorldPoint(target.position, self.MouthData?.offset ?? default, turn) - bullet.position;
    }

    /// <summary>Position on the target that this bullet aims at.</summary>
    private static Vector3 GetLockedPoint(this BulletComponent self, Unit target) =>
        PositionHelper.TransformToWorldPoint(target.position, self.m_lockTargetOffsetV, Maths.ToEuler(target.rotation));

    private static void TakeShape(this BulletComponent self, Unit bullet, Unit mouth, BulletData data)
    {
        if (self.SkillType == ESkillType.ForceField)
        {
            bullet.Position = IsZero(self.TargetPos) && bullet.TargetUnit is { } target ? target.position : self.TargetPos;
            bullet.AddComponent<AOIEntity, int, Vector3>(
                Maths.ToInt(self.HaloRange * 1000f), bullet.position, isFromPool: true);
            return;
        }

        var (shape, sight) = self.IsLaserType()
            ? (self.PlaceBeam(bullet, mouth, data), (int)(self.m_maxDistance * 1000f))
            : (self.PlaceBullet(bullet, data), GetSight(self.SkillType, data));
        bullet.AddComponent<AOIEntity, int, Vector3>(sight, bullet.position, isFromPool: true);
        if (shape is not null)
        {
            bullet.GetComponent<CollisionComponent>()?.AddCollision(shape, false);
        }

        self.CheckAllUnitsCollision();
    }

    private static int GetSight(ESkillType type, BulletData data)
    {
        var sight = type != ESkillType.EMP ? UsualSight
            : float.IsPositiveInfinity(data.growupMax) ? 0
            : (int)Math.Min(data.growupMax, LongestBeam) * 1000;
        return data.actionRange >= 1 ? sight + data.actionRange * 1000 : sight;
    }

    private static CollisionShape? PlaceBullet(this BulletComponent self, Unit bullet, BulletData data)
    {
        CollisionShape? shape = null;
        if (data.colliderType == EBulletColliderType.Box)
        {
            shape = NewBox(bullet, data.boxSize);
            self.Size = data.boxSize * 2;
        }
        else if (data.colliderType == EBulletColliderType.Sphere)
        {
            var sphere = MonoPool.Instance.Fetch<SphereShape>();
            sphere.Init(data.radius, bullet.position, default);
            (shape, self.Size) = (sphere, new Vector3(data.radius * 2));
        }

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
    private static BoxShape PlaceBeam(this BulletComponent self, Unit bullet, Unit mouth, BulletData data)
    {
        var width = self.SkillType switch { ESkillType.SpitFire => 25, ESkillType.Laser => 6, _ => 15 };
        self.IsSweepLeft = self.SkillType == ESkillType.SweepLaser && self.MouthData?.offset.X <= 0;
        self.UpdateBeam(bullet, mouth, data);
        return NewBox(bullet, new Vector3(width, BeamHeight, self.m_maxDistance));
    }

    private static BoxShape NewBox(Unit bullet, Vector3 size)
    {
        var box = MonoPool.Instance.Fetch<BoxShape>();
        box.Init(size, bullet.position, bullet.rotation, default);
        return box;
    }
}
