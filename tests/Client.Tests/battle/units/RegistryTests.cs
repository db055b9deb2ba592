/*
 * Checks the managers that look up the entities of a battle by id, side, owner or class. The
 * constructor describes two ships of the local player, one computer ship and an asteroid, enters
 * the fight and initialises the managers; nothing is registered until a test adds it. Add takes a
 * ship's record from the entered fight and registers the ship with SPManager, which makes it known
 * to EntityManager too. Drones and torpedoes then refer to such a ship as their owner.
 */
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
        var fight = CreateFight();
        rig.AddShip(fight, LocalPlayerId, CampId.FriendPlayer);
        rig.AddShip(fight, LocalPlayerId, CampId.FriendPlayer, 2002);
        // This ship becomes entity 3. Its uid of 5 is the id under which the two settings tests
        // save and look up values.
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
        // The registries go first, because they also unregister their entities from EntityManager,
        // which is destroyed after them.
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
        var (firstShip, secondShip, enemy) = (Add(1), Add(2), Add(3));
        // The name is made of the entity id and the class id.
        Assert.Equal("1_2001", firstShip.RootGO!.Name);
        Assert.Equal(new Vector3(-260, 0, 50), firstShip.Position);
        // The same two ships are found by two different keys, first by camp 1 and then by owner.
        Assert.Equal([firstShip, secondShip], Ships.GetSPs(1));
        Assert.Equal([firstShip, secondShip], Ships.GetSPs(LocalPlayerId)!);
        // Without a role, the result follows the order of the requested classes. With a role, as
        // in the next check, the classes only filter and the order of registration stays.
        Assert.Equal([secondShip, firstShip], Ships.GetSPs(1, [2002, 2001]));
        Assert.Equal([firstShip, secondShip], Ships.GetSPs(1, RoleTypeEnum.MainViewRole, [2002, 2001])!);
        Assert.Equal([enemy], Ships.GetRivalrySPs(1)!);
        // The only rival is run by the computer, so leaving it out gives an empty list, not null.
        Assert.Empty(Ships.GetRivalrySPs(1, isExcludeCpu: true)!);
        Assert.Same(enemy, Ships.GetSP(2, RoleTypeEnum.Cpu, 2104));
        // Camps 1 and 2 oppose each other. The unknown camp 9 gives 0 both as rival and as count.
        Assert.Equal((2, 0, 0), (Ships.GetRivalryCampId(1), Ships.GetRivalryCampId(9), Ships.GetSPCount(9)));

        Ships.Destroy();
        Assert.True(firstShip.IsDestroy && enemy.IsDestroy);
        Assert.Null(EntityManager.Instance.Get(1));
        // After Destroy the camp has no list at all, so the result is null and not empty.
        Assert.Null(Ships.GetSPs(1));
    }

    /// <summary>Settings are saved by ship id, and a ship of another owner may have the same id.</summary>
    [Fact]
    public void SettingsOfOtherShipsAreNotSaved()
    {
        Add(3).SetBattleStyleType(BattleStyleTypeEnum.FrontKeepDis);
        Assert.False(BattleUtil.GetIsAutoTriggerTacticalDevice(5));
        // The second argument is the fallback. Getting it back shows that the style set on the
        // enemy ship wasn't stored under id 5.
        Assert.Equal(BattleStyleTypeEnum.Intelligent, BattleUtil.GetMoveModule(5, BattleStyleTypeEnum.Intelligent));
    }

    [Fact]
    public void SavedSettingsDoNotApplyToOtherShips()
    {
        BattleUtil.SaveMoveModule(5, BattleStyleTypeEnum.MoveOnStandby);
        // Ship 3 has the uid 5 of the saved value but isn't the player's, so it keeps its own
        // style.
        Assert.Equal(BattleStyleTypeEnum.MoveAround, Add(3).GetBattleStyleType());
    }

    /// <summary>In battles between players, the server names a new master when a player leaves or returns.</summary>
    [Fact]
    public void ShipsKeepTheirBattleStyleWhenTheMasterChanges()
    {
        var ship = Add(1);
        ship.SetBattleStyleType(BattleStyleTypeEnum.FrontKeepDis);
        // The constructor leaves this manager out, so the test has to initialise and destroy it
        // itself.
        BattlePlayerManager.Instance.Init();
        BattlePlayerManager.Instance.UpdateMasterData(new Master { masterId = LocalPlayerId });
        Assert.Equal(BattleStyleTypeEnum.FrontKeepDis, ship.GetBattleStyleType());
        BattlePlayerManager.Instance.Destroy();
    }

    [Fact]
    public void ShipWithoutAModelCanFight()
    {
        var shipData = Records.GetSPRData(1)!;
        // AddSP looks for the model itself, unlike the helper Add, which passes one in. The
        // missing model is logged, but the ship is still registered, counts as alive and has a
        // usable radius.
        var ship = Ships.AddSP(shipData, shipData.m_initPos, shipData.m_initDir);
        rig.Host.ExpectError("can not find model");
        Assert.True(ship.GetHorizontalMaxRadius() > 0);
        Assert.Equal(1, Ships.GetAliveCount(1));
    }

    [Fact]
    public void TorpedoesAreRegisteredWithTheirChildren()
    {
        var (ship, shotManager) = (Add(1), SkillEntityManager.Instance);
        var renderData = new DeviceSkillRenderRData(DeviceSkillRenderStorage.Instance.GetDataBySkillRenderId(210201)!);
        // Torpedo 60 carries 61, which carries 62, so registration has to go down more than one
        // level.
        var bullet = CreateBullet(60, CreateBullet(61, CreateBullet(62)));
        // With the type Orv_None nothing is registered.
        shotManager.Add([bullet], ship, 5, EntityType.Orv_None, renderData);
        Assert.Null(shotManager.GetByEntityId(60));
        // The same torpedo is passed twice, but each id is registered once.
        shotManager.Add([bullet, bullet], ship, 5, EntityType.Orv_Torpedo, renderData);
        // The argument names the side to leave out: camp 2 sees the shots of camp 1, and camp 1
        // sees none.
        Assert.Equal([60, 61, 62], shotManager.GetBSEsByDiffCampId(2)!.Select(static shot => shot.EntityId));
        Assert.Empty(shotManager.GetBSEsByDiffCampId(1)!);

        var shot = shotManager.GetByEntityId(61)!;
        Assert.True(shot.CanBeAttacked());
        shotManager.Remove(61, 1, SkillTypeEnum.Torpedo);
        // The shot loses its id and can't be hit any more. Its object may be destroyed or merely
        // inactive; both give false here.
        Assert.Equal(
            (-1, false, false),
            (shot.EntityId, shot.CanBeAttacked(), EngineObject.Exists(shot.RootGO) && shot.RootGO.Active));
        Assert.Null(EntityManager.Instance.Get(61));
    }

    [Fact]
    public void DronesNeedAShipAndAsteroidsDoNot()
    {
        var droneManager = DroneManager.Instance;
        // The owner, ship 1, isn't registered yet, so the drone is dropped. The same data is
        // accepted once the ship exists.
        droneManager.Add(new FightDrone { @base = new FightObject { ownerId = 1, entityId = 70 } });
        Assert.Null(droneManager.GetDroneByEI(70));
        Add(1);
        droneManager.Add(new FightDrone { @base = new FightObject { ownerId = 1, entityId = 70 } });
        Assert.Equal([70], droneManager.GetEnemyDrones(2)!.Select(static drone => drone.EntityId));
        Assert.Empty(droneManager.GetEnemyDrones(1)!);
        // No drone has the id 71, and drone 70 must not be affected by the call.
        droneManager.DestroyDrone(71);
        droneManager.DestroyDrone(70);
        Assert.Null(EntityManager.Instance.Get(70));

        ElementManager.Instance.Add(50);
        ElementManager.Instance.Add(50);
        // Id 50 is already registered and 51 isn't in the fight's data, so one asteroid remains.
        ElementManager.Instance.Add(51);
        var asteroid = Assert.Single(ElementManager.Instance.GetAllElement());
        Assert.True(asteroid.m_elementRData.m_canAimed);
        ElementManager.Instance.Remove(50);
        Assert.True(asteroid.IsDestroy);
    }

    private static FightBullet CreateBullet(int id, params List<FightBullet> children) =>
        new() { @base = new FightObject { entityId = id }, child = children };

    /// <summary>Adds a ship from the battle data, with an empty object as its model.</summary>
    private static Spaceship Add(int entityId)
    {
        var shipData = Records.GetSPRData(entityId)!;
        var ship = new Spaceship(entityId, shipData, FiringRange.CreateModel());
        Ships.Add(ship, shipData.m_initPos, shipData.m_initDir);
        return ship;
    }
}
