/*
 * Checks how a ship picks a target and a muzzle, and what the judge answers when devices are used.
 * The rig's callback adds radar and devices to the fight message, and the constructor then stops
 * whatever the two ships would do by themselves. A test places the ships, scans or triggers a
 * device, and lets the rig run. The results of the handled operations arrive through an event and
 * are collected in the list of shots, which the tests compare.
 */
using System.Numerics;
using FleetEngine;
using PB;
using static FleetClient.AttributeTypeEnum;
using static FleetClient.Tests.Battles.JudgeRig;

namespace FleetClient.Tests.Battles;

/// <summary>Targeting and device use of ship 1, which stands at (0, 0, 0) and faces along z.</summary>
public sealed class ShipWeaponTests : IDisposable
{
    /// <summary>
    /// Entity ids of the devices, by which they are triggered and by which the results name them.
    /// </summary>
    private const int Jump = 201;
    private const int Launcher = 202;
    private const int SecondLauncher = 203;

    private readonly JudgeRig rig = new(static fight =>
    {
        var ship = fight.ship[0];
        ship.@base!.attrs.AddRange([New(SP_RadarRadius, 1000), New(SP_TacticalDeviceCoolDownRatio, -9000)]);
        ship.device.AddRange(
        [
            CreateDevice(Jump, 1206, New(Device_TransitionValue, 300)),
            CreateDevice(Launcher, 1103, New(Device_MaxShootRange, 900)),
            CreateDevice(SecondLauncher, 1103, New(Device_MaxShootRange, 900)),
        ]);
    });

    private readonly List<(int DeviceEI, int TargetEI, Vector3 Place)> shots = [];

    public ShipWeaponTests()
    {
        // With AI and engines off, the ships neither move nor act on their own, which would change
        // the distances and the list of shots.
        foreach (var ship in new[] { rig.Own, rig.Enemy })
        {
            ship.ChangeState(SpaceshipStateIdEnum.FightNormal, true);
            ship.SetAIEnable(false);
            ship.ShutDownEngine();
        }

        rig.Own.SetPosOriginal(Vector3.Zero);
        rig.Own.RootTran!.Forward = Vector3.UnitZ;
        JudgeEvents.OperationsHandled.Listen(Write);
    }

    public void Dispose()
    {
        JudgeEvents.OperationsHandled.Listen(Write, isAdd: false);
        rig.Dispose();
    }

    /// <summary>
    /// The cases bracket both limits: the bow covers 60 degrees to the side, and a target at
    /// exactly 500, the range of the weapon, is already too far away.
    /// </summary>
    [Theory]
    [InlineData(59, 400, true)]
    [InlineData(61, 400, false)]
    [InlineData(0, 499, true)]
    [InlineData(0, 500, false)]
    public void BowWeaponTargetsShipsAheadAndInRange(float angle, float distance, bool isTarget)
    {
        rig.Enemy.SetPosOriginal(Vector3.Transform(Vector3.UnitZ * distance, Maths.Euler(0, angle, 0)));
        var (target, part) = FindTarget(EntityType.Orv_Spaceship);
        Assert.Equal(isTarget, target == rig.Enemy && part == SpaceshipPartTypeEnum.Forward);
    }

    [Fact]
    public void ShipAbeamIsPreferredToAsteroidAhead()
    {
        // Without a battle world, asteroids are at (0, 0, 0).
        var message = new FightElement { @base = new FightObject { entityId = 50, defineId = 6002 } };
        var asteroid = new Aerolite(new ElementRData(message));
        ElementManager.Instance.Add(asteroid);
        // The asteroid is now 200 ahead. The enemy at 800 to the side is out of range, but at 300
        // it is chosen, although it is further away than the asteroid.
        rig.Own.SetPosOriginal(new Vector3(0, 0, -200));
        rig.Enemy.SetPosOriginal(new Vector3(800, 0, -200));
        Assert.Equal(asteroid, FindTarget(EntityType.Orv_Spaceship, EntityType.Orv_Aerolite).Target);
        rig.Enemy.SetPosOriginal(new Vector3(300, 0, -200));
        Assert.Equal(rig.Enemy, FindTarget(EntityType.Orv_Spaceship, EntityType.Orv_Aerolite).Target);
    }

