using System.Collections.Concurrent;
using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Worker thread that runs battles to their end, one after the other. It has its own load context
/// (<see cref="IsolatedLoadContext"/>), so its singletons are separate from those of the player's game.
/// </summary>
internal sealed class FleetFightWorker
{
    /// <summary>Battle id that stops the worker.</summary>
    public const long StopBattleId = 0;

    /// <summary>Remaining hit points of an undamaged ship, in ten-thousandths.</summary>
    public const int FullHitPoints = 10_000;

    private static readonly SPHpTypeEnum[] hitPointTypes =
    [
        SPHpTypeEnum.StructureHp, SPHpTypeEnum.ArmorHpHead, SPHpTypeEnum.ArmorHpTail, SPHpTypeEnum.ArmorHpLeft,
        SPHpTypeEnum.ArmorHpRight,
    ];

    private readonly BlockingCollection<(long Number, byte[] Fight)> queuedFights = [];
    private readonly Action<long, int[], byte[][]> onResult;

    private FleetFightWorker(Action<long, int[], byte[][]> onResult) => this.onResult = onResult;

    /// <summary>Starts a worker. Returns the method that queues a battle with its id.</summary>
    /// <param name="cache">See <see cref="GameServer.Cache"/>.</param>
    /// <param name="onResult">
    /// Gets the battle id, the remaining hit points of each ship in ten-thousandths, and a replay for each player. If the
    /// battle failed, there are no hit points, and the ships keep what they had.
    /// </param>
    /// <param name="onLogLine">Gets the log lines of the worker's load context, and whether they are errors.</param>
    public static Action<long, byte[]> StartWorker(
        string package, string? cache, Action<long, int[], byte[][]> onResult, Action<bool, string> onLogLine)
    {
        IsolatedLoadContext.ForwardLog(onLogLine);
        var worker = new FleetFightWorker(onResult);
        var thread = new Thread(() => worker.Run(package, cache))
        {
            // The player's own game has priority.
            IsBackground = true, Name = nameof(FleetFightWorker), Priority = ThreadPriority.BelowNormal,
        };
        thread.Start();
        return (battleId, fight) =>
        {
            worker.queuedFights.Add((battleId, fight));
            if (battleId == StopBattleId)
            {
                thread.Join(IsolatedLoadContext.MaxUnloadTime);
            }
        };
    }

    private void Run(string package, string? cache)
    {
        try
        {
            using var simulation = new SeededBattle(package, cache);
            FightAll(simulation);
        }
        catch (Exception error)
        {
            // Report all waiting and future battles as failed, so that nobody waits forever.
            EngineLog.Exception(error, nameof(FleetFightWorker));
            while (queuedFights.Take() is { Number: not StopBattleId } nextFight)
            {
                onResult(nextFight.Number, [], []);
            }
        }
    }

    private void FightAll(SeededBattle simulation)
    {
        while (queuedFights.Take() is { Number: not StopBattleId } nextFight)
        {
            var (hitPoints, replays) = (Array.Empty<int>(), Array.Empty<byte[]>());
            try
            {
                BattleRecorder.OnRecorded = log => replays = WriteReplays(log);
                hitPoints = RunFight(simulation, ProtobufNetUtil.Decode<S2CFightEnter>(nextFight.Fight));
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, nameof(FleetFightWorker));
            }

            onResult(nextFight.Number, hitPoints, replays);
        }
    }

    /// <summary>Runs a battle to its end. Returns the remaining hit points of each ship in ten-thousandths.</summary>
    public static int[] RunFight(SeededBattle simulation, S2CFightEnter fight)
    {
        try
        {
            BattlePlayerManager.Instance.TreatsSidesAlike = true;
            BattleTables.SetRoleId(fight.leaderId);
            simulation.Begin(fight, fight.seed);
            SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)
                ?.ForEach(static ship => ship.SetIsAutoTriggerTacticalDevice(true));
            simulation.RunToEnd();
            var hitPoints = fight.ship.ConvertAll(static ship => GetRemainingHitPoints(ship.@base!.entityId));
            var report = FightReportFactory.Create();
            BattleRecorder.Finish(new S2CFightOver
            {
                winner = (int)FindResult(fight, hitPoints), useTime = report.useTime, lastMissionType = report.lastMissionType,
                shipEndData = Fights.CreateShipResults(fight, report.shipEndData), fightPlayer = fight.player,
            });
            return [.. hitPoints];
        }
        finally
        {
            SeededBattle.EndBattle();
            BattlePlayerManager.Instance.TreatsSidesAlike = false;
        }
    }

    /// <summary>
    /// The first player's result, by the same rule as on the map: if both fleets have ships left, nobody has won.
    /// </summary>
    private static BattleResultTypeEnum FindResult(S2CFightEnter fight, List<int> hitPoints)
    {
        var survivors = fight.ship.Where((_, i) => hitPoints[i] > 0).ToLookup(ship => ship.@base!.ownerId == fight.leaderId);
        return (survivors[true].Any(), survivors[false].Any()) switch
        {
            (true, false) => BattleResultTypeEnum.Victory,
            (false, true) => BattleResultTypeEnum.Failure,
            _ => BattleResultTypeEnum.Dogfall,
        };
    }

    /// <summary>Writes a replay for each player, from the player's own point of view. Guards get none.</summary>
    private static byte[][] WriteReplays(LogData battleLog)
    {
        var result = ProtobufNetUtil.Decode<S2CFightOver>(battleLog.overBytes);
        return
        [
            .. battleLog.enterData.player.Select(static player => player.@base!.roleId)
                .Where(static roleId => roleId is not (FightBuilder.EnemyRoleId or FightBuilder.Guards)).Select((roleId, i) =>
                {
                    battleLog.roleId = roleId;
                    battleLog.overBytes = ProtobufNetUtil.Serialize(Fights.CreateResultFor(roleId, isFirst: i == 0, result));
                    return ReplayFile.Write(battleLog);
                }),
        ];
    }

    private static int GetRemainingHitPoints(int shipId)
    {
        if (EntityManager.Instance.Get(shipId) is not Spaceship ship || ship.GetCurHp(SPHpTypeEnum.StructureHp) <= 0)
        {
            return 0;
        }

        var (remaining, max) = (hitPointTypes.Sum(ship.GetCurHp), hitPointTypes.Sum(ship.GetMaxHp));
        return Math.Max(1, (int)((long)remaining * FullHitPoints / max));
    }
}
