using System.Text.Json.Serialization;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Arena: matches players who are searching for an opponent. If nobody is found in time, the opponent is the simulated
/// player with the nearest score, whose ships are controlled by the player's own client.
/// </summary>
internal sealed partial class Arena : IGameFeature
{
    private const int InitialScore = 1000;
    private const int PointsPerLevel = 100;
    private const int PointsPerFight = 30;
    private const long SeasonLength = 28 * 86_400_000L;
    private const int SearchTime = 3_000;

    /// <summary>Number of places in the ranking. A player below them still gets their own entry.</summary>
    private const int MaxRankingLength = 100;

    /// <summary>Milliseconds to search while other players are online or expected.</summary>
    private const int LongSearchTime = 60_000;
    private const int EmoteReplyDelay = 2_000;

    private static readonly List<ArenaOpponent> rivals = ServerContent.Read<List<ArenaOpponent>>("Arena");

    public void RegisterHandlers(GameServer server)
    {
        AssignOldPoints(server);
        server.AddLoginHandler(static (player, login) => login.onlineArenaInfo = Describe(player));
        server.HandleRequest<C2SOnlineArenaInfo, S2COnlineArenaInfo>(
            ProtoIdDefine.ONLINE_ARENA_INFO, static (player, _) =>
            {
                player.GetData<ArenaRecord>().Untold = null;
                return Describe(player);
            });
        server.HandleRequest<C2SOnlineArenaRankList, S2COnlineArenaRankList>(
            ProtoIdDefine.ONLINE_ARENA_RANK_LIST, (player, _) => CreateRankList(server, player));
        server.HandleRequest<C2SOnlineArenaMatch, S2COnlineArenaMatch>(
            ProtoIdDefine.ONLINE_ARENA_MATCH, (player, request) =>
            {
                if (server.Matches.Find(player) is { IsOver: false })
                {
                    throw new RequestRejectedException("您的上一场战斗还没有结束。");
                }

                FightBuilder.FindShips(player, request.fleetId); // check now, or the opponent's request is refused later
                var connectedPlayers = server.Matches.PackageFolder is null ? []
                    : server.Players.All.Where(other => other != player && other.Connection is not null).ToList();
                var searchTime = connectedPlayers.Count > 0 || server.Matches.AwaitsPlayers ? LongSearchTime : SearchTime;
                (player.Get<OpponentSearch>().EndTime, player.Get<OpponentSearch>().FleetId) =
                    (GameServer.Now + searchTime, request.fleetId);
                if (connectedPlayers.Find(static other => other.Get<OpponentSearch>().EndTime > 0) is { } opponent)
                {
                    StartMatch(server, opponent, player);
                }

                return new S2COnlineArenaMatch { time = searchTime / 1000 };
            });
        server.HandleRequest<C2SOnlineArenaCancleMatch, S2COnlineArenaCancleMatch>(
            ProtoIdDefine.ONLINE_ARENA_CANCLE_MATCH, static (player, _) =>
            {
                var search = player.Get<OpponentSearch>();
                var wasSearching = search.EndTime != 0;
                search.EndTime = 0;
                return new S2COnlineArenaCancleMatch { result = wasSearching };
            });
        server.HandleRequest<C2SOnlineArenaChat, S2COnlineArenaChat>(
            ProtoIdDefine.ONLINE_ARENA_CHAT, (player, request) =>
            {
                if (server.Matches.Find(player) is { } match)
                {
                    match.SendChat(player, request.content);
                }
                else
                {
                    player.Get<OpponentSearch>().PendingEmote = (GameServer.Now + EmoteReplyDelay, request.content);
                }

                return new S2COnlineArenaChat { sendRoleId = Role.Describe(player).roleId, content = request.content };
            });
        server.Ticked += now =>
        {
            foreach (var player in server.Players.All)
            {
                BeginSeason(player, now);
                Tick(player, player.Get<OpponentSearch>(), now);
            }
        };
    }

    /// <summary>
    /// The player's opponent in the arena. If none was searched for, picks the simulated player with the nearest score.
    /// </summary>
    public static SimplePlayer GetOpponentProfile(Player player)
    {
        var opponent = player.Get<OpponentSearch>().Opponent ??= FindNearestRival(player);
        return new SimplePlayer { roleName = opponent.name, iconId = opponent.iconId,
            arenaLevel = opponent.score / PointsPerLevel };
    }

    /// <summary>A simulated ally with about the player's score, and the enemy plan that lists the ally's ships.</summary>
    public static (SimplePlayer Role, int Plan) FindAlly(Player player)
    {
        var ally = FindNearestRival(player);
        return (Describe(ally), ally.enemyPlanId);
    }

