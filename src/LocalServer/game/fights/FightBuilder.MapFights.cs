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

    /// <param name="ownShips">Remaining ships of the player's fleet.</param>
    /// <param name="enemies">Remaining ships of the enemy fleet.</param>
    /// <param name="enemy">Owner of the enemy fleet; null for guards.</param>
    /// <returns>The battle. The player's ships come first; both fleets keep their order.</returns>
    public static S2CFightEnter BuildEncounter(
        Player player, List<DungeonShip> ownShips, Player? enemy, List<DungeonShip> enemies)
    {
        var battle = FindBattle(Encounter);
        var role = Role.Describe(player);
        var opponent = enemy is null ? new SimplePlayer { roleId = Guards } : Role.Describe(enemy);
        var builder = new FightBuilder(new S2CFightEnter
        {
            fightType = FightType.PVE,
            battleId = battle.battleId,
            roomId = GameServer.CreateUniqueId(),
            player =
            {
                new FightPlayer { @base = role, campId = (int)CampId.FriendPlayer, isLeader = true },
                new FightPlayer { @base = new SimplePlayer { roleId = EnemyRoleId }, campId = (int)CampId.EnemyRobot },
                new FightPlayer { @base = opponent, campId = (int)CampId.EnemyPlayer },
            },

            // Marked as offline, so that the other player's ships fly automatically.
            master = new Master { masterId = role.roleId, offlineId = { opponent.roleId } },
            leaderId = role.roleId,
            reenter = true,
            seed = RandomNumberGenerator.GetInt32(1, int.MaxValue),
        });
        builder.AddMissions(battle);
        builder.AddDamagedShips(player, role.roleId, ownShips, battle, CampId.FriendPlayer);
        builder.AddDamagedShips(enemy, opponent.roleId, enemies, battle, CampId.EnemyPlayer);
        builder.fight.maxEntityId = builder.lastEntityId;
        return builder.fight;
    }

    private void AddDamagedShips(
        Player? player, long roleId, List<DungeonShip> ships, FightTables.BattleRow battle, CampId camp)
    {
        const int ShipDistance = 100;
        var firstIndex = fight.ship.Count;
        if (player is null)
        {
            ships.ForEach(ship => AddWithStandardDevices(ship.defineId, roleId, camp, ship.level));
        }
        else
        {
            AddPlayerShips(player, [.. ships.Select(ship => Ships.Find(player, ship.id))], battle, camp);
        }

        var side = camp == CampId.FriendPlayer ? 1 : -1;
        var (startPoint, direction) = (battle.playerInitialPoint, battle.playerInitialDirection);

        // Ships prefer one side when they pass or circle others. That would favour a player if the fleets mirrored each other.
        var offsetSign = player is null ? 1 : side;
        for (var i = 0; i < ships.Count; i++)
        {
            var ship = fight.ship[firstIndex + i];
            ship.level = Math.Max(1, ships[i].level);
            ship.@base!.pos = ToXyzPos(
                [side * startPoint[0], startPoint[1], startPoint[2]],
                offsetSign * (((ships.Count - 1) * ShipDistance / 2) - (i * ShipDistance)));
            ship.@base.direction = ToXyzPos([side * direction[0], direction[1], direction[2]]);

            // Maps only store a total, so hull and armour have lost the same fraction on every side.
            foreach (var hitPoints in ship.@base.attrs.Where(static attribute =>
                attribute.id is >= (int)SPHpTypeEnum.StructureHp and <= (int)SPHpTypeEnum.ArmorHpRight))
            {
                hitPoints.value = (int)Math.Ceiling((double)hitPoints.value * ships[i].hp / ships[i].maxHp);
            }
        }
    }
}
