using System.Security.Cryptography;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Builds the message that starts a battle, with all its participants.</summary>
internal sealed partial class FightBuilder
{
    private const int DronesInABay = 2;
    public const int Enemy = 0; // role id of NPC enemies
    private const int Unit = 100; // messages store positions in hundredths
    private const int UsualSkin = 1;

    private readonly S2CFightEnter fight;
    private int lastEntity;

    private FightBuilder(S2CFightEnter fight) => this.fight = fight;

    /// <summary>
    /// A battle from the tables, with one of the player's fleets. Throws a <see cref="RequestRejectedException"/> if there is no
    /// such battle or fleet.
    /// </summary>
    /// <param name="enemyLevel">Level of all enemies, except for those of the arena.</param>
    public static S2CFightEnter Build(Player player, C2SFightEnter request, int enemyLevel = 1)
    {
        var battle = FindBattle(request.battleId);
        var fleet = Fleets.Find(player, request.fleetId);
        var ships = FindShips(player, fleet.id);

        // Only arena battles have no enemy plan in their table row. For clients, missions with stronger enemies are missions.
        var type = request.fightType is not (0 or FightType.UltraChallenge) ? request.fightType
            : battle.enemyPlanId == 0 ? FightType.Arena : FightType.PVE;
        var rival = type == FightType.Arena ? Arena.DescribeRival(player) : new SimplePlayer();
        rival.roleId = Enemy;
        var me = Role.Describe(player);
        var builder = new FightBuilder(new S2CFightEnter
        {
            fightType = type,
            battleId = battle.battleId,
            fleetId = fleet.id,
            roomId = GameServer.NewNumber(),
            nettingMode = (int)FightNetting.FNM_StandAlone,
            player =
            {
                new FightPlayer { @base = me, campId = (int)CampId.FriendPlayer, isLeader = true },
                new FightPlayer { @base = rival, campId = (int)CampId.EnemyRobot },
            },
            master = new Master { masterId = me.roleId },
            leaderId = me.roleId,
            eventId = request.eventId,
            seed = RandomNumberGenerator.GetInt32(1, int.MaxValue),
        });
        builder.AddMissions(battle);
        builder.AddOwn(player, ships, battle);
        var enemies = battle.enemyPlanId != 0 ? (Plan: battle.enemyPlanId, Level: enemyLevel) : Arena.FleetOfRival(player);
        if (type == FightType.Multiverse)
        {
            builder.AddComrade(player, battle);
            builder.DrawUp(battle);
            enemies.Level = 3; // makes up for the torpedoes of the ally
        }

        builder.AddEnemies(enemies.Plan, enemies.Level);
        builder.AddElements(battle);
        builder.fight.maxEntityId = builder.lastEntity;
        return builder.fight;
    }

    /// <summary>A battle between the fleets of two players, judged by this server.</summary>
    /// <param name="sides">The players with their fleet ids. The first player is the leader.</param>
    public static S2CFightEnter BuildMatch(int battleId, (Player Player, int FleetId)[] sides)
    {
        var battle = FindBattle(battleId);
        var leader = Role.Describe(sides[0].Player).roleId;
        var builder = new FightBuilder(new S2CFightEnter
        {
            fightType = FightType.Arena,
            battleId = battleId,
            roomId = GameServer.NewNumber(),
            nettingMode = (int)FightNetting.FNM_Networking,
            master = new Master { masterId = leader },
            leaderId = leader,
            seed = RandomNumberGenerator.GetInt32(1, int.MaxValue),
        });
        builder.AddMissions(battle);
        foreach (var ((player, fleetId), camp) in sides.Zip([CampId.FriendPlayer, CampId.EnemyPlayer]))
        {
            var role = Arena.DescribeFighter(player);
            builder.fight.player.Add(
                new FightPlayer { @base = role, campId = (int)camp, isLeader = role.roleId == leader });
            builder.AddOwn(player, FindShips(player, fleetId), battle, camp);
        }

        builder.fight.maxEntityId = builder.lastEntity;
        return builder.fight;
    }