    /// <summary>Enemy plan with the ships of the player's simulated opponent, and their level. 0 without an opponent.</summary>
    public static (int Plan, int Level) GetOpponentFleet(Player player) =>
        player.Get<OpponentSearch>().Opponent is { } opponent ? (opponent.enemyPlanId, opponent.level) : default;

    /// <summary>Updates the player's score after a fight in the arena.</summary>
    public static OnlineArenaFightResult UpdateScore(Player player, BattleResultTypeEnum result)
    {
        var search = player.Get<OpponentSearch>();
        if (search.Opponent is { } opponent)
        {
            Chat.CommentOnFight(player, Describe(opponent), result == BattleResultTypeEnum.Victory);
            search.Opponent = null;
        }

        var record = player.GetData<ArenaRecord>();
        var pointChange = result switch
        {
            BattleResultTypeEnum.Victory => PointsPerFight,
            BattleResultTypeEnum.Dogfall => 0,
            _ => -Math.Min(PointsPerFight, record.Points),
        };
        record.Points += pointChange;
        record.IsFighting = false;
        if (result == BattleResultTypeEnum.Victory)
        {
            Fights.GiveNewestMissionExp(player);
            Tasks.CountAction(player, ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT);
        }

        return Describe(player, result, pointChange);
    }

    public static OnlineArenaFightResult Describe(Player player, BattleResultTypeEnum result, int pointChange) => new()
    {
        vectory = result == BattleResultTypeEnum.Victory ? 1 : 0,
        score = player.GetData<ArenaRecord>().Points, upScore = pointChange,
    };

    /// <summary>The player's profile as an opponent sees it, including the arena level.</summary>
    public static SimplePlayer GetFighterProfile(Player player)
    {
        var role = Role.Describe(player);
        role.arenaLevel = player.GetData<ArenaRecord>().Points / PointsPerLevel;
        return role;
    }

    public static int GetScore(Player player) => player.GetData<ArenaRecord>().Points;

    private static S2COnlineArenaInfo Describe(Player player)
    {
        BeginSeason(player, GameServer.Now);
        var record = player.GetData<ArenaRecord>();
        return new S2COnlineArenaInfo
        {
            totalScore = record.Points, seasonStartTime = GetStartDate(record.Season), seasonEndTime =
                GetStartDate(record.Season + 1),
        };

        static int GetStartDate(int season) => (int)(GameServer.ToDate(season * SeasonLength) / 1000);
    }

    private static int GetSeason(long now) => (int)(now / SeasonLength);

    /// <summary>
    /// Assigns points from before seasons existed to the current season. Otherwise players who never return would
    /// lead the ranking forever.
    /// </summary>
    private static void AssignOldPoints(GameServer server)
    {
        foreach (var player in server.Players.FindPlayersWith<ArenaRecord>())
        {
            if (player.GetData<ArenaRecord>() is { Season: 0 } record)
            {
                record.Season = GetSeason(GameServer.Now);
                player.Save();
            }
        }
    }

    /// <summary>Resets the player's score when a new season has begun, and sends a mail with the old score.</summary>
    private static void BeginSeason(Player player, long now)
    {
        var (record, season) = (player.GetData<ArenaRecord>(), GetSeason(now));
        var points = record.GetPointsInSeason(season);
        if (record.Points != points)
        {
            Mails.Send(
                player, PlayerLanguage.CombineLanguages("竞技场", "The arena"),
                PlayerLanguage.CombineLanguages("新赛季开始了", "A new season has begun"),
                PlayerLanguage.CombineLanguages(
                    $"您上赛季的最终积分为 {record.Points} 分。新赛季里，您从 {InitialScore} 分重新开始。",
                    $"Your last season ended with {record.Points} points. In the new one you begin at {InitialScore}."));
        }

        if (record.Season != season && !player.Get<OpponentSearch>().IsClientReady)
        {
            // The player left a fight in an earlier season, whose points no longer count.
            (record.IsFighting, record.Untold) = (false, null);
        }

        (record.Points, record.Season) = (points, season);
    }

    /// <summary>The best players, both real and simulated, and the player's own entry.</summary>
    private static S2COnlineArenaRankList CreateRankList(GameServer server, Player player)
    {
        var currentSeason = GetSeason(GameServer.Now); // some saved scores are still from an earlier season
        var ranking = server.Players.FindPlayersWith<ArenaRecord>()
            .Select(rankedPlayer => (
                Points: rankedPlayer.GetData<ArenaRecord>().GetPointsInSeason(currentSeason), Who: (object)rankedPlayer))
            .Concat(rivals.Select(static opponent => (Points: opponent.score, Who: (object)opponent)))
            .OrderByDescending(static entry => entry.Points)
            .Select(static (entry, index) => (Rank: index + 1, entry.Points, entry.Who))
            .Where(entry => entry.Rank <= MaxRankingLength || entry.Who == player)
            .Select(static entry => new RankData
            {
                rank = entry.Rank, score = entry.Points,
                player = entry.Who is Player realPlayer ? Role.Describe(realPlayer) : Describe((ArenaOpponent)entry.Who),
            }).ToList();
        return new S2COnlineArenaRankList
        {
            rankData = ranking, myRankData = ranking.Find(entry => entry.player!.roleId == player.AccountId),
        };
    }

