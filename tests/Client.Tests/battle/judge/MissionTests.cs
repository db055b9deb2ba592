using System.Numerics;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Missions that decide a battle, and conditions for reinforcements.</summary>
public sealed class MissionTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> seen = [];

    public MissionTests()
    {
        JudgeEvents.MissionsUpdated.Listen(Write);
        JudgeEvents.MissionStarted.Listen(Write);
        BattleEvents.BattleDecided.Listen(WriteEnd);
    }

    public void Dispose()
    {
        JudgeEvents.MissionsUpdated.Listen(Write, isAdd: false);
        JudgeEvents.MissionStarted.Listen(Write, isAdd: false);
        BattleEvents.BattleDecided.Listen(WriteEnd, isAdd: false);
        rig.Dispose();
    }

    [Fact]
    public void BattleCanRequireAllMissions()
    {
        // Missions completed before the current frame are counted, so a single mission takes one more frame.
        var missions = New(BMFinishTypeEnum.All, Reach(0), ReachAny(2000));
        Place(499);
        missions.UpdateTask();
        Assert.Equal(["0 done"], seen);
        Place(2000);
        missions.UpdateTask();
        missions.UpdateTask();
        Assert.Equal(["0 done", "1 done", "Victory by SPArriveArea"], seen);
    }

    [Fact]
    public void MissionsCanRunInSequence()
    {
        var missions = New(BMFinishTypeEnum.Sequence, ReachAny(0), ReachAny(2000));
        Place(2000);
        missions.UpdateTask();
        missions.UpdateTask();
        Place(0);
        missions.UpdateTask();
        Place(2000);
        missions.UpdateTask();
        Assert.Equal(["begin 0", "0 done", "begin 1", "1 done", "Victory by PlayerSPArriveArea"], seen);
    }

    [Fact]
    public void OneMissionOrOneDefeatCanDecideTheBattle()
    {
        Place(500);
        New(BMFinishTypeEnum.Any, Reach(0), Reach(600), Reach(700)).UpdateTask();
        Assert.Equal(["1 done", "Victory by SPArriveArea"], seen);
        seen.Clear();

        // The edge of an area counts as outside. An unknown mission type is never completed.
        new BattleMissionCombineLS(BMFinishTypeEnum.Any, [Reach(0), [1007]], [[], ReachAny(500)], []).UpdateTask();
        Assert.Equal(["0 done", "Failure by PlayerSPArriveArea"], seen);
        rig.Host.ExpectError("m_battleTaskType(KillSpecificSPAndTimeEnd)");
    }

    [Fact]
    public void KillAllWaitsForReinforcements()
    {
        var enemies = SPManager.Instance.GetSPs(BattleRig.Records.m_enemyCampId)!;
        var ship = Assert.Single(enemies);
        enemies.Clear();
        New(BMFinishTypeEnum.Any, [(int)BMTypeEnum.KillAll]).UpdateTask();
        enemies.Add(ship);
        Assert.Empty(seen);
    }

    [Fact]
    public void TimeLimitDecidesTheBattle()
    {
        var missions = new BattleMissionCombineLS(BMFinishTypeEnum.Any, [[1002]], [[2002], [1001]], []);
        BattleTimeManager.Instance.ChangeState(BattleTimeStateEnum.Fighting);
        rig.Run(BattleRig.Records.m_battleRData!.m_battleTime - 1);
        missions.UpdateTask();
        Assert.Empty(seen);
        rig.Run(2);
        missions.UpdateTask();
        Assert.Equal(["0 done", "Failure by TimeEnd"], seen);
    }

    [Fact]
    public void ReinforcementsWaitForAllOrAnyCondition()
    {
        List<int> late = [1, 1000];
        List<int> near = [5, 0, 0, 0, 100];
        var all = new NpcSPEquipCondCombine(2, NpcSPEquipCondCombineTypeEnum.All, [late, near]);
        var any = new NpcSPEquipCondCombine(3, NpcSPEquipCondCombineTypeEnum.Any, [late, near]);
        Place(99);
        Assert.Equal((false, true), (all.Update(), any.Update()));
        Place(100);
        Assert.False(any.Update());

        // Time counts only during the fight.
        rig.Run(1.2);
        Assert.False(any.Update());
        BattleTimeManager.Instance.ChangeState(BattleTimeStateEnum.Fighting);
        rig.Run(1.2);
        Assert.Equal((false, true), (all.Update(), any.Update()));
        Place(0);
        Assert.True(all.Update());
        Assert.True(new NpcSPEquipCondCombine(1, NpcSPEquipCondCombineTypeEnum.All, []).Update());
        Assert.False(new NpcSPEquipCondCombine(1, NpcSPEquipCondCombineTypeEnum.All, [[4, 2101]]).Update());

        // There is one enemy. Reinforcements that arrive when fewer than two enemies are left arrive at once.
        Assert.False(new NpcSPEquipCondCombine(1, NpcSPEquipCondCombineTypeEnum.All, [[2, 1]]).Update());
        Assert.True(new NpcSPEquipCondCombine(1, NpcSPEquipCondCombineTypeEnum.All, [[2, 2]]).Update());
    }

    private static BattleMissionCombineLS New(BMFinishTypeEnum finishType, params int[][] missions) =>
        new(finishType, missions, [], []);

    /// <summary>Mission: the first ship must come within 500 units of a point on the x axis.</summary>
    private static int[] Reach(int x) => [(int)BMTypeEnum.SPArriveArea, 2001, x, 0, 0, 1000];

    /// <summary>Mission: any ship of the player must come there.</summary>
    private static int[] ReachAny(int x) => [(int)BMTypeEnum.PlayerSPArriveArea, x, 0, 0, 1000];

    private void Place(float x) => rig.Own.SetPosOriginal(new Vector3(x, 0, 0));

    private void Write(S2CFightUpdateMissions answer) => seen.Add($"{answer.mission[0].index} done");

    private void Write(List<BattleMissionLS> missions) => seen.Add($"begin {missions[0].m_index}");

    private void WriteEnd() => seen.Add($"{BattleRig.Records.BattleResultType} by {BattleRig.Records.BMType}");
}
