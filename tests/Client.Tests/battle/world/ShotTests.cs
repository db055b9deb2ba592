/*
 * Fires single emitters in a ShotRig and checks what the projectiles do until they end. New and
 * CreateBeam supply bullet data with common defaults, which a test adjusts, and Fire wraps that
 * data in one emitter mouth. The rig then advances in steps of 33 ms and records confirmed hits as
 * pairs of step and target id, which many tests compare exactly. Each shot resets the step count
 * and the hits, so the numbers are relative to the latest shot.
 */
using System.Numerics;
using Orv;
using static PB.EntityType;

namespace FleetClient.Tests.Battles;

/// <summary>Projectiles: launch, flight and hits.</summary>
public sealed class ShotTests : System.IDisposable
{
    /// <summary>
    /// Far beyond the reach of the bullets here, so that they end for other reasons than arriving.
    /// </summary>
    private static readonly Vector3 farTarget = new(0, 0, 10000);

    private readonly ShotRig rig = new();

    public void Dispose() => rig.Dispose();

    [Fact]
    public void EmitterFiresAllBulletsAndEndsWithTheLast()
    {
        // 3 rounds of 2 bullets from 2 data entries make 12 shots. No intervals are set, so all of
        // them exist before the first step.
        rig.Fire(ESkillType.Bullet, null, farTarget, new EmitterMouthData
        {
            emitBulletRound = 3, bulletCount = 2, bullets = [New(), New()],
            strafeType = EStrafeType.Loop, strafeRangeAngle = 10, strafeIntervalAngle = 5,
        });
        Assert.Equal(Enumerable.Range(ShotRig.FirstShotId, 12), rig.Bullets.Select(static bullet => (int)bullet.Id));
        // The direction swings back at either limit instead of starting over: from -10 up to 10 in
        // steps of 5, then down again, which repeats after 8 shots.
        Assert.Equal(
            [-10, -5, 0, 5, 10, 5, 0, -5, -10, -5, 0, 5],
            rig.Bullets.Select(static bullet =>
                MathF.Round(FleetEngine.Maths.SignedAngle(Vector3.UnitZ, bullet.Forward, Vector3.UnitY))));
        Assert.Single(rig.Units(Orv_EmitterMouth));
        // 35 steps are 1155 ms, just over the bullets' lifetime of 1000 ms.
        rig.Step(35);
        Assert.Empty(rig.Units(Orv_Bullet));
        Assert.Empty(rig.Units(Orv_EmitterMouth));
        Assert.Empty(rig.Units(Orv_Emitter));
    }

    [Fact]
    public void InterruptedEmitterEndsWithoutFiring()
    {
        rig.Fire(ESkillType.MainArtillery, null, farTarget, new EmitterMouthData { bulletEmitDelay = 500, bullets = [New()] });
        // Only 99 ms of the 500 ms delay have passed, so the emitter is still waiting when it is
        // interrupted.
        rig.Step(3);
        Assert.Single(rig.Units(Orv_Emitter));
        rig.Shooter.GetComponent<SkillComponent>()!.DoEmitterInterrupt();
        rig.Step(2);
        Assert.Empty(rig.Units(Orv_Emitter));
        // The id that the judge reserved for the bullet must be released too, although the bullet
        // was never fired.
        Assert.Null(SkillEntityManager.Instance.GetByEntityId(ShotRig.FirstShotId));
    }

    [Fact]
    public void BulletAcceleratesUpToItsMaximumSpeed()
    {
        Fire(ESkillType.Bullet, null, New(static data => (data.speed, data.acceleratedSpeed, data.maxSpeed) = (100, 60, 110)));
        var positions = new List<float>();
        for (var i = 0; i < 7; i++)
        {
            rig.Step();
            positions.Add(MathF.Round(rig.Bullet.position.Z, 2));
        }

        // Movement counts a step as 1/30 s, and speed rises by 60 / 30 = 2 before each move. The
        // first step covers 102 / 30 = 3.4 and the second 104 / 30 = 3.47. From the fifth step on,
        // the speed stays at 110, which is 3.67 per step.
        Assert.Equal([3.4f, 6.87f, 10.4f, 14f, 17.67f, 21.33f, 25f], positions);
    }

