using System.Security.Cryptography;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Builds the message that starts a battle, with all its participants.</summary>
internal sealed partial class FightBuilder
{
    private const int DronesPerBay = 2;
    public const int EnemyRoleId = 0; // role id of NPC enemies
    private const int Unit = 100; // messages store positions in hundredths
    private const int DefaultSkin = 1;

    private readonly S2CFightEnter fight;
    private int lastEntityId;

    private FightBuilder(S2CFightEnter fight) => this.fight = fight;

    /// <summary>
    /// A battle from the tables, with one of the player's fleets. Throws a <see cref="RequestRejectedException"/> if there is no
    /// such battle or fleet.
    /// </summary>
    /// <param name="enemyLevel">Level of all enemies, except for those of the arena. 0 uses that of the mission.</param>
    public static S2CFightEnter Build(Player player, C2SFightEnter request, int enemyLevel = 0)
    {
        var battle = FindBattle(request.battleId);
        var fleet = Fleets.Find(player, request.fleetId);
        var ships = FindShips(player, fleet.id);

        // Only arena battles have no enemy plan in their table row. For clients, missions with stronger enemies are missions.
        var fightType = request.fightType is not (0 or FightType.UltraChallenge) ? request.fightType
            : battle.enemyPlanId == 0 ? FightType.Arena : FightType.PVE;
        var opponent = fightType == FightType.Arena ? Arena.GetOpponentProfile(player) : new SimplePlayer();
        opponent.roleId = EnemyRoleId;
        var role = Role.Describe(player);
        var builder = new FightBuilder(new S2CFightEnter
        {
            fightType = fightType,
            battleId = battle.battleId,
            fleetId = fleet.id,
            roomId = GameServer.CreateUniqueId(),
            nettingMode = (int)FightNetting.FNM_StandAlone,
            player =
            {
                new FightPlayer { @base = role, campId = (int)CampId.FriendPlayer, isLeader = true },
                new FightPlayer { @base = opponent, campId = (int)CampId.EnemyRobot },
            },
            master = new Master { masterId = role.roleId },
            leaderId = role.roleId,
            eventId = request.eventId,
            seed = RandomNumberGenerator.GetInt32(1, int.MaxValue),
        });
        builder.AddMissions(battle);
        builder.AddPlayerShips(player, ships, battle);
        var enemyFleet = battle.enemyPlanId == 0 ? Arena.GetOpponentFleet(player)
            : (Plan: battle.enemyPlanId, Level: enemyLevel > 0 ? enemyLevel : Fights.GetEnemyLevel(battle.battleId));
        if (fightType == FightType.Multiverse)
        {
            builder.AddAlly(player, battle);
            builder.PlaceShipsInRow(battle);
            enemyFleet.Level = 11; // makes up for the torpedoes of the ally
        }

        builder.AddEnemies(enemyFleet.Plan, enemyFleet.Level);
        builder.AddElements(battle);
        builder.fight.maxEntityId = builder.lastEntityId;
        return builder.fight;
    }

    /// <summary>A battle between the fleets of two players, judged by this server.</summary>
    /// <param name="sides">The players with their fleet ids. The first player is the leader.</param>
    public static S2CFightEnter BuildMatch(int battleId, (Player Player, int FleetId)[] sides)
    {
        var battle = FindBattle(battleId);
        var leaderId = Role.Describe(sides[0].Player).roleId;
        var builder = new FightBuilder(new S2CFightEnter
        {
            fightType = FightType.Arena,
            battleId = battleId,
            roomId = GameServer.CreateUniqueId(),
            nettingMode = (int)FightNetting.FNM_Networking,
            master = new Master { masterId = leaderId },
            leaderId = leaderId,
            seed = RandomNumberGenerator.GetInt32(1, int.MaxValue),
        });
        builder.AddMissions(battle);
        foreach (var ((player, fleetId), camp) in sides.Zip([CampId.FriendPlayer, CampId.EnemyPlayer]))
        {
            var role = Arena.GetFighterProfile(player);
            builder.fight.player.Add(
                new FightPlayer { @base = role, campId = (int)camp, isLeader = role.roleId == leaderId });
            builder.AddPlayerShips(player, FindShips(player, fleetId), battle, camp);
        }

        builder.fight.maxEntityId = builder.lastEntityId;
        return builder.fight;
    }

