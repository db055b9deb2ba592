using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient.LocalServer;

// Battles that demonstrate or test a device or a ship. The targets don't fire back, and the result doesn't count.
internal sealed partial class FightBuilder
{
    /// <summary>100 %, in ten-thousandths. Used as hit rate, because a missed shot would demonstrate nothing.</summary>
    private const int FullRate = 10_000;

    /// <summary>
    /// Demonstrates a device: a ship that carries nothing else, in front of the targets in the device's demonstration
    /// battle. No ship moves, and the battle can't be won or lost.
    /// </summary>
    public static S2CFightEnter BuildDemonstration(Player player, int deviceId)
    {
        var battle = FindBattle(FightTables.FindDemonstrationBattle(deviceId));
        var builder = CreatePreview(player, battle, FightType.DeviceShow);
        builder.fight.deviceId = deviceId;
        builder.PlaceShip(
            FindCarrier(player, deviceId).defineId, [new FittedDevice(deviceId, 1)],
            (builder.fight.leaderId, CampId.FriendPlayer), ToXzPos(battle.playerInitialPoint), isImmobile: true);
        builder.fight.ship[0].@base!.attrs.Find(static attribute => attribute.id == (int)SP_HitRate)!.value = FullRate;
        return builder.AddTargets(battle);
    }

    /// <summary>Test flight with one of the player's ships, which the player controls.</summary>
    public static S2CFightEnter BuildTestFlight(Player player, C2SFightEnter request)
    {
        var battle = FindBattle(request.battleId);
        var builder = CreatePreview(player, battle, FightType.Test);
        builder.fight.nettingMode = (int)FightNetting.FNM_StandAlone;
        builder.AddMissions(battle);
        builder.AddPlayerShips(player, [Ships.Find(player, request.testShip?.uid ?? 0)], battle);
        return builder.AddTargets(battle);
    }

    /// <summary>
    /// Tests a device on a frigate that carries nothing else, with one ally and one enemy in range, and one of
    /// each out of range. All have an indestructible hull without armour or shield, so that the full effect of
    /// every hit can be measured.
    /// </summary>
    public static S2CFightEnter BuildDeviceTest(FightTables.DeviceRow device, long roleId)
    {
        const int UserShip = 2001, OtherShip = 2021, MissilePod = 1005, HugeHp = 10_000_000;
        var (range, builder) = (FightTables.Details(device).maxShootRange, new FightBuilder(CreateTestFight(roleId)));
        var (nearDistance, farDistance) = (range > 0 ? range * 9 / 10 : 200, range + 150);
        (long, CampId) ownSide = (roleId, CampId.FriendPlayer), enemySide = (roleId + 1, CampId.EnemyPlayer);
        builder.PlaceShip(UserShip, [new FittedDevice(device.deviceId, 1)], ownSide, (0, 0), isImmobile: false);
        builder.PlaceShip(OtherShip, [], ownSide, (-60, 60), isImmobile: true);
        builder.PlaceShip(OtherShip, [], ownSide, (-farDistance, 60), isImmobile: true);

        // Point defence needs missiles to shoot at.
        var targetTypes = FightTables.Details(device).enemy;
        builder.PlaceShip(
            OtherShip, targetTypes.Contains((int)EntityType.Orv_Missile) ? [new FittedDevice(MissilePod, 1)] : [],
            enemySide, targetTypes.Length > 0 ? (nearDistance, 0) : (0, nearDistance), isImmobile: true);
        builder.PlaceShip(OtherShip, [], enemySide, (-farDistance, -60), isImmobile: true);
        foreach (var stat in builder.fight.ship.SelectMany(static ship => ship.@base!.attrs))
        {
            stat.value = (AttributeTypeEnum)stat.id switch
            {
                SP_HitRate or SP_CritDef => FullRate,
                SP_StructureMaxHp or (>= SP_StructureHp and <= SP_StructureHpRight)
                    or (>= SP_StructureMaxHpHead and <= SP_StructureMaxHpRight) => HugeHp,
                SP_ShieldMaxHp or (>= SP_ArmorHpHead and <= SP_ArmorHpRight)
                    or (>= SP_ArmorMaxHpHead and <= SP_ShieldHp) => 0,
                _ => stat.value,
            };
        }

        builder.fight.maxEntityId = builder.lastEntityId;
        return builder.fight;
    }

    /// <summary>
    /// Tests a weapon on a capital ship that carries nothing else, against an armoured cruiser with only its point defence.
    /// </summary>
    public static S2CFightEnter BuildWeaponTest(int deviceId, long roleId)
    {
        const int UserShip = 2031, TargetShip = 2022, PointDefence = 1006;
        var builder = new FightBuilder(CreateTestFight(roleId));
        builder.PlaceShip(UserShip, [new FittedDevice(deviceId)], (roleId, CampId.FriendPlayer), (-100, 0), isImmobile: true);
        builder.PlaceShip(
            TargetShip, [new FittedDevice(PointDefence)], (roleId + 1, CampId.EnemyPlayer), (100, 0), isImmobile: true);
        builder.fight.maxEntityId = builder.lastEntityId;
        return builder.fight;
    }

    private static FightBuilder CreatePreview(Player player, FightTables.BattleRow battle, FightType type)
    {
        var role = Role.Describe(player);
        return new FightBuilder(new S2CFightEnter
        {
            fightType = type,
            battleId = battle.battleId,
            roomId = GameServer.CreateUniqueId(),
            player =
            {
                new FightPlayer { @base = role, campId = (int)CampId.FriendPlayer, isLeader = true },
                new FightPlayer { @base = new SimplePlayer { roleId = EnemyRoleId }, campId = (int)CampId.EnemyRobot },
            },
            master = new Master { masterId = role.roleId },
            leaderId = role.roleId,
            seed = 1,
        });
    }

    /// <summary>Adds the enemies of a battle without devices, and returns the finished battle.</summary>
    private S2CFightEnter AddTargets(FightTables.BattleRow battle)
    {
        foreach (var enemy in FightTables.Enemies.Where(enemy => enemy.enemyPlanId == battle.enemyPlanId))
        {
            PlaceShip(
                enemy.spaceshipId, [], (EnemyRoleId, CampId.EnemyRobot), ToXzPos(enemy.spaceshipPosition), isImmobile: true);
            (fight.ship[^1].groupId, fight.ship[^1].groupOrder) = (enemy.groupId, enemy.spaceshipOrder);
        }

        fight.maxEntityId = lastEntityId;
        return fight;
    }

    private static (int X, int Z) ToXzPos(int[] point) => (point[0], point[2]);

    /// <summary>The player's ship that carries this device, or else the first ship of the fleet in use.</summary>
    private static PB.Spaceship FindCarrier(Player player, int deviceId)
    {
        var bag = player.GetData<BagInfo>();
        var carrierIds = bag.device.Where(device => device.defineId == deviceId).Select(static device => device.spaceshipId);
        return bag.spaceship.Find(ship => carrierIds.Contains(ship.id)) ?? FindShips(player, fleetId: 0)[0];
    }
}