    [Theory]
    [InlineData(EMoveTrackType.Normal)]
    [InlineData(EMoveTrackType.Snake)]
    public void GuidedBulletIsDeterministic(EMoveTrackType trackType)
    {
        var enemy = rig.AddShip(2, new Vector3(0, 0, 150));
        var hitSteps = new List<int>();
        for (var i = 0; i < 2; i++)
        {
            // The same seed before each shot gives both flights the same random numbers; otherwise
            // their hit steps could differ.
            MathHelper.InitRandom(5);
            Fire(ESkillType.Missile, enemy, New(data =>
            {
                (data.angle, data.moveTrackType, data.lifeTime, data.maxDistance) = (40, trackType, 6000, 600);
                (data.guideTimes, data.guideInterval, data.guideAngularSpeed, data.maxGuideAngle) = (100, 66, 120, 1);
                (data.snakePeriod, data.snakeAngularSpeed) = (300, 300000);
            }));
            rig.Step(100);
            Assert.Equal(2, Assert.Single(rig.Hits).Target);
            hitSteps.Add(rig.Hits[0].Step);
        }

        Assert.Equal(hitSteps[0], hitSteps[1]);
    }

    [Fact]
    public void WeavingMissileFliesOnWhenItsTargetIsDestroyed()
    {
        var enemy = rig.AddShip(2, new Vector3(0, 0, 100));
        Fire(ESkillType.Missile, enemy, New(static data =>
        {
            (data.moveTrackType, data.lifeTime, data.maxDistance) = (EMoveTrackType.Snake, 6000, 600);
            (data.guideTimes, data.guideAngularSpeed) = (100, 3);
        }));
        // The missile has covered about 50 of the 100 units when its target is destroyed.
        rig.Step(15);
        enemy.IsDead = true;
        rig.Step(90);
        // 105 steps at full speed would be 350 units in a straight line. The wide range allows for
        // weaving but still requires the missile to have passed the target's position.
        Assert.InRange(rig.Bullet.position.Z, 200, 400);
    }

    [Fact]
    public void BurstContinuesWhenItsTargetIsDestroyed()
    {
        var target = rig.AddShip(2, new Vector3(0, 0, 100));
        rig.Fire(ESkillType.Bullet, target, default, new EmitterMouthData
        {
            mouthEmitBulletType = EMouthEmitBulletType.Pulse, interval = 100, bulletCount = 2, bullets = [New()],
        });
        // The target disappears before the first step, while the second bullet of the burst is
        // still waiting for its 100 ms interval.
        target.GetParent<UnitComponent>()!.Remove(target);
        rig.Step(10);
        Assert.Equal(2, rig.Bullets.Count(static bullet => bullet.position.Z > 10));
    }

    [Fact]
    public void BulletHitsAllOverlappingShips()
    {
        // Each hull has a radius of 5 and is 3 beside the path, so both reach across it and the
        // bullet meets them in the same step.
        rig.AddShip(2, new Vector3(3, 0, 50));
        rig.AddShip(3, new Vector3(-3, 0, 50));
        Fire(ESkillType.Bullet, null, New());
        rig.Step(20);
        Assert.Equal(rig.Hits[0].Step, rig.Hits[^1].Step);
        Assert.Empty(rig.Bullets);
    }

