using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Battles;

public sealed class RecordedBattleTests
{
    /// <summary>Battles with torpedoes and beams, with enemies that arrive later, and with all enemies present at once.</summary>
    [Theory]
    [InlineData(10001, 7)]
    [InlineData(10002, 1)]
    [InlineData(10010, 7)]
    public void ReplayEndsLikeTheBattle(int battleId, int seed)
    {
        using var trial = new SeededBattle(SampleContent.Package);
        LogData? record = null;
        trial.Fight(battleId, seed, log => record = log);
        var (ships, asteroids) = (trial.FinalShips, trial.FinalAsteroids);
        Assert.Contains(ships, static ship => ship.Contains(": 0 "));
        var result = ProtobufNetUtil.Decode<S2CFightOver>(record!.overBytes);
        Assert.Contains(result.shipEndData, ship => ship.ownerId == record.roleId);

        trial.Replay(ReplayFile.Read(ReplayFile.Write(record)));
        Assert.Equal(ships, trial.FinalShips);
        Assert.Equal(asteroids, trial.FinalAsteroids);
    }

    /// <summary>Covers a ship that is sent home, temporary effects and colliding ships.</summary>
    [Fact]
    public void ReplayRepeatsRetreatsEffectsAndCollisions()
    {
        using var trial = new SeededBattle(SampleContent.Package);
        LogData? record = null;
        var (effects, presence, contacts) = (0, 0, 0);
        void Count()
        {
            var ships = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!;
            effects += SPManager.Instance.GetAllAliveSPs()!.Sum(static ship => ship.GetBuffIds()!.Count);
            presence += ships.Count(static ship => ship.IsExist());
            contacts += ships.Count(static ship => ship.IsCollisionSP());
        }

        var clock = BattleTimeManager.Instance;
        trial.Fight(10002, 3, log => record = log, () =>
        {
            Count();
            if (clock.CurrentTime < 1000)
            {
                // Simulates a player who took 30 s to place his ships.
                clock.ChangeState(BattleTimeStateEnum.None);
                clock.SyncServerTime(30_000, 0, 0, 0);
                clock.ChangeState(BattleTimeStateEnum.Fighting);
            }
            else if (clock.GetFightingCumulativeTimeInt() == 10)
            {
                SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0]
                    .SetEngineControlState(EngineControlStateEnum.Retreat);
            }
        });
        var fought = (effects, presence, contacts);
        (effects, presence, contacts) = (0, 0, 0);
        trial.Replay(record!, Count);

