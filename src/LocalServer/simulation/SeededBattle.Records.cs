using System.Globalization;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient.LocalServer;

// Recording and replaying of battles.
public sealed partial class SeededBattle
{
    /// <summary>Id and remaining hit points of each ship at the end of the last battle.</summary>
    public IReadOnlyList<string> ShipsLeft { get; private set; } = [];

    /// <summary>Id and remaining hit points of each asteroid at the end of the last battle.</summary>
    public IReadOnlyList<string> AsteroidsLeft { get; private set; } = [];

    /// <summary>Runs a battle to its end and passes the recording to a callback.</summary>
    public string Fight(int battleId, int seed, Action<LogData> keep, Action? afterFrame = null)
    {
        BattleRecorder.Keeper = keep;
        try
        {
            return Fight(battleId, seed, afterFrame);
        }
        finally
        {
            BattleRecorder.Keeper = null;
        }
    }

    /// <summary>Runs a replay to its end.</summary>
    /// <returns>Duration and number of remaining ships.</returns>
    /// <exception cref="InvalidOperationException">The tables don't contain the battle.</exception>
    public string Replay(LogData record, Action? afterFrame = null)
    {
        Until(static () => Clock.Frame % Rhythm == 0);
        time.Restart();
        var records = BattleRDataManager.Instance;
        records.SetS2CFightEnter(record.enterData);
        records.m_replayData = record;
        Enter(record.enterData);
        var player = Orv.Game.BattleScene?.GetComponent<ReplayComponent>();
        while (player is { isEnd: false })
        {
            RunFrames();
            afterFrame?.Invoke();
        }

        (ShipsLeft, AsteroidsLeft) = (DescribeShips(), DescribeAsteroids());
        var line = string.Create(CultureInfo.InvariantCulture,
            $"battle {record.enterData.battleId}, recorded: {BattleTimeManager.Instance.CurrentTimeF:0.0} s, "
            + $"{SPManager.Instance.GetAllAliveSPs()?.Count} of {ShipsLeft.Count} ships are left");
        Leave();
        return line;
    }

    private static List<string> DescribeAsteroids() =>
    [
        .. ElementManager.Instance.GetAllElement().OrderBy(static stone => stone.EntityId)
            .Select(static stone => $"{stone.EntityId}: {stone.GetAttribute(AttributeTypeEnum.ElementHp)}"),
    ];

    private static List<string> DescribeShips()
    {
        var records = BattleRDataManager.Instance;
        return
        [
            .. new[] { records.m_ownSideCampId, records.m_enemyCampId }
                .SelectMany(static campId => SPManager.Instance.GetSPs(campId) ?? [])
                .OrderBy(static ship => ship.EntityId)
                .Select(static ship => $"{ship.EntityId}: " + string.Join(' ', Enum.GetValues<SPHpTypeEnum>()
                    .Select(ship.GetCurHp))),
        ];
    }
}