    /// <summary>A hit projectile is removed regardless of its hit points. Other clients must learn of it.</summary>
    [Fact]
    public void HitProjectileIsRemovedForAllClients()
    {
        var isDead = false;
        void OnHit(PB.S2CFightHitTarget reply) => isDead = reply.result[0].isDead;
        // The rig gives each projectile 120 hit points, yet a single reported hit must mark it as
        // dead.
        Fire(ESkillType.Torpedo, null, New());
        JudgeEvents.TargetHit.Listen(OnHit);
        JudgeRig.Hit(ShotRig.FirstShotId, collisionType: PB.CollisionType.CT_Bullet);
        // The handler is removed again so that it doesn't receive hits after this test.
        JudgeEvents.TargetHit.Listen(OnHit, isAdd: false);
        Assert.True(isDead);
    }

    [Fact]
    public void ExplodingBulletDamagesNearbyShips()
    {
        // The ship is 9 above the path. Its radius of 5 and the bullet's of 1 leave a gap of 3, so
        // only the explosion, with a range of 20, can reach it.
        rig.AddShip(2, new Vector3(0, 9, 50));
        Fire(ESkillType.Bullet, null, New(static data => (data.actionRange, data.lifeTime) = (20, 500)), new Vector3(0, 0, 51));
        rig.Step(25);
        Assert.Equal([2], rig.Hits.Select(static hit => hit.Target));
    }

    /// <summary>The beam stays visible for a while after its damage has ended.</summary>
    [Fact]
    public void BeamDamagesTheFirstTargetRepeatedlyUntilItEnds()
    {
        // The farther ship is added first, so that the order of adding can't be what makes ship 2
        // the first target.
        rig.AddShip(3, new Vector3(0, 0, 80));
        rig.AddShip(2, new Vector3(0, 0, 50));
        Fire(ESkillType.MainArtillery, null, CreateBeam(1400), new Vector3(0, 0, 200), 500);
        // After 50 steps, 1650 ms, the damage time of 1400 ms is over but the beam still exists.
        rig.Step(50);
        Assert.NotEmpty(rig.Bullets);
        rig.Step(50);
        Assert.Empty(rig.Bullets);
        // An interval of 500 ms takes 16 steps. The next hit would come in step 49, after 1400 ms
        // have passed.
        Assert.Equal([(1, 2), (17, 2), (33, 2)], rig.Hits);
    }

    /// <summary>
    /// The beam passes through the frigate and goes on to the cruiser behind it, but a cruiser in
    /// front ends it despite penetration level 3.
    /// </summary>
    [Theory]
    [InlineData(50, 80, 2, ShotRig.Cruiser)]
    [InlineData(80, 50, ShotRig.Cruiser)]
    public void PiercingBeamStopsAtLargeShips(float frigateDistance, float cruiserDistance, params int[] expectedTargets)
    {
        rig.AddShip(2, new Vector3(0, 0, frigateDistance));
        rig.AddShip(ShotRig.Cruiser, new Vector3(0, 0, cruiserDistance));
        var beam = CreateBeam(1400);
        (beam.penetrationType, beam.penetrationLv) = (EPenetrationType.Penetration, 3);
        Fire(ESkillType.MainArtillery, null, beam, new Vector3(0, 0, 200), 500);
        // Five steps are fewer than the 500 ms between rounds, so each ship can be hit only once.
        rig.Step(5);
        Assert.Equal(expectedTargets, rig.Hits.Select(static hit => hit.Target));
    }

    [Fact]
    public void BeamEndsWithItsShip()
    {
        rig.AddShip(2, new Vector3(0, 0, 50));
        Fire(ESkillType.MainArtillery, null, CreateBeam(3000), new Vector3(0, 0, 200), 500);
        rig.Step(10);
        rig.Shooter.IsDead = true;
        // Step 60 is about 1980 ms, short of the beam's 3000 ms, so its absence is due to the
        // ship's death. A surviving beam would also have hit again in step 17.
        rig.Step(50);
        Assert.Equal([(1, 2)], rig.Hits);
        Assert.Empty(rig.Bullets);
    }

