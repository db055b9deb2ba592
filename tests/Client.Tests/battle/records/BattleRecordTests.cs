/*
 * Builds a start message with the rig, alters it and lets Enter turn it into battle records
 * together with the tables. The tests then read ships, sides, groups, devices and the border from
 * those records. Where the result of Init or the replay data matters, they call Destroy,
 * SetS2CFightEnter and Init themselves, in that order. Bad input is logged and skipped, so tests
 * with such input also name the errors they expect.
 */
using System.Numerics;
using PB;
using static FleetClient.Tests.Battles.BattleRig;

namespace FleetClient.Tests.Battles;

/// <summary>Battle data created from the server's start message and the tables.</summary>
public sealed class BattleRecordTests : IDisposable
{
    private readonly BattleRig rig = new();

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// Ships stand 100 units apart on the z axis, centred on zero and in message order: two are at
    /// 50 and -50, three at 100, 0 and -100.
    /// </summary>
    [Theory]
    [InlineData(1, 0f)]
    [InlineData(2, 50f, -50f)]
    [InlineData(3, 100f, 0f, -100f)]
    public void OwnShipsStartInALine(int count, params float[] expectedPositions)
    {
        var fight = CreateFight();
        for (var i = 0; i < count; i++)
        {
            rig.AddShip(fight, LocalPlayerId, CampId.FriendPlayer);
        }

        var ships = Enter(fight).m_playerSPRDatas;
        Assert.Equal(expectedPositions.Select(static z => new Vector3(-260, 0, z)), ships.Select(static ship => ship.m_initPos));
        Assert.All(ships, static ship => Assert.Equal(Vector3.UnitX, ship.m_initDir));

        // A player who re-enters gets the ships where the message says they are, not in the
        // starting line.
        fight.reenter = true;
        Assert.All(Enter(fight).m_playerSPRDatas, static ship => Assert.Equal(new Vector3(1, 2, 3), ship.m_initPos));
    }

    [Fact]
    public void PlayersStartOnTheirSides()
    {
        var fight = CreateFight(FightType.Arena);
        fight.player[1] = CreatePlayer(8, CampId.EnemyPlayer);
        (fight.player[0].campId, fight.player[1].campId) = (201, 101);
        rig.AddShip(fight, LocalPlayerId, CampId.EnemyPlayer);
        rig.AddShip(fight, 8, CampId.FriendPlayer);
        rig.AddShip(fight, 0, CampId.FriendRobot);
        var battle = Enter(fight);
        // The side matches the hundreds of a player's campId: the local player's 201 gives side 2
        // and the opponent's 101 gives side 1.
        Assert.Equal((2, 1, 1), (Records.m_ownSideCampId, Records.m_enemyCampId, Records.EnemyFPs.Count));
        Assert.Equal(RoleTypeEnum.MainViewRole, battle.m_playerSPRDatas.Single().m_roleType);
        // The robot has role id 0 and becomes Cpu. Its friend camp belongs to side 1, so for a
        // local player on side 2 it is an enemy.
        Assert.Equal(
            [RoleTypeEnum.OtherPlayer, RoleTypeEnum.Cpu],
            battle.m_enemySPRDatas!.Select(static ship => ship.m_roleType));
        // Side 2 starts at positive x and looks along 270 degrees, towards negative x; side 1
        // mirrors it, so the two face each other.
        Assert.Equal((new Vector3(300, 0, 0), 270f), (Records.m_ownSideInitPos, Records.m_ownSideInitDirF));
        Assert.Equal((new Vector3(-300, 0, 0), 90f), (Records.GetEnemyInitPos(), Records.GetEnemyInitDirF()));
    }

    [Fact]
    public void ReplayKeepsTheRecordedPositionsAndSides()
    {
        var fight = CreateFight(FightType.LOG_DUNGEON);
        rig.AddShip(fight, 8, CampId.FriendPlayer);
        rig.AddShip(fight, 0, CampId.EnemyRobot);
        fight.player[0] = CreatePlayer(8, CampId.FriendPlayer);
        Records.Destroy();
        Records.SetS2CFightEnter(fight);
        // Has to be set before Init, which builds the ships. The recorded role 8 then takes the
        // main view in place of the local player.
        Records.m_replayData = new LogData { roleId = 8 };
        Assert.True(Records.Init(1));
        Assert.True(Records.IsLOGMode && Records.IsMainViwe(8));
        // The ship keeps the position from the message, although other battles would place it in
        // the starting line.
        Assert.Equal(new Vector3(1, 2, 3), Records.m_battleRData!.m_playerSPRDatas.Single().m_initPos);
        Assert.Single(Records.m_battleRData.m_enemySPRDatas!);
    }

    [Fact]
    public void GroupDataListsPresentAndLaterShips()
    {
        var fight = CreateFight();
        var ship = rig.AddShip(fight, 0, CampId.EnemyRobot, 2104);
        (ship.groupId, ship.groupOrder) = (1, 2);
        var battle = Enter(fight);
        var group = battle.m_bERDataDicByGI![1];
        // The group keeps an entry with null data for a ship that has not arrived. The groupOrder
        // counts from 1, so order 2 fills the second entry.
        Assert.Equal([null, battle.m_npcSPRDatas.Single()], group.Select(static enemy => enemy.m_spaceshipRData));
        Assert.Same(battle.m_npcSPRDatas[0], Records.GetSPRData(ship.@base!.entityId));
        // In this kind of fight robots go into the NPC list and the enemy list stays null, so
        // readers have to check for that.
        Assert.Null(battle.m_enemySPRDatas);
    }