    /// <summary>
    /// Two ships of different players, with the standard devices of their classes. Unknown ships are left out.
    /// </summary>
    public static S2CFightEnter BuildDuel(int leftShipId, int rightShipId, long roleId)
    {
        var opponentId = roleId + 1;
        var builder = new FightBuilder(new S2CFightEnter
        {
            fightType = FightType.PVE,
            battleId = FightTables.Battles[0].battleId,
            player =
            {
                new FightPlayer { @base = new SimplePlayer { roleId = roleId }, campId = (int)CampId.FriendPlayer },
                new FightPlayer { @base = new SimplePlayer { roleId = opponentId }, campId = (int)CampId.EnemyPlayer },
            },
            master = new Master { masterId = roleId, offlineId = { opponentId } },
            leaderId = roleId,
        });
        builder.AddWithStandardDevices(leftShipId, roleId, CampId.FriendPlayer);
        builder.AddWithStandardDevices(rightShipId, opponentId, CampId.EnemyPlayer);
        builder.fight.maxEntityId = builder.lastEntityId;
        return builder.fight;
    }

    /// <summary>
    /// Firing range: a ship that carries only one device, with unlimited uses and a short cooldown, and three targets. Two
    /// of them stand still, one approaches.
    /// </summary>
    public static S2CFightEnter BuildFiringRange(int shipId, int deviceId, int targetId, long roleId)
    {
        var builder = new FightBuilder(CreateTestFight(roleId));
        builder.PlaceShip(shipId, [new FittedDevice(deviceId, 1)], (roleId, CampId.FriendPlayer), (-110, 0), isImmobile: true);
        builder.PlaceShip(targetId, [], (roleId + 1, CampId.EnemyPlayer), (60, -60), isImmobile: true);
        builder.PlaceShip(targetId, [], (roleId + 1, CampId.EnemyPlayer), (90, 30), isImmobile: true);
        builder.PlaceShip(targetId, [], (roleId + 1, CampId.EnemyPlayer), (300, 160), isImmobile: false);
        builder.fight.maxEntityId = builder.lastEntityId;
        return builder.fight;
    }

    /// <summary>Two lines of ships that face each other, with the standard devices of their classes.</summary>
    public static S2CFightEnter BuildFleetBattle(IReadOnlyList<int> ownShips, IReadOnlyList<int> enemies, long roleId)
    {
        var builder = new FightBuilder(CreateTestFight(roleId));
        builder.PlaceShipLine(ownShips, (roleId, CampId.FriendPlayer), -300);
        builder.PlaceShipLine(enemies, (roleId + 1, CampId.EnemyPlayer), 300);
        builder.fight.maxEntityId = builder.lastEntityId;
        return builder.fight;
    }

    /// <summary>A player against a second player who is offline. NPC enemies would need a table row for each ship.</summary>
    private static S2CFightEnter CreateTestFight(long roleId) => new()
    {
        fightType = FightType.PVE,
        battleId = FightTables.Battles[0].battleId,
        player =
        {
            new FightPlayer { @base = new SimplePlayer { roleId = roleId }, campId = (int)CampId.FriendPlayer },
            new FightPlayer { @base = new SimplePlayer { roleId = EnemyRoleId }, campId = (int)CampId.EnemyRobot },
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
        var ships = Fleets.Find(player, fleetId).pos.Where(static slot => slot.spaceshipId != 0)
            .OrderBy(static slot => slot.id).Select(slot => Ships.Find(player, slot.spaceshipId))
            .Where(static ship => FightTables.FindShip(ship.defineId) is not null).ToList();
        return ships.Count > 0 ? ships : throw new RequestRejectedException("舰队中没有战舰。");
    }

    private static XYZPos ToXyzPos(int[] point, int sideOffset = 0) =>
        new() { xyz = [point[0] * Unit, point[1] * Unit, (point[2] + sideOffset) * Unit] };
}