        // The clocks of battle and replay differ by a frame or two. Contacts are shorter, because the replay shows touching hulls
        // where the battle has already pushed them apart.
        Assert.InRange(effects, fought.effects * 0.98f, fought.effects * 1.02f);
        Assert.InRange(presence, fought.presence * 0.998f, fought.presence * 1.002f);
        Assert.InRange(contacts, fought.contacts * 0.5f, fought.contacts * 1.1f);
    }

    /// <summary>
    /// Covers kills by drones, late enemies, a rammed shield, a taunted ship and the warning line of a main gun.
    /// </summary>
    [Fact]
    public void ReplayRepeatsMessagesDamageAndTargets()
    {
        using var trial = new SeededBattle(SampleContent.Package);
        var (notes, warned) = (new List<string>(), 0);
        void Note(BattleNoteTypeEnum type, string text) => notes.Add($"{type} {text}");
        void Damage(DamageData hurt) => notes.Add($"{hurt.ownerEI} loses {hurt.changeValue}");
        void Aim(int shipId, int oldTargetId, int targetId) => notes.Add($"{shipId} attacks {targetId}");
        BattleEvents.NoteAdded.Listen(Note);
        BattleEvents.Damage.Listen(Damage);
        BattleEvents.TargetChanged.Listen(Aim);

        int[] carriers = [2023, 2023, 2111], raiders = [2101, 2102, 2101];
        Compare(() => trial.Begin(TestFights.BuildFleetBattle(carriers, raiders, roleId: 1), seed: 5), seconds: 25);
        Compare(() => trial.Begin(10002, seed: 1), seconds: 35);
        Compare(() => trial.Begin(10013, seed: 7), seconds: 21);
        Compare(() => trial.Begin(10005, seed: 7), seconds: 8);

        const int Gunship = 2031, Gun = 1101, Target = 2103;
        void Warn() => warned += SPManager.Instance.GetAllAliveSPs()!.Count(static ship => ship.IsSTHLineShown);
        var record = Record(
            () => trial.Begin(TestFights.BuildFiringRange(Gunship, Gun, Target, roleId: 1), seed: 5), seconds: 10, Warn);
        var fought = warned;
        warned = 0;
        trial.Replay(record, Warn);
        Assert.InRange(fought, 1, 200);
        Assert.InRange(warned, fought - 2, fought + 2);

        void Compare(Action begin, float seconds)
        {
            notes.Clear();
            var record = Record(begin, seconds, null);
            var told = notes.ToArray();
            Assert.NotEmpty(told);
            notes.Clear();
            trial.Replay(record);
            Assert.Equal(told, notes);
        }

        LogData Record(Action begin, float seconds, Action? afterFrame)
        {
            LogData? record = null;
            BattleRecorder.OnRecorded = log => record = log;
            begin();
            var own = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0];
            while (BattleTimeManager.Instance.CurrentTimeF < seconds)
            {
                trial.RunFrames();
                afterFrame?.Invoke();
                if (afterFrame is not null && warned == 0)
                {
                    own.SetTargetSP(SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)![0], isForce: true);
                    own.TriggerTacticalMainArtilleryByAI();
                }
            }

            BattleRecorder.Finish(new S2CFightOver());
            BattleRecorder.OnRecorded = null;
            SeededBattle.Leave();
            return record!;
        }
    }

    [Fact]
    public void ReplayContainsTheShipsOfAnAlly()
    {
        using var trial = new SeededBattle(SampleContent.Package);
        var fight = TestFights.BuildFleetBattle([2023, 2111], [2101], roleId: 1);
        fight.fightType = FightType.Multiverse;
        fight.ship[0].@base!.ownerId = 3;
        LogData? record = null;
        BattleRecorder.OnRecorded = log => record = log;
        trial.Begin(fight, seed: 5);
        trial.RunFrames(10);
        BattleRecorder.Finish(new S2CFightOver());
        BattleRecorder.OnRecorded = null;
        SeededBattle.Leave();

        trial.Replay(record!);
        Assert.Contains(trial.FinalShips, ship => ship.StartsWith($"{fight.ship[0].@base!.entityId}:"));
        Assert.Equal((int)CampId.FriendRobot, record!.enterData!.ship[0].@base!.campId); // otherwise listed as the player's
    }

    /// <summary>The replay ends with the fight, so damage after that must not reach the players.</summary>
    [Fact]
    public void PlayersOfARefereedFightSeeTheSameDamageAsTheReplay()
    {
        using var trial = new SeededBattle(SampleContent.Package);
        var sent = new List<(int ProtoId, byte[] Body)>();
        var outbox = new Outbox((_, protoId, body) => sent.Add((protoId, body)));
        var battle = new RefereedBattle(trial, TestFights.BuildFleetBattle([2023], [2101], roleId: 1), outbox);
        battle.Take(0, ProtoIdDefine.FIGHT_PLAYER_EXIT, ProtobufNetUtil.Serialize(new S2CFightPlayerExit { roleId = { 1 } }));
        for (var frame = 0; frame < 10; frame++)
        {
            JudgeEvents.DamagedByBuff.Raise(new S2CBuffDamage { buffDamage = { new BuffDamage { targetId = -1 } } });
            battle.RunFrame();
        }

        outbox.Send();
        battle.End();
        var seen = sent.TakeWhile(static one => one.ProtoId != ProtoIdDefine.FIGHT_OVER)
            .Where(static one => one.ProtoId == ProtoIdDefine.FIGHT_BUFF_DAMAGE)
            .Sum(static one => ProtobufNetUtil.Decode<S2CBuffDamage>(one.Body).buffDamage.Count);
        var record = ProtobufNetUtil.Decode<LogData>(sent.Single(static one => one.ProtoId == RefereeWorker.ReplayMessage).Body);
        var recorded = record.frame.Sum(static frame =>
            frame.action.Count(static action => action.type == LogActionType.AT_BuffDamage));
        Assert.Equal(recorded, seen);
    }

    /// <summary>The first file would play endlessly, the second would fill the memory.</summary>
    [Fact]
    public void ImpossibleReplayFilesAreRejected()
    {
        var file = ReplayFile.Write(
            new LogData { enterData = new S2CFightEnter(), frame = { new LogFrame { index = int.MaxValue } } });
        Assert.Contains("2147483647", Assert.Throws<InvalidDataException>(() => ReplayFile.Read(file)).Message);
        Assert.Throws<InvalidDataException>(() => Orv.ZipHelper.UnzipBytes(file, maxSize: 5));
    }
}
