using System.Text.Json.Serialization;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Arena: matches players who are searching for an opponent. If nobody is found in time, the opponent is the simulated
/// player with the nearest score, whose ships are controlled by the player's own client.
/// </summary>
internal sealed partial class Arena : IGameFeature
{
    private const int FirstScore = 1000;
    private const int PointsOfLevel = 100;
    private const int Stake = 30;
    private const long SeasonTime = 28 * 86_400_000L;
    private const int SearchTime = 3_000;

    /// <summary>Number of places in the ranking. A player below them still gets their own entry.</summary>
    private const int LongestRanking = 100;

    /// <summary>Milliseconds to search while other players are online or expected.</summary>
    private const int LongSearchTime = 60_000;
    private const int AnswerTime = 2_000;

    private static readonly List<Rival> rivals = ServerContent.Read<List<Rival>>("Arena");

    public void Join(GameServer server)
    {
        CountOldPoints(server);
        server.AtLogin(static (player, login) => login.onlineArenaInfo = Describe(player));
        server.Answer<C2SOnlineArenaInfo, S2COnlineArenaInfo>(
            ProtoIdDefine.ONLINE_ARENA_INFO, static (player, _) =>
            {
                player.Own<ArenaRecord>().Untold = null;
                return Describe(player);
            });
        server.Answer<C2SOnlineArenaRankList, S2COnlineArenaRankList>(
            ProtoIdDefine.ONLINE_ARENA_RANK_LIST, (player, _) => Rank(server, player));
        server.Answer<C2SOnlineArenaMatch, S2COnlineArenaMatch>(
            ProtoIdDefine.ONLINE_ARENA_MATCH, (player, request) =>
            {
                if (server.Matches.Find(player) is { IsOver: false })
                {
                    throw new RequestRejectedException("您的上一场战斗还没有结束。");
                }

                FightBuilder.FindShips(player, request.fleetId); // check now, or the opponent's request is refused later
                var others = server.Matches.Package is null ? []
                    : server.Players.All.Where(other => other != player && other.Connection is not null).ToList();
                var time = others.Count > 0 || server.Matches.AwaitsPlayers ? LongSearchTime : SearchTime;
                (player.Get<Search>().Until, player.Get<Search>().FleetId) = (GameServer.Now + time, request.fleetId);
                if (others.Find(static other => other.Get<Search>().Until > 0) is { } rival)
                {
                    Meet(server, rival, player);
                }

                return new S2COnlineArenaMatch { time = time / 1000 };
            });
        server.Answer<C2SOnlineArenaCancleMatch, S2COnlineArenaCancleMatch>(
            ProtoIdDefine.ONLINE_ARENA_CANCLE_MATCH, static (player, _) =>
            {
                var search = player.Get<Search>();
                var isInTime = search.Until != 0;
                search.Until = 0;
                return new S2COnlineArenaCancleMatch { result = isInTime };
            });
        server.Answer<C2SOnlineArenaChat, S2COnlineArenaChat>(
            ProtoIdDefine.ONLINE_ARENA_CHAT, (player, request) =>
            {
                if (server.Matches.Find(player) is { } match)
                {
                    match.Talk(player, request.content);
                }
                else
                {
                    player.Get<Search>().Emote = (GameServer.Now + AnswerTime, request.content);
                }

                return new S2COnlineArenaChat { sendRoleId = Role.Describe(player).roleId, content = request.content };
            });
        server.Ticked += now =>
        {
            foreach (var player in server.Players.All)
            {
                BeginSeason(player, now);
                Tick(player, player.Get<Search>(), now);
            }
        };
    }

    /// <summary>
    /// The player's opponent in the arena. If none was searched for, picks the simulated player with the nearest score.
    /// </summary>
    public static SimplePlayer DescribeRival(Player player)
    {
        var rival = player.Get<Search>().Found ??= FindNearest(player);
        return new SimplePlayer { roleName = rival.name, iconId = rival.iconId, arenaLevel = rival.score / PointsOfLevel };
    }

    /// <summary>A simulated ally with about the player's score, and the enemy plan that lists the ally's ships.</summary>
    public static (SimplePlayer Role, int Plan) FindComrade(Player player)
    {
        var one = FindNearest(player);
        return (Describe(one), one.enemyPlanId);
    }

