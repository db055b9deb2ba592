namespace FleetClient.LocalServer;

/// <summary>All battles between players that are under way.</summary>
public sealed class Matches : IDisposable
{
    private const int ArenaBattle = 10010;

    private readonly GameServer server;
    private readonly List<Match> matches = [];

    /// <summary>Each with the last match that he has judged.</summary>
    private readonly Dictionary<Referee, Match> referees = [];

    internal Matches(GameServer server)
    {
        this.server = server;
        server.Ticked += _ => Tick();
    }

    /// <summary>
    /// The content that battles are judged with, such as out/content/app. Without it players don't meet each other.
    /// </summary>
    public string? Package { get; set; }

    /// <summary>Told of each fight that has come to a result, once for each player.</summary>
    public Action<BattleNews>? HearOfBattle { get; set; }

    /// <summary>Whether others will come, so that it is worth to look longer for a rival.</summary>
    public bool AwaitsPlayers { get; set; }

    public void Dispose()
    {
        foreach (var referee in referees.Keys)
        {
            referee.Dispose();
        }
    }

    internal Match? Find(Player player) => matches.Find(match => match.Has(player));

    /// <summary>Brings two players together who are looked for with these fleets.</summary>
    internal Match Add(params (Player Player, int FleetId)[] sides)
    {
        var match = new Match(
            [.. sides.Select(side => new Side(server, side.Player.AccountId))],
            FightBuilder.BuildMatch(ArenaBattle, sides), FindReferee);
        matches.Add(match);
        return match;
    }

    private Referee FindReferee(Match match)
    {
        var referee = referees.FirstOrDefault(static one => one.Value.IsOver).Key;

        // He only speaks once he has been asked.
        referee ??= new Referee(Package!, server.Cache, (exceptId, protoId, body) => server.Do(() =>
        {
            referees[referee!].Hear(exceptId, protoId, body);
            if (protoId == ProtoIdDefine.FIGHT_FINISHED)
            {
                // Something has failed in his world.
                referees.Remove(referee!);
            }
        }));
        referees[referee] = match;
        return referee;
    }

    private void Tick()
    {
        matches.ForEach(static match => match.Tick());
        matches.RemoveAll(static match => match.IsOver);
    }
}
