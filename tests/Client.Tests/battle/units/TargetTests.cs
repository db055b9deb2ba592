/*
 * Checks through a Spaceship and its gun which enemy a weapon picks. The constructor fills a fight
 * message with one own ship and three enemies, enters the fight, starts the managers and then puts
 * ship 1 at the origin. The test places the enemies by entity id and reads the choice through Aim,
 * which advances the clock and the ship before it asks. The managers are shared singletons, so
 * Dispose takes them down again before the rig.
 */
using System.Numerics;
using FleetEngine;
using PB;
using static FleetClient.Tests.Battles.BattleRig;

namespace FleetClient.Tests.Battles;

/// <summary>What a ship sees, and what its weapons choose. It stands in the middle and looks along the z axis.</summary>
public sealed class TargetTests : IDisposable
{
    private const int Range = 300;

    private readonly BattleRig rig = new();
    private readonly S2CFightEnter fight = NewFight();
    private readonly Spaceship ship;

    public TargetTests()
    {
        rig.AddShip(fight, Me, CampId.FriendPlayer).device.Add(NewGun());
        for (var i = 0; i < 3; i++)
        {
            // With the own ship, these make the four ships that the test places as entities 1 to
            // 4; Add needs a record for each.
            var enemy = rig.AddShip(fight, 0, CampId.EnemyRobot, 2101);
            (enemy.groupId, enemy.groupOrder) = (1, i + 1);
        }

        Enter(fight);
        BattleTimerWraperPool.Instance.Init();
        BattleTimeManager.Instance.Init();
        ObjectPoolManager.Instance.Init(null, isRecycle: true);
        EntityManager.Instance.Init(null);
        SPManager.Instance.Init(null);
        ship = Add(1, Vector3.Zero);
    }

    private SPBaseDevice Gun => ship.GetNormalDevices()!.Single();

    public void Dispose()
    {
        SPManager.Instance.Destroy();
        EntityManager.Instance.Destroy();
        ObjectPoolManager.Instance.Destroy();
        BattleTimeManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void WeaponsTakeTheNearestInReachOfTheirPart()
    {
        // At 301 this ship is one unit beyond the gun's range of 300. It stays alive to the end,
        // so the final null also proves that it is never taken as a substitute.
        Add(2, new Vector3(0, 0, Range + 1));
        var (far, near) = (Add(3, new Vector3(0, 0, 200)), Add(4, new Vector3(0, 0, 100)));
        Assert.Same(near, Aim());

        // Ships that are lost are no targets.
        near.ChangeState(SpaceshipStateIdEnum.Dead, true);
        Assert.Same(far, Aim());
        // A target set by hand must not outlive its ship either: once it is dead, Aim finds
        // nothing.
        ship.SetTargetSP(far, isForce: false);
        Assert.Same(far, ship.GetTargetSP());
        far.ChangeState(SpaceshipStateIdEnum.Dead, true);
        Assert.Null(Aim());
    }

    private static FightDevice NewGun() => new()
    {
        @base = new FightObject
        {
            entityId = 500,
            defineId = 1001,
            attrs = [New(AttributeTypeEnum.Device_MaxShootRange, Range), New(AttributeTypeEnum.Device_UseNum, 5)],
        },
    };

    private static PB.Attribute New(AttributeTypeEnum id, int value) => new() { id = (int)id, value = value };

    private static Spaceship Add(int entityId, Vector3 position)
    {
        var record = Records.GetSPRData(entityId)!;
        var added = new Spaceship(entityId, record, new SceneObject("model"));
        SPManager.Instance.Add(added, position, Vector3.UnitZ);
        added.ChangeState(SpaceshipStateIdEnum.FightNormal, true);
        return added;
    }

    private CombatUnit? Aim()
    {
        BattleTimeManager.Instance.Update();
        ship.Update();
        ship.GetTargetCUAndMuzzle(Gun, Gun.m_deviceRData, Gun.m_deviceRData.m_targetEntityTypes, out var target, out _);
        return target;
    }
}