    /// <summary>The muzzle faces along z, where another ship is; the target is to its right.</summary>
    [Fact]
    public void SweepingBeamMissesShipsInFrontOfItsMuzzle()
    {
        rig.AddShip(2, new Vector3(0, 0, 100));
        var beam = CreateBeam(2000);
        (beam.sweepAngle, beam.sweepAngularSpeed) = (20, 20);
        // The interval between rounds equals the beam's lifetime, and 60 steps are 1980 ms, so
        // only one round is observed.
        Fire(ESkillType.SweepLaser, rig.AddShip(3, new Vector3(100, 0, 0)), beam, roundInterval: 2000);
        rig.Step(60);
        Assert.Equal([3], rig.Hits.Select(static hit => hit.Target));
    }

    [Fact]
    public void ShipAddedAwayFromABeamIsNotHit()
    {
        Fire(ESkillType.MainArtillery, null, CreateBeam(2000), new Vector3(0, 0, 200), 500);
        rig.Step(5);
        // The hull is created with a default position, at the beam's origin, and is only moved
        // behind the shooter by the ship's position. A check against the hull before that move
        // would report a hit.
        rig.AddShip(2, new Vector3(0, 0, -100), hull: new BoxShape(new Vector3(20), default, Quaternion.Identity, default));
        rig.Step(5);
        Assert.Empty(rig.Hits);
    }

    [Fact]
    public void ElectromagneticPulseDamagesAShipOnce()
    {
        rig.AddShip(2, new Vector3(0, 0, 50));
        Fire(ESkillType.EMP, null, New(static data => (data.lifeTime, data.actionRange) = (3000, 200)));
        // The pulse lasts longer than these 1980 ms and the ship stays within its range, so one
        // hit means that a ship isn't damaged again by the same pulse.
        rig.Step(60);
        Assert.Equal([2], rig.Hits.Select(static hit => hit.Target));
    }

    [Fact]
    public void ForceFieldDamagesShipsInsideAtIntervals()
    {
        var deviceAttributes = rig.Shooter.AddComponent<AttributeComponent>().DeviceAttributes;
        // Range and duration come from the device's attributes, not from the bullet data: hits
        // continue until step 48, well after the default lifetime of 1000 ms. Ship 3 is less than
        // 200 away but isn't hit, so the range can't be a radius.
        deviceAttributes[(ShotRig.GunDeviceId, AttributeTypeEnum.Device_HaloRange)] = 200;
        deviceAttributes[(ShotRig.GunDeviceId, AttributeTypeEnum.Device_HaloDuration)] = 3000;
        rig.AddShip(2, new Vector3(0, 0, 50));
        rig.AddShip(3, new Vector3(0, 0, 150));
        Fire(ESkillType.ForceField, null, New(static data => data.haloInterval = 500), new Vector3(0, 0, 20));
        rig.Step(50);
        // Unlike a beam, the field first damages after a full interval of 500 ms, which is 16
        // steps.
        Assert.Equal([(16, 2), (32, 2), (48, 2)], rig.Hits);
    }

    private static BulletData CreateBeam(int lifeTime) =>
        New(data => (data.lifeTime, data.maxDistance) = (lifeTime, 200));

    private static BulletData New(Action<BulletData>? configure = null)
    {
        // At this speed a bullet flies about 100 units in its lifetime, so by default it ends by
        // time and not by distance.
        var data = new BulletData { speed = 100, lifeTime = 1000, maxDistance = 300, radius = 1 };
        configure?.Invoke(data);
        return data;
    }

    /// <summary>
    /// The position counts only when there is no target; with a target, a given position is
    /// ignored.
    /// </summary>
    private void Fire(ESkillType type, Unit? target, BulletData bullet, Vector3? position = null, int roundInterval = 0) =>
        rig.Fire(
            type, target, target is null ? position ?? farTarget : default,
            new EmitterMouthData { bullets = [bullet], roundIntervalTime = roundInterval });
}
