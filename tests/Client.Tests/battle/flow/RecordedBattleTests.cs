/*
 * Plays recorded battles back and compares them with the live battle: final ships and asteroids,
 * the order of events, and totals gathered over the frames. Each comparison first gets a LogData,
 * from the callback of RunBattle, from BattleRecorder.OnRecorded or from the messages of a
 * refereed battle. Battle and replay run on the same SeededBattle and the same manager instances,
 * so live results have to be copied before the replay starts. The last test needs no battle and
 * checks which files are refused.
 */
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
        using var battle = new SeededBattle(SampleContent.Package);
        LogData? record = null;
        battle.RunBattle(battleId, seed, log => record = log);
        // Taken before the replay, because FinalShips and FinalAsteroids are read again afterwards
        // and the two sets are compared.
        var (ships, asteroids) = (battle.FinalShips, battle.FinalAsteroids);
        // Some ship must end with a 0 after its colon, so a seed without such a ship fails here
        // rather than weakening the comparison.
        Assert.Contains(ships, static ship => ship.Contains(": 0 "));
        var result = ProtobufNetUtil.Decode<S2CFightOver>(record!.overBytes);
        Assert.Contains(result.shipEndData, ship => ship.ownerId == record.roleId);
        // The upper limit comes from the same record: with 12 AT_Fire actions, 12 AI_SkillEvent
        // actions pass and 13 fail. None at all is also accepted.
        Assert.InRange(CountActions(LogActionType.AI_SkillEvent), 0, CountActions(LogActionType.AT_Fire)); // each is shown once

        // Going through the file format, instead of passing the record directly, makes data lost
        // in writing or reading show up as a different end.
        battle.Replay(ReplayFile.Read(ReplayFile.Write(record)));
        Assert.Equal(ships, battle.FinalShips);
        Assert.Equal(asteroids, battle.FinalAsteroids);

        int CountActions(LogActionType type) =>
            record.frame.Sum(frame => frame.action.Count(action => action.type == type));
    }

    /// <summary>Covers a ship that is sent home, temporary effects and colliding ships.</summary>
    [Fact]
    public void ReplayRepeatsRetreatsEffectsAndCollisions()
    {
        using var battle = new SeededBattle(SampleContent.Package);
        LogData? record = null;
        var (effects, presence, contacts) = (0, 0, 0);
        // Adds one frame to the running totals. An effect that lasts 40 frames adds 40, so the
        // totals compare durations and not just occurrences.
        void CountFrame()
        {
            var ships = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!;
            effects += SPManager.Instance.GetAllAliveSPs()!.Sum(static ship => ship.GetBuffIds()!.Count);
            presence += ships.Count(static ship => ship.IsExist());
            contacts += ships.Count(static ship => ship.IsCollisionSP());
        }

        var clock = BattleTimeManager.Instance;
        battle.RunBattle(10002, 3, log => record = log, () =>
        {
            CountFrame();
            if (clock.CurrentTime < 1000)
            {
                // Simulates a player who took 30 s to place his ships.
                clock.ChangeState(BattleTimeStateEnum.None);
                // The jump is made between the two state changes, so fighting starts on the clock
                // that has already advanced.
                clock.SyncServerTime(30_000, 0, 0, 0);
                clock.ChangeState(BattleTimeStateEnum.Fighting);
            }
            else if (clock.GetFightingCumulativeTimeInt() == 10)
            {
                // The whole-second time stays at 10 for many frames, so the order is repeated
                // during that second.
                SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0]
                    .SetEngineControlState(EngineControlStateEnum.Retreat);
            }
        });
        // The replay counts into the same three variables, so they are copied and then set back to
        // zero.
        var battleCounts = (effects, presence, contacts);
        (effects, presence, contacts) = (0, 0, 0);
        battle.Replay(record!, CountFrame);

        // The clocks of battle and replay differ by a frame or two. Contacts are shorter, because the replay shows touching hulls
        // where the battle has already pushed them apart.
        Assert.InRange(effects, battleCounts.effects * 0.98f, battleCounts.effects * 1.02f);
        // With a presence of 10,000 in the battle, the replay may have 9,980 to 10,020.
        Assert.InRange(presence, battleCounts.presence * 0.998f, battleCounts.presence * 1.002f);
        // Wider downwards than upwards: 200 contacts in the battle allow 100 to 220 in the replay.
        Assert.InRange(contacts, battleCounts.contacts * 0.5f, battleCounts.contacts * 1.1f);
    }

    /// <summary>
    /// Covers kills by drones, late enemies, a rammed shield, a taunted ship and the warning line of a main gun.
    /// </summary>
    [Fact]
    public void ReplayRepeatsMessagesDamageAndTargets()
    {
        using var battle = new SeededBattle(SampleContent.Package);
        // Both are shared by recording and replay, and are therefore emptied between the two.
        var (events, warningCount) = (new List<string>(), 0);
        void OnNote(BattleNoteTypeEnum type, string text) => events.Add($"{type} {text}");
        void OnDamage(DamageData damage) => events.Add($"{damage.ownerEI} loses {damage.changeValue}");
        void OnTargetChanged(int shipId, int oldTargetId, int targetId) => events.Add($"{shipId} attacks {targetId}");
        // The listeners stay registered across the recordings and replays below, which is how both
        // fill the same list.
        BattleEvents.NoteAdded.Listen(OnNote);
        BattleEvents.Damage.Listen(OnDamage);
        BattleEvents.TargetChanged.Listen(OnTargetChanged);

        int[] carriers = [2023, 2023, 2111], raiders = [2101, 2102, 2101];
        AssertReplayMatches(() => battle.Begin(TestFights.BuildFleetBattle(carriers, raiders, roleId: 1), seed: 5), seconds: 25);
        AssertReplayMatches(() => battle.Begin(10002, seed: 1), seconds: 35);
        AssertReplayMatches(() => battle.Begin(10013, seed: 7), seconds: 21);
        AssertReplayMatches(() => battle.Begin(10005, seed: 7), seconds: 12);

        const int Gunship = 2031, Gun = 1101, Target = 2103;
        void CountWarnings() => warningCount += SPManager.Instance.GetAllAliveSPs()!.Count(static ship => ship.IsSTHLineShown);
        // Passing a callback also switches on the targeting and firing orders in RecordBattle,
        // which the four battles above run without.
        var record = RecordBattle(
            () => battle.Begin(TestFights.BuildFiringRange(Gunship, Gun, Target, roleId: 1), seed: 5), seconds: 10,
            CountWarnings);
        var recordedWarnings = warningCount;
        warningCount = 0;
        battle.Replay(record, CountWarnings);
        // Requires a line in the recording, since zero warnings on both sides would otherwise
        // count as a match.
        Assert.InRange(recordedWarnings, 1, 200);
        // If 30 were recorded, 28 to 32 pass.
        Assert.InRange(warningCount, recordedWarnings - 2, recordedWarnings + 2);

        // Records the battle, replays it and compares the event texts one by one, so a different
        // order fails as well as a missing event.
        void AssertReplayMatches(Action startBattle, float seconds)
        {
            events.Clear();
            var record = RecordBattle(startBattle, seconds, null);
            // A copy, because the list is cleared and filled again by the replay.
            var recordedEvents = events.ToArray();
            Assert.NotEmpty(recordedEvents);
            events.Clear();
            battle.Replay(record);
            Assert.Equal(recordedEvents, events);
        }

        // Runs a battle for a fixed time rather than to its end, then closes the record with an
        // empty result. A null afterFrame means that the player's ship gets no orders.
        LogData RecordBattle(Action startBattle, float seconds, Action? afterFrame)
        {
            LogData? record = null;
            // Has to be set before Finish, as the record reaches this method only through the
            // callback.
            BattleRecorder.OnRecorded = log => record = log;
            startBattle();
            // Looked up after startBattle, which creates the ships.
            var playerShip = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0];
            while (BattleTimeManager.Instance.CurrentTimeF < seconds)
            {
                battle.RunFrames();
                afterFrame?.Invoke();
                // The orders are repeated every frame until afterFrame has counted the first
                // warning line, and then stop.
                if (afterFrame is not null && warningCount == 0)
                {
                    playerShip.SetTargetSP(
                        SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)![0], isForce: true);
                    playerShip.TriggerTacticalMainArtilleryByAI();
                }
            }

            BattleRecorder.Finish(new S2CFightOver());
            // Removed so that a later battle can't write into this record.
            BattleRecorder.OnRecorded = null;
            SeededBattle.EndBattle();
            return record!;
        }
    }

    [Fact]
    public void ReplayContainsTheShipsOfAnAlly()
    {
        using var battle = new SeededBattle(SampleContent.Package);
        var fight = TestFights.BuildFleetBattle([2023, 2111], [2101], roleId: 1);
        fight.fightType = FightType.Multiverse;
        // The fight is built for role 1, so owner 3 makes the first ship belong to somebody else.
        fight.ship[0].@base!.ownerId = 3;
        LogData? record = null;
        BattleRecorder.OnRecorded = log => record = log;
        battle.Begin(fight, seed: 5);
        battle.RunFrames(10);
        BattleRecorder.Finish(new S2CFightOver());
        BattleRecorder.OnRecorded = null;
        SeededBattle.EndBattle();

        battle.Replay(record!);
        // The colon ends the id, so a ship 1 isn't mistaken for a ship 10.
        Assert.Contains(battle.FinalShips, ship => ship.StartsWith($"{fight.ship[0].@base!.entityId}:"));
        Assert.Equal((int)CampId.FriendRobot, record!.enterData!.ship[0].@base!.campId); // otherwise listed as the player's
    }

    /// <summary>The replay ends with the fight, so damage after that must not reach the players.</summary>
    [Fact]
    public void PlayersOfARefereedFightSeeTheSameDamageAsTheReplay()
    {
        using var simulation = new SeededBattle(SampleContent.Package);
        var sentMessages = new List<(int ProtoId, byte[] Body)>();
        var outbox = new Outbox((_, protoId, body) => sentMessages.Add((protoId, body)));
        var battle = new RefereedBattle(simulation, TestFights.BuildFleetBattle([2023], [2101], roleId: 1), outbox);
        // Role 1 leaves before the first frame, while the loop below keeps causing damage for ten
        // frames regardless.
        battle.DispatchRequest(
            0, ProtoIdDefine.FIGHT_PLAYER_EXIT, ProtobufNetUtil.Serialize(new S2CFightPlayerExit { roleId = { 1 } }));
        for (var frame = 0; frame < 10; frame++)
        {
            JudgeEvents.DamagedByBuff.Raise(new S2CBuffDamage { buffDamage = { new BuffDamage { targetId = -1 } } });
            battle.RunFrame();
        }

        outbox.Send();
        battle.End();
        // Counts only what was sent before the first FIGHT_OVER. One message can hold several
        // damages, hence the sum: if four messages with one damage each precede the result and six
        // follow it, the count is 4.
        var damageCount = sentMessages.TakeWhile(static message => message.ProtoId != ProtoIdDefine.FIGHT_OVER)
            .Where(static message => message.ProtoId == ProtoIdDefine.FIGHT_BUFF_DAMAGE)
            .Sum(static message => ProtobufNetUtil.Decode<S2CBuffDamage>(message.Body).buffDamage.Count);
        // Single also requires that exactly one replay was sent.
        var record = ProtobufNetUtil.Decode<LogData>(
            sentMessages.Single(static message => message.ProtoId == RefereeWorker.ReplayMessage).Body);
        var recordedCount = record.frame.Sum(static frame =>
            frame.action.Count(static action => action.type == LogActionType.AT_BuffDamage));
        Assert.Equal(recordedCount, damageCount);
    }

    /// <summary>The first file would play endlessly, the second would fill the memory.</summary>
    [Fact]
    public void ImpossibleReplayFilesAreRejected()
    {
        var fileBytes = ReplayFile.Write(
            new LogData { enterData = new S2CFightEnter(), frame = { new LogFrame { index = int.MaxValue } } });
        // The message has to name the frame index, which shows that the index caused the
        // rejection.
        Assert.Contains("2147483647", Assert.Throws<InvalidDataException>(() => ReplayFile.Read(fileBytes)).Message);
        // The same bytes are reused with a limit of 5, which the unpacked log exceeds.
        Assert.Throws<InvalidDataException>(() => Orv.ZipHelper.UnzipBytes(fileBytes, maxSize: 5));
    }
}