    [Fact]
    public void JumpIsLimitedToItsRange()
    {
        rig.Own.TriggerTacticalDevice(Jump, hasTargetPos: true, new Vector3(800, 0, 0));
        rig.Run(0.2);
        var jump = Assert.Single(shots);
        // The jump goes in the wanted direction, but only 300 of the 800. The target id is 0
        // because it aims at a place.
        Assert.Equal((0, new Vector3(300, 0, 0)), (jump.TargetEI, jump.Place));
    }

    [Fact]
    public void AutoTriggerWaitsBetweenDevicesOfOneType()
    {
        rig.Enemy.SetPosOriginal(new Vector3(0, 0, 1000));
        rig.Own.SetTargetSP(rig.Enemy, isForce: true);
        // The launchers reach 900, so nothing can fire at 1000.
        Assert.False(TriggerMissile());
        rig.Enemy.SetPosOriginal(new Vector3(0, 0, 400));
        Assert.True(TriggerMissile());
        // The second launcher is still unused, but the automatic choice has to wait after the
        // first one. An order for one particular device, as on the next line, doesn't.
        Assert.False(TriggerMissile());
        rig.Own.TriggerTacticalDevice(SecondLauncher, hasTargetPos: false, default);
        rig.Run(0.2);
        Assert.Equal([Launcher, SecondLauncher], shots.Select(static shot => shot.DeviceEI));
        Assert.Equal(2, ((TacticalDevice)EntityManager.Instance.Get(Launcher)!).GetCoolDown(), 3);

        bool TriggerMissile() => rig.Own.TriggerTacticalDevice(DeviceSubTypeEnum.TacticalMissile, hasTargetPos: false, default);
    }

    /// <summary>Otherwise a muzzle would fire whenever any of the ship's weapons is ready.</summary>
    [Fact]
    public void MuzzleCoolsDownBetweenShots()
    {
        rig.Enemy.SetPosOriginal(new Vector3(0, 0, 400));
        ScanTargets();
        // 99 uses are more than the ten triggers need, so only the cool-down limits the number of
        // shots.
        var weapon = (NormalDevice)AddWeapon(rig.Own, 1002, New(Device_MaxShootRange, 500), New(Device_UseNum, 99));
        for (var i = 0; i < 10; i++)
        {
            weapon.Trigger();
            rig.Run(0.1);
        }

        // Ten triggers at intervals of 0.1 s give five shots, so every second one comes too early.
        Assert.Equal(5, shots.Count);
    }

    /// <summary>Finds a target for a weapon with a range of 500, and the part of the hull that can fire at it.</summary>
    private (CombatUnit? Target, SpaceshipPartTypeEnum? Part) FindTarget(params EntityType[] types)
    {
        ScanTargets();
        var weapon = AddWeapon(rig.Own, 1002, New(Device_MaxShootRange, 500));
        rig.Own.GetTargetCUAndMuzzle(weapon, weapon.m_deviceRData, types, out var target, out var muzzle);
        // The muzzle is returned as an entity id. If there is no such muzzle, the part is null.
        return (target, (EntityManager.Instance.Get(muzzle) as NormalMuzzle)?.m_spaceshipPartType);
    }

    /// <summary>
    /// Call this after the ships have been placed, since a scan from before would hold their old
    /// positions.
    /// </summary>
    private void ScanTargets()
    {
        for (var i = 0; i < 2; i++)
        {
            // The muzzles use the result of the previous radar scan.
            rig.Own.Update();
            rig.Run(0.6);
        }

        rig.Own.Update();
    }

    /// <summary>
    /// The device belongs to ship 1 and starts with all of its 5 uses left.
    /// </summary>
    private static FightDevice CreateDevice(int entityId, int deviceId, PB.Attribute attribute) => new()
    {
        @base = new FightObject
        {
            entityId = entityId, defineId = deviceId, ownerId = 1,
            attrs = [attribute, New(Device_UseNum, 5), New(Device_CoolDown, 10000)],
        },
        remainUseNum = 5,
    };

    /// <summary>
    /// One reply can hold several results, and each of them becomes a shot, in the order of the
    /// reply.
    /// </summary>
    private void Write(S2CFightOperate reply) => shots.AddRange(reply.results.Select(static shot =>
        (shot.mId, shot.tId, PositionHelper.ToVector3(shot.pos))));
}
