/*
 * Checks that pooled entities behave like new ones. One test fires two very different emitters,
 * lets them finish, and then compares pooled entities field by field with newly constructed ones.
 * The other keeps a reference to a bullet and checks that the bullet returns to circulation only
 * once the reference is gone. Both depend on stepping the rig until the projectiles have ended,
 * because only then can their entities reach the pool.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using Orv;
using static PB.EntityType;

namespace FleetClient.Tests.Battles;

/// <summary>Pooling of projectile units and their components.</summary>
public sealed class ShotReuseTests : System.IDisposable
{
    private readonly ShotRig rig = new();

    public void Dispose() => rig.Dispose();

    [Fact]
    public void ReusedShotEntitiesKeepNoOldState()
    {
        var enemy = rig.AddShip(2, new Vector3(0, 0, 100));
        rig.Fire(ESkillType.Bullet, enemy, default, new EmitterMouthData
        {
            bulletCount = 3, interval = 66, strafeType = EStrafeType.Loop, strafeRangeAngle = 10, strafeIntervalAngle = 5,
            bullets =
            [
                new BulletData
                {
                    // Many fields get values other than their defaults, so that anything left
                    // behind in a pooled entity shows up in the comparison.
                    speed = 100, maxDistance = 500, lifeTime = 1000, radius = 3, isGrowup = true, growupAccele = 1,
                    growupMax = 9, moveTrackType = EMoveTrackType.Snake, snakePeriod = 500, guideTimes = 3,
                    ignitionWaitTime = 33, guideStartTime = 33, lockTargetOffset = Vector3.One,
                    penetrationType = EPenetrationType.Penetration, penetrationLv = 2, activateTime = 33,
                },
            ],
        });
        // 100 steps of 33 ms are 3300 ms, well beyond the lifetime of 1000 ms, so these entities
        // are finished before the laser is fired.
        rig.Step(100);
        rig.Fire(ESkillType.SweepLaser, enemy, default, new EmitterMouthData
        {
            roundIntervalTime = 66,
            bullets = [new BulletData { maxDistance = 300, lifeTime = 1500, radius = 3, sweepAngle = 5, sweepAngularSpeed = 9 }],
        });
        rig.Step(100);
        Assert.Empty(rig.Units(Orv_Emitter));

        Assert.Equal([], FindDifferences<Unit>(static unit => EventSystem.Instance.Awake(unit, 0)));
        Assert.Equal([], FindDifferences<BulletComponent>(EventSystem.Instance.Awake));
        Assert.Equal([], FindDifferences<EmitterMouthComponent>(EventSystem.Instance.Awake));
        Assert.Equal([], FindDifferences<EmitterComponent>(EventSystem.Instance.Awake));
    }

    /// <summary>A unit that is still somebody's target isn't pooled and keeps its final state.</summary>
    [Fact]
    public void TargetedUnitIsNotReused()
    {
        Fire();
        var bullet = rig.Bullet;
        rig.Shooter.TargetUnit = bullet;
        // 20 steps are 660 ms, twice the bullet's lifetime of 330 ms.
        rig.Step(20);
        Assert.True(bullet.IsDisposed);
        for (var i = 0; i < 20; i++)
        {
            Fire();
            Assert.DoesNotContain(bullet, rig.Bullets);
            rig.Step(20);
        }

        rig.Shooter.TargetUnit = null;
        rig.Step();
        // Many units are drawn because the test doesn't assume where in the pool the bullet is.
        Assert.Contains(bullet, Enumerable.Repeat(0, 500).Select(static _ => Entity.Create(typeof(Unit), isFromPool: true)));
    }

    private void Fire() => rig.Fire(ESkillType.Bullet, null, new Vector3(0, 0, 900), new EmitterMouthData
    {
        bullets = [new BulletData { speed = 10, lifeTime = 330, radius = 1 }],
    });

    /// <summary>Names of the fields in which a reused entity differs from a new one after both are initialised.</summary>
    private static IEnumerable<string> FindDifferences<T>(Action<T> initialize)
        where T : Entity, new()
    {
        var (reusedEntity, newEntity) = ((T)Entity.Create(typeof(T), isFromPool: true), new T());
        var fields = typeof(T).GetFields(
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        // Without a difference beforehand, the pool may have supplied an unused entity, and the
        // comparison below would prove nothing.
        Assert.Contains(fields, HasDifferentValue);
        initialize(reusedEntity);
        initialize(newEntity);
        // Evaluated lazily, when the caller's assertion enumerates it, and thus after both
        // entities are initialised.
        return fields.Where(HasDifferentValue).Select(static field => field.Name);

        bool HasDifferentValue(FieldInfo field) => !Equals(Read(field.GetValue(reusedEntity)), Read(field.GetValue(newEntity)));
    }

    /// <summary>
    /// Two entities hold separate collection instances, which would never be equal by reference, so
    /// their counts are compared: three stale entries against none is a difference. A null field
    /// still differs from an empty collection.
    /// </summary>
    private static object? Read(object? value) => value switch
    {
        ICollection collection => collection.Count,
        OrvCancellationToken token => token.IsCancel(),
        _ => value,
    };
}