    /// <summary>Enemy plan with the ships of the player's simulated opponent, and their level. 0 without an opponent.</summary>
    public static (int Plan, int Level) FleetOfRival(Player player) =>
        player.Get<Search>().Found is { } rival ? (rival.enemyPlanId, rival.level) : default;

    /// <summary>Updates the player's score after a fight in the arena.</summary>
    public static OnlineArenaFightResult Settle(Player player, BattleResultTypeEnum result)
    {
        player.Get<Search>().Found = null;
        var record = player.Own<ArenaRecord>();
        var change = result switch
        {
            BattleResultTypeEnum.Victory => Stake,
            BattleResultTypeEnum.Dogfall => 0,
            _ => -Math.Min(Stake, record.Points),
        };
        record.Points += change;
        record.IsFighting = false;
        if (result == BattleResultTypeEnum.Victory)
        {
            Fights.LearnAsFromNewest(player);
            Tasks.Count(player, ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT);
        }

        return Describe(player, result, change);
    }

    public static OnlineArenaFightResult Describe(Player player, BattleResultTypeEnum result, int change) => new()
    {
        vectory = result == BattleResultTypeEnum.Victory ? 1 : 0,
        score = player.Own<ArenaRecord>().Points, upScore = change,
    };

    /// <summary>The player's profile as an opponent sees it, including the arena level.</summary>
    public static SimplePlayer DescribeFighter(Player player)
    {
        var role = Role.Describe(player);
        role.arenaLevel = player.Own<ArenaRecord>().Points / PointsOfLevel;
        return role;
    }

    public static int ScoreOf(Player player) => player.Own<ArenaRecord>().Points;

    private static S2COnlineArenaInfo Describe(Player player)
    {
        BeginSeason(player, GameServer.Now);
        var record = player.Own<ArenaRecord>();
        return new S2COnlineArenaInfo
        {
            totalScore = record.Points, seasonStartTime = DateOf(record.Season), seasonEndTime = DateOf(record.Season + 1),
        };

        static int DateOf(int season) => (int)(GameServer.ToDate(season * SeasonTime) / 1000);
    }

    private static int SeasonAt(long now) => (int)(now / SeasonTime);

    /// <summary>
    /// Assigns points from before seasons existed to the current season. Otherwise players who never return would
    /// lead the ranking forever.
    /// </summary>
    private static void CountOldPoints(GameServer server)
    {
        foreach (var player in server.Players.FindOwnersOf<ArenaRecord>())
        {
            if (player.Own<ArenaRecord>() is { Season: 0 } record)
            {
                record.Season = SeasonAt(GameServer.Now);
                player.Save();
            }
        }
    }

    /// <summary>Resets the player's score when a new season has begun, and sends a mail with the old score.</summary>
    private static void BeginSeason(Player player, long now)
    {
        var (record, season) = (player.Own<ArenaRecord>(), SeasonAt(now));
        var points = record.PointsIn(season);
        if (record.Points != points)
        {
            Mails.Send(
                player, PlayerLanguage.CombineLanguages("竞技场", "The arena"),
                PlayerLanguage.CombineLanguages("新赛季开始了", "A new season has begun"),
                PlayerLanguage.CombineLanguages(
                    $"您上赛季的最终积分为 {record.Points} 分。新赛季里，所有人都从 {FirstScore} 分重新开始。",
                    $"Your last season ended with {record.Points} points. In the new one everybody begins at {FirstScore}."));
        }

        if (record.Season != season && !player.Get<Search>().IsIn)
        {
            // The player left a fight in an earlier season, whose points no longer count.
            (record.IsFighting, record.Untold) = (false, null);
        }

        (record.Points, record.Season) = (points, season);
    }

    /// <summary>The best players, both real and simulated, and the player's own entry.</summary>
    private static S2COnlineArenaRankList Rank(GameServer server, Player player)
    {
        var season = SeasonAt(GameServer.Now); // some saved scores are still from an earlier season
        var list = server.Players.FindOwnersOf<ArenaRecord>()
            .Select(one => (Points: one.Own<ArenaRecord>().PointsIn(season), Who: (object)one))
            .Concat(rivals.Select(static rival => (Points: rival.score, Who: (object)rival)))
            .OrderByDescending(static entry => entry.Points)
            .Select(static (entry, place) => (Rank: place + 1, entry.Points, entry.Who))
            .Where(entry => entry.Rank <= LongestRanking || entry.Who == player)
            .Select(static entry => new RankData
            {
                rank = entry.Rank, score = entry.Points,
                player = entry.Who is Player one ? Role.Describe(one) : Describe((Rival)entry.Who),
            }).ToList();
        return new S2COnlineArenaRankList
        {
            rankData = list, myRankData = list.Find(entry => entry.player!.roleId == player.AccountId),
        };
    }