    [Fact]
    public void ShipDataCombinesTablesAndServerMessage()
    {
        var fight = CreateFight();
        var shipMessage = rig.AddShip(fight, LocalPlayerId, CampId.FriendPlayer);
        // Attribute 2101 is given twice; the first value, 5, is kept. No maximum is sent, so that
        // one is 0.
        shipMessage.@base!.attrs = [new PB.Attribute { id = 2101, value = 5 }, new PB.Attribute { id = 2101, value = 6 }];
        shipMessage.muzzle = [new FightMuzzle { entityId = 900 }, new FightMuzzle { entityId = 800 }];
        shipMessage.device =
        [
            CreateDevice(11, 1001), CreateDevice(12, 1), new FightDevice { @base = new FightObject(), isDroneOwner = true },
        ];
        var ship = Enter(fight).m_playerSPRDatas.Single();
        Assert.Equal((5, 0), (ship.m_structureCurHp, ship.m_structureMaxHp));
        Assert.Equal(("雨燕", "AI_Circle", 4), (ship.m_shipName, ship.m_spAIRN, ship.m_mouthInfoDic.Count));
        // One of three devices remains: definition 1 is unknown and logged, and the entry of the
        // drone owner is left out.
        var device = ship.m_deviceRDatas.Single();
        Assert.Equal((11, 70, SkillTypeEnum.Laser), (
            device.m_entityId, device.m_damage1, device.m_deviceSkillRenderRData!.m_skillType));

        // Muzzles are ordered by entity id, and each is assigned once.
        rig.Host.ExpectError("deviceId(1)");
        // Index 0 gives 800 and index 1 gives 900. The second request for index 1 finds 900 taken,
        // and index 2 is past the end, so both give 0 and log an error. The requests run in this
        // order while the assertion reads them.
        Assert.Equal([800, 900, 0, 0], new[] { 0, 1, 1, 2 }.Select(ship.GetMuzzleEIByMSI));
        rig.Host.ExpectError("MuzzleEI: entityId(1) : defineId(2001) : muzzleSortIndex(1)");
        rig.Host.ExpectError("m_fightMuzzles.Count(2) : muzzleSortIndex(2)");
    }

    [Fact]
    public void PositionsOutsideTheBorderAreClamped()
    {
        var border = Enter(CreateFight()).m_bfBorderData;
        Assert.False(Records.IsOverBFBorder(default));
        // The upper border lies on the x axis, so one unit more in x is outside.
        Assert.True(Records.IsOverBFBorder(new Vector3(border.Up + 1, 0, 0)));
        Assert.True(Records.IsOverBFBorder(new Vector3(2400, 5, 1600), out var clampedPosition));
        // The position is moved back onto the border, and its height becomes 0.
        Assert.Equal(new Vector3(1200, 0, 800), clampedPosition);
        Assert.False(Records.IsOverBFBorder(new Vector3(3, 4, 5), out clampedPosition));
        // For a position inside the border the out value is reset to zero and does not repeat the
        // input, so callers may use it just when the result is true.
        Assert.Equal(default, clampedPosition);
    }

    [Fact]
    public void UnknownIdsAreLoggedAndSkipped()
    {
        var fight = CreateFight();
        rig.AddShip(fight, LocalPlayerId, CampId.FriendPlayer, defineId: 1);
        var ship = rig.AddShip(fight, LocalPlayerId, CampId.FriendPlayer);
        ship.device = [new FightDevice()];
        // Adds the same ship a second time, which is refused as a duplicate, and one without any
        // base data.
        fight.ship.AddRange([ship, new FightShip()]);
        fight.element = [new FightElement(), new FightElement { @base = new FightObject { entityId = 9, defineId = 3 } }];
        fight.player.RemoveAt(0);
        var battle = Enter(fight);
        // One valid ship survives the bad entries. With the local player missing from the message,
        // the own side falls back to 1.
        Assert.Equal((1, 0, 1), (battle.m_playerSPRDatas.Count, battle.m_elementRDatas.Count, Records.m_ownSideCampId));
        Assert.Null(battle.m_enemySPRDatas);
        foreach (var error in (string[])
            ["no side : roleId(7)", "spaceShipId(1)", "deviceId(0)", "already exists : entityId(2)", "ship without entityId",
                "element without entityId", "elementId(3)"])
        {
            rig.Host.ExpectError(error);
        }

        (fight.ship, fight.element) = ([fight.ship[0]], []);
        // The player is back, but the ship with the unknown definition stays in the message, so
        // its error is expected once more at the end.
        fight.player.Add(CreatePlayer(LocalPlayerId, CampId.FriendPlayer));

        Records.Destroy();
        fight.battleId = 1;
        Records.SetS2CFightEnter(fight);
        Assert.False(Records.Init(2));
        Assert.False(Records.Init(1));
        rig.Host.ExpectError("battleId(1)");
        // A failed Init keeps the stored message, so correcting the battle id in it is enough for
        // the next attempt.
        fight.battleId = 10001;
        Assert.True(Records.Init(1));
        // A second Init is refused while the records are in use.
        Assert.False(Records.Init(1));
        rig.Host.ExpectError("spaceShipId(1)");
    }

    /// <summary>
    /// Sets a minimum damage of 70, which the ship data test reads back as m_damage1.
    /// </summary>
    private static FightDevice CreateDevice(int entityId, int defineId) => new()
    {
        @base = new FightObject
        {
            entityId = entityId,
            defineId = defineId,
            attrs = { new PB.Attribute { id = (int)AttributeTypeEnum.Device_MinDamage, value = 70 } },
        },
    };
}
