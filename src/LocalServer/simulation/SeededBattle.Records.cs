using System.Globalization;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient.LocalServer;

// Recording and replaying of battles.
public sealed partial class SeededBattle
{
    /// <summary>Id and remaining hit points of each ship at the end of the last battle.</summary>
    public IReadOnlyList<string> FinalShips { get; private set; } = [];

    /// <summary>Id and remaining hit points of each asteroid at the end of the last battle.</summary>
    public IReadOnlyList<string> FinalAsteroids { get; private set; } = [];

    /// <summary>Runs a battle to its end and passes the recording to a callback.</summary>
    public string RunBattle(int battleId, int seed, Action<LogData> onRecorded, Action? afterFrame = null)
    {
        BattleRecorder.OnRecorded = onRecorded;
        try
        {
            return RunBattle(battleId, seed, afterFrame);
        }
        finally
        {
            BattleRecorder.OnRecorded = null;
        }
    }

    /// <summary>Runs a replay to its end.</summary>
    /// <returns>Duration and number of remaining ships.</returns>
    /// <exception cref="InvalidOperationException">The tables don't contain the battle.</exception>
    public string Replay(LogData replay, Action? afterFrame = null)
    {
        Until(static () => Clock.Frame % Rhythm == 0);
        simulatedTime.Restart();
        var battleData = BattleRDataManager.Instance;
        battleData.SetS2CFightEnter(replay.enterData);
        battleData.m_replayData = replay;
        Enter(replay.enterData);
        var replayPlayer = Orv.Game.BattleScene?.GetComponent<ReplayComponent>();
        while (replayPlayer is { isEnd: false })
        {
            RunFrames();
            afterFrame?.Invoke();
        }

        (FinalShips, FinalAsteroids) = (GetShipStates(), GetAsteroidStates());
        var summary = string.Create(CultureInfo.InvariantCulture,
            $"battle {replay.enterData.battleId}, recorded: {BattleTimeManager.Instance.CurrentTimeF:0.0} s, "
            + $"{SPManager.Instance.GetAllAliveSPs()?.Count} of {FinalShips.Count} ships are left");
        EndBattle();
        return summary;
    }

    private static List<string> GetAsteroidStates() =>
    [
        .. ElementManager.Instance.GetAllElement().OrderBy(static asteroid => asteroid.EntityId)
            .Select(static asteroid => $"{asteroid.EntityId}: {asteroid.GetAttribute(AttributeTypeEnum.ElementHp)}"),
    ];

    private static List<string> GetShipStates()
    {
        var battleData = BattleRDataManager.Instance;
        return
        [
            .. new[] { battleData.m_ownSideCampId, battleData.m_enemyCampId }
                .SelectMany(static campId => SPManager.Instance.GetSPs(campId) ?? [])
                .OrderBy(static ship => ship.EntityId)
                .Select(static ship => $"{ship.EntityId}: " + string.Join(' ', Enum.GetValues<SPHpTypeEnum>()
                    .Select(ship.GetCurHp))),
        ];
    }
}
