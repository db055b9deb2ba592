using System.Globalization;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient.LocalServer;

// Battles recorded, and played again.
public sealed partial class SeededBattle
{
    /// <summary>What was left of each ship at the end of the last battle: its number, then its points.</summary>
    public IReadOnlyList<string> ShipsLeft { get; private set; } = [];

    /// <summary>The same of its asteroids.</summary>
    public IReadOnlyList<string> AsteroidsLeft { get; private set; } = [];

    /// <summary>Fights one battle to its end, and hands out the record of it.</summary>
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

    /// <summary>Plays a recorded battle to its end.</summary>
    /// <returns>How long it took, and how many ships are left.</returns>
    /// <exception cref="InvalidOperationException">The tables have no such battle.</exception>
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