    private static SimplePlayer Describe(Rival rival) => new() { roleName = rival.name, iconId = rival.iconId };

    private static void Tick(Player player, Search search, long now)
    {
        if (search.Until > 0 && search.Until <= now)
        {
            search.Until = 0;
            Meet(player, search);
        }

        if (search.Emote is var (time, content) && time <= now)
        {
            // Simulated opponents send back the same emote.
            search.Emote = null;
            player.Push(ProtoIdDefine.ONLINE_ARENA_CHAT, new S2COnlineArenaChat { content = content });
        }
    }

    private static Rival FindNearest(Player player)
    {
        var points = player.Own<ArenaRecord>().Points;
        return rivals.MinBy(rival => Math.Abs(rival.score - points))!;
    }

    /// <summary>Starts a match between two players who are both searching.</summary>
    private static void Meet(GameServer server, Player first, Player second)
    {
        // Chance decides who starts on which side. Depending on the fleets, one side wins up to 60 % of the fights between
        // equal ones.
        Player[] players = [first, second];
        Random.Shared.Shuffle(players);
        var match = server.Matches.Add([.. players.Select(static player => (player, player.Get<Search>().FleetId))]);
        Array.ForEach(players, match.Introduce);
    }

    /// <summary>Ends the player's search, and sends the opponent's profile and ships.</summary>
    public static void Introduce(Player rival, Player player, IEnumerable<FightShip> ships)
    {
        player.Get<Search>().Until = 0;
        var role = Role.Describe(rival);
        player.Push(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, new S2COnlineArenaMatchResult
        {
            score = rival.Own<ArenaRecord>().Points, head = role.iconId, nickName = role.roleName ?? "", legion = "",
            legionLogo = new LegionLogo(),
            shipIdLevels =
            [
                .. ships.Select(static (ship, i) =>
                    new ShipIdLevel { pos = i + 1, id = ship.@base!.defineId, level = ship.level }),
            ],
        });
    }

    private static void Meet(Player player, Search search)
    {
        var rival = search.Found = FindNearest(player);
        player.Push(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, new S2COnlineArenaMatchResult
        {
            score = rival.score, head = rival.iconId, nickName = rival.name, legion = "", legionLogo = new LegionLogo(),
            shipIdLevels =
            [
                .. FightTables.Enemies.Where(enemy => enemy.enemyPlanId == rival.enemyPlanId).Select((enemy, i) =>
                    new ShipIdLevel { pos = i + 1, id = enemy.spaceshipId, level = rival.level }),
            ],
        });
    }

    /// <param name="level">Level of all ships and devices.</param>
    private sealed record Rival(string name, int iconId, int score, int enemyPlanId, int level = 1);

    private sealed class Search
    {
        /// <summary>Server time at which the search ends; 0 while not searching.</summary>
        public long Until;
        public int FleetId;

        /// <summary>
        /// True once the client has been ready in this session. At that moment, a fight that the player had left is settled.
        /// </summary>
        public bool IsIn;
        public Rival? Found;

        /// <summary>Emote that a simulated opponent will send back, and the server time for it.</summary>
        public (long Time, string Content)? Emote;
    }

    private sealed class ArenaRecord
    {
        [JsonIgnore(Condition = JsonIgnoreCondition.Never)] // otherwise 0 isn't saved, and is loaded as FirstScore
        public int Points = FirstScore;

        /// <summary>Season in which the points were won; 0 in data from before seasons existed.</summary>
        public int Season;

        public int PointsIn(int season) => Season == 0 || Season == season ? Points : FirstScore;

        /// <summary>
        /// True while a fight with a simulated opponent is in progress, and after leaving one with a player whose result the
        /// server never learnt. If still true at the next login, the player has left that fight.
        /// </summary>
        public bool IsFighting;

        /// <summary>Score change of a fight that ended while the player was away; null once the player knows.</summary>
        public int? Untold;
    }
}
