using PB;

namespace FleetClient.LocalServer;

// Battles that show what a device or a ship does. Nobody fires back, and nothing comes of them.
internal sealed partial class FightBuilder
{
    /// <summary>In ten-thousandths: a shot that misses shows nothing.</summary>
    private const int Always = 10_000;

    /// <summary>
    /// A ship of the player's that has nothing but the device, before those that the show's battle names. Nobody moves,
    /// and nothing decides it.
    /// </summary>
    public static S2CFightEnter BuildShow(Player player, int deviceId)
    {
        var battle = FindBattle(FightTables.BattleOfShow(deviceId));
        var builder = BeginShow(player, battle, FightType.DeviceShow);
        builder.fight.deviceId = deviceId;
        builder.Place(
            FindCarrier(player, deviceId).defineId, [new Fitted(deviceId, 1)],
            (builder.fight.leaderId, CampId.FriendPlayer), Flat(battle.playerInitialPoint), isStill: true);
        builder.fight.ship[0].@base!.attrs.Find(static one => one.id == (int)AttributeTypeEnum.SP_HitRate)!.value = Always;
        return builder.AddTargets(battle);
    }

    /// <summary>One of the player's ships as it is, which the player commands.</summary>
    public static S2CFightEnter BuildTrial(Player player, C2SFightEnter request)
    {
        var battle = FindBattle(request.battleId);
        var builder = BeginShow(player, battle, FightType.Test);
        builder.fight.nettingMode = (int)FightNetting.FNM_StandAlone;
        builder.AddMissions(battle);
        builder.AddOwn(player, [Ships.Find(player, request.testShip?.uid ?? 0)], battle);
        return builder.AddTargets(battle);
    }

    private static FightBuilder BeginShow(Player player, FightTables.BattleRow battle, FightType type)
    {
        var me = Role.Describe(player);
        return new FightBuilder(new S2CFightEnter
        {
            fightType = type,
            battleId = battle.battleId,
            roomId = GameServer.Now,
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

    /// <summary>Puts the enemies of a battle in their places, without devices, and answers all that there is now.</summary>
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

    /// <summary>The ship that has such a device on board, else the first of the fleet.</summary>
    private static PB.Spaceship FindCarrier(Player player, int deviceId)
    {
        var bag = player.Own<BagInfo>();
        var ids = bag.device.Where(device => device.defineId == deviceId).Select(static device => device.spaceshipId);
        return bag.spaceship.Find(ship => ids.Contains(ship.id)) ?? FindShips(player, fleetId: 0)[0];
    }
}
