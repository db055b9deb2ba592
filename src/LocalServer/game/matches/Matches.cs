namespace FleetClient.LocalServer;

/// <summary>All battles between players that are in progress.</summary>
public sealed class Matches : IDisposable
{
    private const int ArenaBattleId = 10010;

    private readonly GameServer server;
    private readonly List<Match> matches = [];

    /// <summary>Each referee with the match that it judged last. It is reused when that match is over.</summary>
    private readonly Dictionary<Referee, Match> referees = [];

    internal Matches(GameServer server)
    {
        this.server = server;
        server.Ticked += Tick;
    }

    /// <summary>Content folder for the referees, such as out/content/app. If null, players can't fight each other.</summary>
    public string? PackageFolder { get; set; }

    /// <summary>Called for each fight that ended with a result, once per player.</summary>
    public Action<BattleNews>? OnBattleEnded { get; set; }

    /// <summary>Whether more players are expected, which makes a longer search for an opponent worthwhile.</summary>
    public bool AwaitsPlayers { get; set; }

    public void Dispose()
    {
        foreach (var referee in referees.Keys)
        {
            referee.Dispose();
        }
    }

    internal Match? Find(Player player) => matches.Find(match => match.HasPlayer(player));

    /// <summary>Starts a match between two players, with the fleets that they chose.</summary>
    internal Match Add(params (Player Player, int FleetId)[] sides)
    {
        var match = new Match(
            [.. sides.Select(side => new Side(server, side.Player.AccountId))],
            FightBuilder.BuildMatch(ArenaBattleId, sides), GetReferee);
        matches.Add(match);
        return match;
    }

    /// <inheritdoc cref="Match.RecordLeavingHost"/>
    internal void RecordLeavingHost() => matches.ForEach(static match => match.RecordLeavingHost());

    private Referee GetReferee(Match match)
    {
        var referee = referees.FirstOrDefault(static referee => referee.Value.IsOver).Key;

        // The referee only answers requests, so the variable is set before the callback runs.
        referee ??= new Referee(PackageFolder!, server.Cache, (exceptId, protoId, body) => server.RunUnderLock(() =>
        {
            referees[referee!].HandleRefereeMessage(exceptId, protoId, body);
            if (protoId == ProtoIdDefine.FIGHT_FINISHED)
            {
                // The referee has failed and can't be reused.
                referees.Remove(referee!);
            }
        }));
        referees[referee] = match;
        return referee;
    }

    private void Tick(long now)
    {
        matches.ForEach(match => match.Tick(now));
        matches.RemoveAll(static match => match.IsOver);
    }
}
