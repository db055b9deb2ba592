using PB;

namespace FleetClient.LocalServer;

// Short battles that show what a device does.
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
        var me = Role.Describe(player);
        var builder = new FightBuilder(new S2CFightEnter
        {
            fightType = FightType.DeviceShow,
            battleId = battle.battleId,
            roomId = GameServer.Now,
            deviceId = deviceId,
            player =
            {
                new FightPlayer { @base = me, campId = (int)CampId.FriendPlayer, isLeader = true },
                new FightPlayer { @base = new SimplePlayer { roleId = Enemy }, campId = (int)CampId.EnemyRobot },
            },
            master = new Master { masterId = me.roleId },
            leaderId = me.roleId,
            seed = 1,
        });
        builder.Place(
            FindCarrier(player, deviceId).defineId, [new Fitted(deviceId, 1)], (me.roleId, CampId.FriendPlayer),
            Flat(battle.playerInitialPoint), isStill: true);
        builder.fight.ship[0].@base!.attrs.Find(static one => one.id == (int)AttributeTypeEnum.SP_HitRate)!.value = Always;
        foreach (var enemy in FightTables.Enemies.Where(enemy => enemy.enemyPlanId == battle.enemyPlanId))
        {
            builder.Place(
                enemy.spaceshipId, [], (Enemy, CampId.EnemyRobot), Flat(enemy.spaceshipPosition), isStill: true);
            (builder.fight.ship[^1].groupId, builder.fight.ship[^1].groupOrder) = (enemy.groupId, enemy.spaceshipOrder);
        }

        builder.fight.maxEntityId = builder.lastEntity;
        return builder.fight;

        static (int X, int Z) Flat(int[] place) => (place[0], place[2]);
    }

    /// <summary>The ship that has such a device on board, else the first of the fleet.</summary>
    private static PB.Spaceship FindCarrier(Player player, int deviceId)
    {
        var bag = player.Own<BagInfo>();
        var ids = bag.device.Where(device => device.defineId == deviceId).Select(static device => device.spaceshipId);
        return bag.spaceship.Find(ship => ids.Contains(ship.id)) ?? FindShips(player, fleetId: 0)[0];
    }
}
