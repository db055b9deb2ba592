using System.Security.Cryptography;
using PB;

namespace FleetClient.LocalServer;

// Fights between fleets that meet on a map, with the points that they have left.
internal sealed partial class FightBuilder
{
    private const int Encounter = 10014;

    /// <summary>
    /// Role id of NPC guards. No account has it, so no player's client treats guards as its own ships.
    /// </summary>
    public const long Guards = 100_000;

    /// <param name="own">Remaining ships of the player's fleet.</param>
    /// <param name="enemies">Remaining ships of the enemy fleet.</param>
    /// <param name="enemy">Owner of the enemy fleet; null for guards.</param>
    /// <returns>The battle. The player's ships come first; both fleets keep their order.</returns>
    public static S2CFightEnter BuildEncounter(
        Player player, List<DungeonShip> own, Player? enemy, List<DungeonShip> enemies)
    {
        var battle = FindBattle(Encounter);
        var me = Role.Describe(player);
        var rival = enemy is null ? new SimplePlayer { roleId = Guards } : Role.Describe(enemy);
        var builder = new FightBuilder(new S2CFightEnter
        {
            fightType = FightType.PVE,
            battleId = battle.battleId,
            roomId = GameServer.NewNumber(),
            player =
            {
                new FightPlayer { @base = me, campId = (int)CampId.FriendPlayer, isLeader = true },
                new FightPlayer { @base = new SimplePlayer { roleId = Enemy }, campId = (int)CampId.EnemyRobot },
                new FightPlayer { @base = rival, campId = (int)CampId.EnemyPlayer },
            },

            // Marked as offline, so that the other player's ships fly automatically.
            master = new Master { masterId = me.roleId, offlineId = { rival.roleId } },
            leaderId = me.roleId,
            reenter = true,
            seed = RandomNumberGenerator.GetInt32(1, int.MaxValue),
        });
        builder.AddMissions(battle);
        builder.AddWorn(player, me.roleId, own, battle, CampId.FriendPlayer);
        builder.AddWorn(enemy, rival.roleId, enemies, battle, CampId.EnemyPlayer);
        builder.fight.maxEntityId = builder.lastEntity;
        return builder.fight;
    }

    private void AddWorn(
        Player? player, long roleId, List<DungeonShip> ships, FightTables.BattleRow battle, CampId camp)
    {
        const int Distance = 100;
        var first = fight.ship.Count;
        if (player is null)
        {
            ships.ForEach(ship => AddWithOwnDevices(ship.defineId, roleId, camp, ship.level));
        }
        else
        {
            AddOwn(player, [.. ships.Select(ship => Ships.Find(player, ship.id))], battle, camp);
        }

        var side = camp == CampId.FriendPlayer ? 1 : -1;
        var (point, way) = (battle.playerInitialPoint, battle.playerInitialDirection);

        // Ships prefer one side when they pass or circle others. That would favour a player if the fleets mirrored each other.
        var order = player is null ? 1 : side;
        for (var i = 0; i < ships.Count; i++)
        {
            var ship = fight.ship[first + i];
            ship.level = Math.Max(1, ships[i].level);
            ship.@base!.pos = Vector(
                [side * point[0], point[1], point[2]], order * (((ships.Count - 1) * Distance / 2) - (i * Distance)));
            ship.@base.direction = Vector([side * way[0], way[1], way[2]]);

            // Maps only store a total, so hull and armour have lost the same fraction on every side.
            foreach (var points in ship.@base.attrs.Where(static one =>
                one.id is >= (int)SPHpTypeEnum.StructureHp and <= (int)SPHpTypeEnum.ArmorHpRight))
            {
                points.value = (int)Math.Ceiling((double)points.value * ships[i].hp / ships[i].maxHp);
            }
        }
    }
}