    /// <summary>
    /// Two ships of different players, with the standard devices of their classes. Unknown ships are left out.
    /// </summary>
    public static S2CFightEnter BuildDuel(int left, int right, long roleId)
    {
        var rival = roleId + 1;
        var builder = new FightBuilder(new S2CFightEnter
        {
            fightType = FightType.PVE,
            battleId = FightTables.Battles[0].battleId,
            player =
            {
                new FightPlayer { @base = new SimplePlayer { roleId = roleId }, campId = (int)CampId.FriendPlayer },
                new FightPlayer { @base = new SimplePlayer { roleId = rival }, campId = (int)CampId.EnemyPlayer },
            },
            master = new Master { masterId = roleId, offlineId = { rival } },
            leaderId = roleId,
        });
        builder.AddWithOwnDevices(left, roleId, CampId.FriendPlayer);
        builder.AddWithOwnDevices(right, rival, CampId.EnemyPlayer);
        builder.fight.maxEntityId = builder.lastEntity;
        return builder.fight;
    }

    /// <summary>
    /// Firing range: a ship that carries only one device, with unlimited uses and a short cooldown, and three targets. Two
    /// of them stand still, one approaches.
    /// </summary>
    public static S2CFightEnter BuildRange(int shipId, int deviceId, int targetId, long roleId)
    {
        var builder = new FightBuilder(NewTrial(roleId));
        builder.Place(shipId, [new Fitted(deviceId, 1)], (roleId, CampId.FriendPlayer), (-110, 0), isStill: true);
        builder.Place(targetId, [], (roleId + 1, CampId.EnemyPlayer), (60, -60), isStill: true);
        builder.Place(targetId, [], (roleId + 1, CampId.EnemyPlayer), (90, 30), isStill: true);
        builder.Place(targetId, [], (roleId + 1, CampId.EnemyPlayer), (300, 160), isStill: false);
        builder.fight.maxEntityId = builder.lastEntity;
        return builder.fight;
    }

    /// <summary>Two lines of ships that face each other, with the standard devices of their classes.</summary>
    public static S2CFightEnter BuildFleets(IReadOnlyList<int> own, IReadOnlyList<int> enemies, long roleId)
    {
        var builder = new FightBuilder(NewTrial(roleId));
        builder.PlaceLine(own, (roleId, CampId.FriendPlayer), -300);
        builder.PlaceLine(enemies, (roleId + 1, CampId.EnemyPlayer), 300);
        builder.fight.maxEntityId = builder.lastEntity;
        return builder.fight;
    }

    /// <summary>A player against a second player who is offline. NPC enemies would need a table row for each ship.</summary>
    private static S2CFightEnter NewTrial(long roleId) => new()
    {
        fightType = FightType.PVE,
        battleId = FightTables.Battles[0].battleId,
        player =
        {
            new FightPlayer { @base = new SimplePlayer { roleId = roleId }, campId = (int)CampId.FriendPlayer },
            new FightPlayer { @base = new SimplePlayer { roleId = Enemy }, campId = (int)CampId.EnemyRobot },
            new FightPlayer { @base = new SimplePlayer { roleId = roleId + 1 }, campId = (int)CampId.EnemyPlayer },
        },
        master = new Master { masterId = roleId, offlineId = { roleId + 1 } },
        leaderId = roleId,
        reenter = true,
        seed = 1,
    };

    private static FightTables.BattleRow FindBattle(int battleId) =>
        FightTables.Battles.Find(row => row.battleId == battleId) ?? throw new RequestRejectedException("没有这场战斗。");

    /// <summary>
    /// The ships of a fleet, in order, without those whose class was removed from the table. Throws a
    /// <see cref="RequestRejectedException"/> if there are none.
    /// </summary>
    public static List<PB.Spaceship> FindShips(Player player, int fleetId)
    {
        var ships = Fleets.Find(player, fleetId).pos.Where(static place => place.spaceshipId != 0)
            .OrderBy(static place => place.id).Select(place => Ships.Find(player, place.spaceshipId))
            .Where(static ship => FightTables.Ship(ship.defineId) is not null).ToList();
        return ships.Count > 0 ? ships : throw new RequestRejectedException("舰队中没有战舰。");
    }

    private static XYZPos Vector(int[] point, int aside = 0) =>
        new() { xyz = [point[0] * Unit, point[1] * Unit, (point[2] + aside) * Unit] };
}
