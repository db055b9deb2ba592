using System.Collections.Concurrent;
using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Fights battles to their end, one after the other, in the second world that is its own.</summary>
internal sealed class FleetFightDesk
{
    /// <summary>In the place of a battle's number: ends the work.</summary>
    public const long Closing = 0;

    /// <summary>The share of a ship that has lost nothing.</summary>
    public const int Whole = 10_000;

    private static readonly SPHpTypeEnum[] kinds =
    [
        SPHpTypeEnum.StructureHp, SPHpTypeEnum.ArmorHpHead, SPHpTypeEnum.ArmorHpTail, SPHpTypeEnum.ArmorHpLeft,
        SPHpTypeEnum.ArmorHpRight,
    ];

    private readonly BlockingCollection<(long Number, byte[] Fight)> fights = [];
    private readonly Action<long, int[], byte[]> answer;

    private FleetFightDesk(Action<long, int[], byte[]> answer) => this.answer = answer;

    /// <summary>Opens one, and returns where battles go with their numbers.</summary>
    /// <param name="cache">See <see cref="GameServer.Cache"/>.</param>
    /// <param name="answer">
    /// Gets the number, what each ship of the battle has left, and the record of it. Without a result all is as before.
    /// </param>
    /// <param name="log">Takes the lines of this world's log, and whether they tell of errors.</param>
    public static Action<long, byte[]> Open(
        string package, string? cache, Action<long, int[], byte[]> answer, Action<bool, string> log)
    {
        SecondWorld.Log(log);
        var desk = new FleetFightDesk(answer);
        var thread = new Thread(() => desk.Run(package, cache))
        {
            // The player's own game comes first.
            IsBackground = true, Name = nameof(FleetFightDesk), Priority = ThreadPriority.BelowNormal,
        };
        thread.Start();
        return (number, fight) =>
        {
            desk.fights.Add((number, fight));
            if (number == Closing)
            {
                thread.Join(SecondWorld.LongestEnd);
            }
        };
    }

    private void Run(string package, string? cache)
    {
        try
        {
            using var world = new SeededBattle(package, cache);
            FightAll(world);
        }
        catch (Exception error)
        {
            // Whoever waits, or comes later, hears that nobody has won.
            EngineLog.Exception(error, nameof(FleetFightDesk));
            while (fights.Take() is { Number: not Closing } next)
            {
                answer(next.Number, [], []);
            }
        }
    }

    private void FightAll(SeededBattle world)
    {
        while (fights.Take() is { Number: not Closing } next)
        {
            var (shares, record) = (Array.Empty<int>(), Array.Empty<byte>());
            try
            {
                BattleRecorder.Keeper = log => record = RecordFile.Write(log);
                shares = Fight(world, ProtobufNetUtil.Decode<S2CFightEnter>(next.Fight));
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, nameof(FleetFightDesk));
            }

            answer(next.Number, shares, record);
        }
    }

    /// <summary>Fights a battle to its end, and tells what each ship has left.</summary>
    public static int[] Fight(SeededBattle world, S2CFightEnter fight)
    {
        try
        {
            BattleTables.SetRole(fight.leaderId);
            world.Begin(fight, fight.seed);
            SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)
                ?.ForEach(static ship => ship.SetIsAutoTriggerTacticalDevice(true));
            world.RunToEnd();
            var report = FightReport.Write();
            BattleRecorder.Finish(new S2CFightOver
            {
                winner = report.winner, useTime = report.useTime, lastMissionType = report.lastMissionType,
                shipEndData = Fights.Describe(fight, report.shipEndData), fightPlayer = fight.player,
            });
            return [.. fight.ship.Select(static ship => ShareOf(ship.@base!.entityId))];
        }
        finally
        {
            SeededBattle.Leave();
        }
    }

    private static int ShareOf(int shipId)
    {
        if (EntityManager.Instance.Get(shipId) is not Spaceship ship || ship.GetCurHp(SPHpTypeEnum.StructureHp) <= 0)
        {
            return 0;
        }

        var (left, most) = (kinds.Sum(ship.GetCurHp), kinds.Sum(ship.GetMaxHp));
        return Math.Max(1, (int)((long)left * Whole / most));
    }
}