    private static SimplePlayer Describe(ArenaOpponent opponent) => new() { roleName = opponent.name, iconId = opponent.iconId };

    private static void Tick(Player player, OpponentSearch search, long now)
    {
        if (search.EndTime > 0 && search.EndTime <= now)
        {
            search.EndTime = 0;
            MatchWithComputer(player, search);
        }

        if (search.PendingEmote is var (time, content) && time <= now)
        {
            // Simulated opponents send back the same emote.
            search.PendingEmote = null;
            player.Push(ProtoIdDefine.ONLINE_ARENA_CHAT, new S2COnlineArenaChat { content = content });
        }
    }

    private static ArenaOpponent FindNearestRival(Player player)
    {
        var points = player.GetData<ArenaRecord>().Points;
        return rivals.MinBy(opponent => Math.Abs(opponent.score - points))!;
    }

    /// <summary>Starts a match between two players who are both searching.</summary>
    private static void StartMatch(GameServer server, Player first, Player second)
    {
        // Chance decides who starts on which side. Depending on the fleets, one side wins up to 60 % of the fights between
        // equal ones.
        Player[] players = [first, second];
        Random.Shared.Shuffle(players);
        var match = server.Matches.Add([.. players.Select(static player => (player, player.Get<OpponentSearch>().FleetId))]);
        Array.ForEach(players, match.SendOpponent);
    }

    /// <summary>Ends the player's search, and sends the opponent's profile and ships.</summary>
    public static void SendOpponent(Player opponent, Player player, IEnumerable<FightShip> ships)
    {
        player.Get<OpponentSearch>().EndTime = 0;
        var role = Role.Describe(opponent);
        player.Push(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, new S2COnlineArenaMatchResult
        {
            score = opponent.GetData<ArenaRecord>().Points, head = role.iconId, nickName = role.roleName ?? "", legion = "",
            legionLogo = new LegionLogo(),
            shipIdLevels =
            [
                .. ships.Select(static (ship, i) =>
                    new ShipIdLevel { pos = i + 1, id = ship.@base!.defineId, level = ship.level }),
            ],
        });
    }

    private static void MatchWithComputer(Player player, OpponentSearch search)
    {
        var opponent = search.Opponent = FindNearestRival(player);
        player.Push(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, new S2COnlineArenaMatchResult
        {
            score = opponent.score, head = opponent.iconId, nickName = opponent.name, legion = "", legionLogo = new LegionLogo(),
            shipIdLevels =
            [
                .. FightTables.Enemies.Where(enemy => enemy.enemyPlanId == opponent.enemyPlanId).Select((enemy, i) =>
                    new ShipIdLevel
                    {
                        pos = i + 1, id = enemy.spaceshipId,
                        level = FightTables.GetDisplayedLevel(enemy.spaceshipId, opponent.level),
                    }),
            ],
        });
    }

    /// <param name="level">Level of all ships and devices.</param>
    private sealed record ArenaOpponent(string name, int iconId, int score, int enemyPlanId, int level = 1);

    private sealed class OpponentSearch
    {
        /// <summary>Server time at which the search ends; 0 while not searching.</summary>
        public long EndTime;
        public int FleetId;

        /// <summary>
        /// True once the client has been ready in this session. At that moment, a fight that the player had left is settled.
        /// </summary>
        public bool IsClientReady;
        public ArenaOpponent? Opponent;

        /// <summary>Emote that a simulated opponent will send back, and the server time for it.</summary>
        public (long Time, string Content)? PendingEmote;
    }

    private sealed class ArenaRecord
    {
        [JsonIgnore(Condition = JsonIgnoreCondition.Never)] // otherwise 0 isn't saved, and is loaded as InitialScore
        public int Points = InitialScore;

        /// <summary>Season in which the points were won; 0 in data from before seasons existed.</summary>
        public int Season;

        public int GetPointsInSeason(int season) => Season == 0 || Season == season ? Points : InitialScore;

        /// <summary>
        /// True while a fight with a simulated opponent is in progress, and after leaving one with a player whose result the
        /// server never learnt. If still true at the next login, the player has left that fight.
        /// </summary>
        public bool IsFighting;

        /// <summary>Score change of a fight that ended while the player was away; null once the player knows.</summary>
        public int? Untold;
    }
}
