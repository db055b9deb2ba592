using System.Numerics;
using FleetClient.Testing;
using FleetEngine;
using PB;
using static FleetClient.Tests.Battles.BattleRig;

namespace FleetClient.Tests.Battles;

/// <summary>The managers that register ships, drones, projectiles and other entities of a battle.</summary>
public sealed class RegistryTests : IDisposable
{
    private readonly BattleRig rig = new();

    public RegistryTests()
    {
        var fight = NewFight();
        rig.AddShip(fight, Me, CampId.FriendPlayer);
        rig.AddShip(fight, Me, CampId.FriendPlayer, 2002);
        var enemy = rig.AddShip(fight, 0, CampId.EnemyRobot, 2104);
        (enemy.groupId, enemy.groupOrder, enemy.uid) = (1, 1, 5);
        fight.element.Add(new FightElement { @base = new FightObject { entityId = 50, defineId = 6002 } });
        Enter(fight);
        ObjectPoolManager.Instance.Init(null, isRecycle: true);
        EntityManager.Instance.Init(null);
        SPManager.Instance.Init(null);
        DroneManager.Instance.Init(null);
        SkillEntityManager.Instance.Init(null);
        ElementManager.Instance.Init(null);
    }

    private static SPManager Ships => SPManager.Instance;

    public void Dispose()
    {
        Ships.Destroy();
        DroneManager.Instance.Destroy();
        SkillEntityManager.Instance.Destroy();
        ElementManager.Instance.Destroy();
        EntityManager.Instance.Destroy();
        ObjectPoolManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void ShipsAreFoundBySideOwnerAndClass()
    {
        var (first, second, enemy) = (Add(1), Add(2), Add(3));
        Assert.Equal("1_2001", first.RootGO!.Name);
        Assert.Equal(new Vector3(-260, 0, 50), first.Position);
        Assert.Equal([first, second], Ships.GetSPs(1));
        Assert.Equal([first, second], Ships.GetSPs(Me)!);
        Assert.Equal([second, first], Ships.GetSPs(1, [2002, 2001]));
        Assert.Equal([first, second], Ships.GetSPs(1, RoleTypeEnum.MainViewRole, [2002, 2001])!);
        Assert.Equal([enemy], Ships.GetRivalrySPs(1)!);
        Assert.Empty(Ships.GetRivalrySPs(1, isExcludeCpu: true)!);
        Assert.Same(enemy, Ships.GetSP(2, RoleTypeEnum.Cpu, 2104));
        Assert.Equal((2, 0, 0), (Ships.GetRivalryCampId(1), Ships.GetRivalryCampId(9), Ships.GetSPCount(9)));

        Ships.Destroy();
        Assert.True(first.IsDestroy && enemy.IsDestroy);
        Assert.Null(EntityManager.Instance.Get(1));
        Assert.Null(Ships.GetSPs(1));
    }

    /// <summary>Settings are saved by ship id, and a ship of another owner may have the same id.</summary>
    [Fact]
    public void SettingsOfOtherShipsAreNotSaved()
    {
        Add(3).SetBattleStyleType(BattleStyleTypeEnum.FrontKeepDis);
        Assert.False(BattleUtil.GetIsAutoTriggerTacticalDevice(5));
        Assert.Equal(BattleStyleTypeEnum.Intelligent, BattleUtil.GetMoveModule(5, BattleStyleTypeEnum.Intelligent));
    }

    [Fact]
    public void SavedSettingsDoNotApplyToOtherShips()
    {
        BattleUtil.SaveMoveModule(5, BattleStyleTypeEnum.MoveOnStandby);
        Assert.Equal(BattleStyleTypeEnum.MoveAround, Add(3).GetBattleStyleType());
    }

    /// <summary>In battles between players, the server names a new master when a player leaves or returns.</summary>
    [Fact]
    public void ShipsKeepTheirBattleStyleWhenTheMasterChanges()
    {
        var ship = Add(1);
        ship.SetBattleStyleType(BattleStyleTypeEnum.FrontKeepDis);
        BattlePlayerManager.Instance.Init();
        BattlePlayerManager.Instance.UpdateMasterData(new Master { masterId = Me });
        Assert.Equal(BattleStyleTypeEnum.FrontKeepDis, ship.GetBattleStyleType());
        BattlePlayerManager.Instance.Destroy();
    }

    [Fact]
    public void ShipWithoutAModelCanFight()
    {
        var record = Records.GetSPRData(1)!;
        var ship = Ships.AddSP(record, record.m_initPos, record.m_initDir);
        rig.Host.ExpectError("can not find model");
        Assert.True(ship.GetHorizontalMaxRadius() > 0);
        Assert.Equal(1, Ships.GetAliveCount(1));
    }

    [Fact]
    public void TorpedoesAreRegisteredWithTheirChildren()
    {
        var (ship, shots) = (Add(1), SkillEntityManager.Instance);
        var render = new DeviceSkillRenderRData(DeviceSkillRenderStorage.Instance.GetDataBySkillRenderId(210201)!);
        var bullet = NewBullet(60, NewBullet(61, NewBullet(62)));
        shots.Add([bullet], ship, 5, EntityType.Orv_None, render);
        Assert.Null(shots.GetByEntityId(60));
        shots.Add([bullet, bullet], ship, 5, EntityType.Orv_Torpedo, render);
        Assert.Equal([60, 61, 62], shots.GetBSEsByDiffCampId(2)!.Select(static shot => shot.EntityId));
        Assert.Empty(shots.GetBSEsByDiffCampId(1)!);

        var shot = shots.GetByEntityId(61)!;
        Assert.True(shot.CanBeAttacked());
        shots.Remove(61, 1, SkillTypeEnum.Torpedo);
        Assert.Equal(
            (-1, false, false),
            (shot.EntityId, shot.CanBeAttacked(), EngineObject.Exists(shot.RootGO) && shot.RootGO.Active));
        Assert.Null(EntityManager.Instance.Get(61));
    }

    [Fact]
    public void DronesNeedAShipAndAsteroidsDoNot()
    {
        var drones = DroneManager.Instance;
        drones.Add(new FightDrone { @base = new FightObject { ownerId = 1, entityId = 70 } });
        Assert.Null(drones.GetDroneByEI(70));
        Add(1);
        drones.Add(new FightDrone { @base = new FightObject { ownerId = 1, entityId = 70 } });
        Assert.Equal([70], drones.GetEnemyDrones(2)!.Select(static drone => drone.EntityId));
        Assert.Empty(drones.GetEnemyDrones(1)!);
        drones.DestroyDrone(71);
        drones.DestroyDrone(70);
        Assert.Null(EntityManager.Instance.Get(70));

        ElementManager.Instance.Add(50);
        ElementManager.Instance.Add(50);
        ElementManager.Instance.Add(51);
        var stone = Assert.Single(ElementManager.Instance.GetAllElement());
        Assert.True(stone.m_elementRData.m_canAimed);
        ElementManager.Instance.Remove(50);
        Assert.True(stone.IsDestroy);
    }

    private static FightBullet NewBullet(int id, params List<FightBullet> child) =>
        new() { @base = new FightObject { entityId = id }, child = child };

    /// <summary>Adds a ship from the battle data, with an empty object as its model.</summary>
    private static Spaceship Add(int entityId)
    {
        var record = Records.GetSPRData(entityId)!;
        var ship = new Spaceship(entityId, record, FiringRange.CreateModel());
        Ships.Add(ship, record.m_initPos, record.m_initDir);
        return ship;
    }
}
