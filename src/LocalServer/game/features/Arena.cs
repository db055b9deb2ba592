using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Who looks for a rival meets the next one who does, and they fight each other. While nobody else is there, it is the
/// nearest in points of those that are made up, whose ships are flown by the player's client.
/// </summary>
internal sealed class Arena : IGameFeature
{
    private const int FirstScore = 1000;
    private const int PointsOfLevel = 100;
    private const int Stake = 30;
    private const int SeasonDays = 28;
    private const int SearchTime = 3_000;

    /// <summary>While there are others who might look for somebody as well.</summary>
    private const int LongSearchTime = 60_000;
    private const int AnswerTime = 2_000;

    private static readonly List<Rival> Rivals = ServerContent.Read<List<Rival>>("Arena");

    public void Join(GameServer server)
    {
        server.AtLogin(static (player, login) => login.onlineArenaInfo = Describe(player));
        server.Answer<C2SOnlineArenaInfo, S2COnlineArenaInfo>(
            ProtoIdDefine.ONLINE_ARENA_INFO, static (player, _) => Describe(player));
        server.Answer<C2SOnlineArenaRankList, S2COnlineArenaRankList>(
            ProtoIdDefine.ONLINE_ARENA_RANK_LIST, static (player, _) => Rank(player));
        server.Answer<C2SOnlineArenaMatch, S2COnlineArenaMatch>(
            ProtoIdDefine.ONLINE_ARENA_MATCH, (player, request) =>
            {
                FightBuilder.FindShips(player, request.fleetId); // or whoever meets him is refused
                var others = server.Matches.Package is null ? []
                    : server.Players.All.Where(other => other != player && other.Line is not null).ToList();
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
                Tick(player, player.Get<Search>(), now);
            }
        };
    }

    /// <summary>Whom the player meets in the arena; the nearest in points when nobody has been looked for.</summary>
    public static SimplePlayer DescribeRival(Player player)
    {
        var rival = player.Get<Search>().Found ??= FindNearest(player);
        return new SimplePlayer { roleName = rival.name, iconId = rival.iconId, arenaLevel = rival.score / PointsOfLevel };
    }

    /// <summary>Somebody as strong as the player who comes along, with the plan that names the ships.</summary>
    public static (SimplePlayer Role, int Plan) FindComrade(Player player)
    {
        var one = FindNearest(player);
        return (new SimplePlayer { roleName = one.name, iconId = one.iconId }, one.enemyPlanId);
    }

    /// <summary>The enemies that the player's rival brings; none without a rival.</summary>
    public static int PlanOfRival(Player player) => player.Get<Search>().Found?.enemyPlanId ?? 0;

    /// <summary>Moves points after a battle against the rival.</summary>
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
        if (result == BattleResultTypeEnum.Victory)
        {
            Fights.LearnAsFromNewest(player);
        }

        return Describe(player, result, change);
    }

    public static OnlineArenaFightResult Describe(Player player, BattleResultTypeEnum result, int change) => new()
    {
        vectory = result == BattleResultTypeEnum.Victory ? 1 : 0,
        score = player.Own<ArenaRecord>().Points, upScore = change,
    };

    /// <summary>The player as a rival sees one.</summary>
    public static SimplePlayer DescribeFighter(Player player)
    {
        var role = Role.Describe(player);
        role.arenaLevel = player.Own<ArenaRecord>().Points / PointsOfLevel;
        return role;
    }

    private static S2COnlineArenaInfo Describe(Player player)
    {
        var today = (int)(GameServer.Now / 1000 / 86_400);
        var start = today - (today % SeasonDays);
        return new S2COnlineArenaInfo
        {
            totalScore = player.Own<ArenaRecord>().Points,
            seasonStartTime = start * 86_400, seasonEndTime = (start + SeasonDays) * 86_400,
        };
    }

    private static S2COnlineArenaRankList Rank(Player player)
    {
        var mine = new RankData { score = player.Own<ArenaRecord>().Points, player = Role.Describe(player) };
        var all = Rivals.Select(static rival => new RankData
        {
            score = rival.score, player = new SimplePlayer { roleName = rival.name, iconId = rival.iconId },
        }).Append(mine).OrderByDescending(static entry => entry.score).ToList();
        for (var i = 0; i < all.Count; i++)
        {
            all[i].rank = i + 1;
        }

        return new S2COnlineArenaRankList { rankData = all, myRankData = mine };
    }

    private static void Tick(Player player, Search search, long now)
    {
        if (search.Until > 0 && search.Until <= now)
        {
            search.Until = 0;
            Meet(player, search);
        }

        if (search.Emote is var (time, content) && time <= now)
        {
            // Made-up rivals answer in kind.
            search.Emote = null;
            player.Push(ProtoIdDefine.ONLINE_ARENA_CHAT, new S2COnlineArenaChat { content = content });
        }
    }

    private static Rival FindNearest(Player player)
    {
        var points = player.Own<ArenaRecord>().Points;
        return Rivals.MinBy(rival => Math.Abs(rival.score - points))!;
    }

    /// <summary>Two players have found each other.</summary>
    private static void Meet(GameServer server, Player first, Player second)
    {
        server.Matches.Add((first, first.Get<Search>().FleetId), (second, second.Get<Search>().FleetId));
        Introduce(first, second);
        Introduce(second, first);
    }

    private static void Introduce(Player rival, Player player)
    {
        player.Get<Search>().Until = 0;
        var role = Role.Describe(rival);
        player.Push(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, new S2COnlineArenaMatchResult
        {
            score = rival.Own<ArenaRecord>().Points, head = role.iconId, nickName = role.roleName ?? "", legion = "",
            legionLogo = new LegionLogo(),
            shipIdLevels =
            [
                .. FightBuilder.FindShips(rival, rival.Get<Search>().FleetId).Select(static (ship, i) =>
                    new ShipIdLevel { pos = i + 1, id = ship.defineId, level = ship.level }),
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
                .. FightTables.Enemies.Where(enemy => enemy.enemyPlanId == rival.enemyPlanId).Select(static (enemy, i) =>
                    new ShipIdLevel { pos = i + 1, id = enemy.spaceshipId, level = 1 }),
            ],
        });
    }

    private sealed record Rival(string name, int iconId, int score, int enemyPlanId);

    private sealed class Search
    {
        /// <summary>When somebody is found; 0 while nobody is looked for.</summary>
        public long Until;
        public int FleetId;
        public Rival? Found;

        /// <summary>What the rival will send back, and when.</summary>
        public (long Time, string Content)? Emote;
    }

    private sealed class ArenaRecord
    {
        public int Points = FirstScore;
    }
}
