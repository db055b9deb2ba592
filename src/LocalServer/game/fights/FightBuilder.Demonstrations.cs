using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient.LocalServer;

// Battles that demonstrate or test a device or a ship. The targets don't fire back, and the result doesn't count.
internal sealed partial class FightBuilder
{
    /// <summary>100 %, in ten-thousandths. Used as hit rate, because a missed shot would demonstrate nothing.</summary>
    private const int Always = 10_000;

    /// <summary>
    /// Demonstrates a device: a ship that carries nothing else, in front of the targets in the device's demonstration
    /// battle. No ship moves, and the battle can't be won or lost.
    /// </summary>
    public static S2CFightEnter BuildShow(Player player, int deviceId)
    {
        var battle = FindBattle(FightTables.BattleOfShow(deviceId));
        var builder = BeginShow(player, battle, FightType.DeviceShow);
        builder.fight.deviceId = deviceId;
        builder.Place(
            FindCarrier(player, deviceId).defineId, [new Fitted(deviceId, 1)],
            (builder.fight.leaderId, CampId.FriendPlayer), Flat(battle.playerInitialPoint), isStill: true);
        builder.fight.ship[0].@base!.attrs.Find(static one => one.id == (int)SP_HitRate)!.value = Always;
        return builder.AddTargets(battle);
    }

    /// <summary>Test flight with one of the player's ships, which the player controls.</summary>
    public static S2CFightEnter BuildTestFlight(Player player, C2SFightEnter request)
    {
        var battle = FindBattle(request.battleId);
        var builder = BeginShow(player, battle, FightType.Test);
        builder.fight.nettingMode = (int)FightNetting.FNM_StandAlone;
        builder.AddMissions(battle);
        builder.AddOwn(player, [Ships.Find(player, request.testShip?.uid ?? 0)], battle);
        return builder.AddTargets(battle);
    }

    /// <summary>
    /// Tests a device on a frigate that carries nothing else, with one ally and one enemy in range, and one of
    /// each out of range. All have an indestructible hull without armour or shield, so that the full effect of
    /// every hit can be measured.
    /// </summary>
    public static S2CFightEnter BuildProof(FightTables.DeviceRow device, long roleId)
    {
        const int User = 2001, Other = 2021, MissilePod = 1005, Endless = 10_000_000;
        var (reach, builder) = (FightTables.Details(device).maxShootRange, new FightBuilder(NewTrial(roleId)));
        var (near, far) = (reach > 0 ? reach * 9 / 10 : 200, reach + 150);
        (long, CampId) own = (roleId, CampId.FriendPlayer), enemy = (roleId + 1, CampId.EnemyPlayer);
        builder.Place(User, [new Fitted(device.deviceId, 1)], own, (0, 0), isStill: false);
        builder.Place(Other, [], own, (-60, 60), isStill: true);
        builder.Place(Other, [], own, (-far, 60), isStill: true);

        // Point defence needs missiles to shoot at.
        var targets = FightTables.Details(device).enemy;
        builder.Place(
            Other, targets.Contains((int)EntityType.Orv_Missile) ? [new Fitted(MissilePod, 1)] : [],
            enemy, targets.Length > 0 ? (near, 0) : (0, near), isStill: true);
        builder.Place(Other, [], enemy, (-far, -60), isStill: true);
        foreach (var stat in builder.fight.ship.SelectMany(static ship => ship.@base!.attrs))
        {
            stat.value = (AttributeTypeEnum)stat.id switch
            {
                SP_HitRate or SP_CritDef => Always,
                SP_StructureMaxHp or (>= SP_StructureHp and <= SP_StructureHpRight)
                    or (>= SP_StructureMaxHpHead and <= SP_StructureMaxHpRight) => Endless,
                SP_ShieldMaxHp or (>= SP_ArmorHpHead and <= SP_ArmorHpRight)
                    or (>= SP_ArmorMaxHpHead and <= SP_ShieldHp) => 0,
                _ => stat.value,
            };
        }

        builder.fight.maxEntityId = builder.lastEntity;
        return builder.fight;
    }

    /// <summary>
    /// Tests a weapon on a capital ship that carries nothing else, against an armoured cruiser with only its point defence.
    /// </summary>
    public static S2CFightEnter BuildWeaponTrial(int deviceId, long roleId)
    {
        const int User = 2031, Target = 2022, PointDefence = 1006;
        var builder = new FightBuilder(NewTrial(roleId));
        builder.Place(User, [new Fitted(deviceId)], (roleId, CampId.FriendPlayer), (-100, 0), isStill: true);
        builder.Place(Target, [new Fitted(PointDefence)], (roleId + 1, CampId.EnemyPlayer), (100, 0), isStill: true);
        builder.fight.maxEntityId = builder.lastEntity;
        return builder.fight;
    }

    private static FightBuilder BeginShow(Player player, FightTables.BattleRow battle, FightType type)
    {
        var me = Role.Describe(player);
        return new FightBuilder(new S2CFightEnter
        {
            fightType = type,
            battleId = battle.battleId,
            roomId = GameServer.NewNumber(),
            player =
            {
                new FightPlayer { @base = me, campId = (int)CampId.FriendPlayer, isLeader = true },
                new FightPlayer { @base = new SimplePlayer { roleId = Enemy }, campId = (int)CampId.EnemyRobot },
            },
            master = new Master { masterId = me.roleId },
            leaderId = me.roleId,
            seed = 1,
        });
    }

    /// <summary>Adds the enemies of a battle without devices, and returns the finished battle.</summary>
    private S2CFightEnter AddTargets(FightTables.BattleRow battle)
    {
        foreach (var enemy in FightTables.Enemies.Where(enemy => enemy.enemyPlanId == battle.enemyPlanId))
        {
            Place(enemy.spaceshipId, [], (Enemy, CampId.EnemyRobot), Flat(enemy.spaceshipPosition), isStill: true);
            (fight.ship[^1].groupId, fight.ship[^1].groupOrder) = (enemy.groupId, enemy.spaceshipOrder);
        }

        fight.maxEntityId = lastEntity;
        return fight;
    }

    private static (int X, int Z) Flat(int[] place) => (place[0], place[2]);

    /// <summary>The player's ship that carries this device, or else the first ship of the fleet in use.</summary>
    private static PB.Spaceship FindCarrier(Player player, int deviceId)
    {
        var bag = player.Own<BagInfo>();
        var ids = bag.device.Where(device => device.defineId == deviceId).Select(static device => device.spaceshipId);
        return bag.spaceship.Find(ship => ids.Contains(ship.id)) ?? FindShips(player, fleetId: 0)[0];
    }
}
