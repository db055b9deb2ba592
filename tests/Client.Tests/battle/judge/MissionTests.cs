/*
 * Drives the judge's mission and reinforcement conditions by moving one own ship along the x axis
 * and calling their update methods by hand. Missions and conditions are given as integer lists
 * whose first item is the type. Listeners turn each completion, start and final decision into a
 * short string in one shared list, so a test compares both content and order. A test that needs a
 * second scenario clears that list in between.
 */
using System.Numerics;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Missions that decide a battle, and conditions for reinforcements.</summary>
public sealed class MissionTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> events = [];

    public MissionTests()
    {
        // Write has two overloads, and the parameter type of each event selects the fitting one.
        JudgeEvents.MissionsUpdated.Listen(Write);
        JudgeEvents.MissionStarted.Listen(Write);
        BattleEvents.BattleDecided.Listen(OnDecided);
    }

    /// <summary>
    /// The events are static and outlive the test, so every listener added in the constructor has
    /// to be removed here.
    /// </summary>
    public void Dispose()
    {
        JudgeEvents.MissionsUpdated.Listen(Write, isAdd: false);
        JudgeEvents.MissionStarted.Listen(Write, isAdd: false);
        BattleEvents.BattleDecided.Listen(OnDecided, isAdd: false);
        rig.Dispose();
    }

    [Fact]
    public void BattleCanRequireAllMissions()
    {
        // Missions completed before the current frame are counted, so a single mission takes one more frame.
        var missions = New(BMFinishTypeEnum.All, CreateReachMission(0), ArriveMission(2000));
        // The last item of a mission is a diameter: 1000 gives a radius of 500. So 499 is inside
        // the area around 0 and far outside the one around 2000.
        MoveShipTo(499);
        missions.UpdateTask();
        Assert.Equal(["0 done"], events);
        MoveShipTo(2000);
        // The first update completes mission 1 while just mission 0 counts as done before; the
        // second one counts both and decides.
        missions.UpdateTask();
        missions.UpdateTask();
        Assert.Equal(["0 done", "1 done", "Victory by SPArriveArea"], events);
    }

    [Fact]
    public void MissionsCanRunInSequence()
    {
        var missions = New(BMFinishTypeEnum.Sequence, ArriveMission(0), ArriveMission(2000));
        // Standing in the second area gives no credit while the first mission is the active one,
        // so these two updates complete nothing.
        MoveShipTo(2000);
        missions.UpdateTask();
        missions.UpdateTask();
        MoveShipTo(0);
        missions.UpdateTask();
        // In a sequence the last completion decides the battle within the same update, while the
        // All type needs one more.
        MoveShipTo(2000);
        missions.UpdateTask();
        Assert.Equal(["begin 0", "0 done", "begin 1", "1 done", "Victory by PlayerSPArriveArea"], events);
    }

    [Fact]
    public void OneMissionOrOneDefeatCanDecideTheBattle()
    {
        MoveShipTo(500);
        // The ship is exactly 500 units from the first area's centre, so that mission stays open.
        // The other two centres are 100 and 200 units away, and the event names index 1, the first
        // that holds.
        New(BMFinishTypeEnum.Any, CreateReachMission(0), CreateReachMission(600), CreateReachMission(700)).UpdateTask();
        Assert.Equal(["1 done", "Victory by SPArriveArea"], events);
        events.Clear();

        // The edge of an area counts as outside. An unknown mission type is never completed.
        new BattleMissionCombineLS(BMFinishTypeEnum.Any, [CreateReachMission(0), [1007]], [[], ArriveMission(500)], [])
            .UpdateTask();
        // The second list holds the defeat missions. ArriveMission(500) follows an empty entry
        // there and is still expected under index 0.
        Assert.Equal(["0 done", "Failure by PlayerSPArriveArea"], events);
        // The unknown type is logged and not thrown, so the defeat missions are still checked.
        rig.Host.ExpectError("m_battleTaskType(KillSpecificSPAndTimeEnd)");
    }

    [Fact]
    public void KillAllWaitsForReinforcements()
    {
        // The test relies on this being the manager's own list: clearing a copy would leave the
        // enemy in place and prove nothing about reinforcements.
        var enemies = SPManager.Instance.GetSPs(BattleRig.Records.m_enemyCampId)!;
        var ship = Assert.Single(enemies);
        enemies.Clear();
        New(BMFinishTypeEnum.Any, [(int)BMTypeEnum.KillAll]).UpdateTask();
        enemies.Add(ship);
        Assert.Empty(events);
    }

    [Fact]
    public void TimeLimitDecidesTheBattle()
    {
        var missions = new BattleMissionCombineLS(BMFinishTypeEnum.Any, [[1002]], [[2002], [1001]], []);
        BattleTimeManager.Instance.ChangeState(BattleTimeStateEnum.Fighting);
        // Stops one second before the limit, then goes one second past it, so both sides of the
        // limit are checked.
        rig.Run(BattleRig.Records.m_battleRData!.m_battleTime - 1);
        missions.UpdateTask();
        Assert.Empty(events);
        rig.Run(2);
        missions.UpdateTask();
        Assert.Equal(["0 done", "Failure by TimeEnd"], events);
    }

    [Fact]
    public void ReinforcementsWaitForAllOrAnyCondition()
    {
        List<int> timeCondition = [1, 1000];
        // The last item is a radius here, unlike in the missions: 99 is inside and 100 is outside.
        List<int> areaCondition = [5, 0, 0, 0, 100];
        var allOf = new NpcSPEquipCondCombine(2, NpcSPEquipCondCombineTypeEnum.All, [timeCondition, areaCondition]);
        var anyOf = new NpcSPEquipCondCombine(3, NpcSPEquipCondCombineTypeEnum.Any, [timeCondition, areaCondition]);
        MoveShipTo(99);
        Assert.Equal((false, true), (allOf.Update(), anyOf.Update()));
        MoveShipTo(100);
        // The same object returned true a moment ago, so a condition that was met is evaluated
        // again and not remembered.
        Assert.False(anyOf.Update());

        // Time counts only during the fight.
        rig.Run(1.2);
        Assert.False(anyOf.Update());
        BattleTimeManager.Instance.ChangeState(BattleTimeStateEnum.Fighting);
        rig.Run(1.2);
        Assert.Equal((false, true), (allOf.Update(), anyOf.Update()));
        MoveShipTo(0);
        Assert.True(allOf.Update());
        // Without conditions there is nothing to wait for, so the result is true at once.
        Assert.True(new NpcSPEquipCondCombine(1, NpcSPEquipCondCombineTypeEnum.All, []).Update());
        Assert.False(new NpcSPEquipCondCombine(1, NpcSPEquipCondCombineTypeEnum.All, [[4, 2101]]).Update());

        // There is one enemy. Reinforcements that arrive when fewer than two enemies are left arrive at once.
        Assert.False(new NpcSPEquipCondCombine(1, NpcSPEquipCondCombineTypeEnum.All, [[2, 1]]).Update());
        Assert.True(new NpcSPEquipCondCombine(1, NpcSPEquipCondCombineTypeEnum.All, [[2, 2]]).Update());
    }

    /// <summary>
    /// Fills the victory missions alone; the defeat missions and the last argument stay empty.
    /// </summary>
    private static BattleMissionCombineLS New(BMFinishTypeEnum finishType, params int[][] missions) =>
        new(finishType, missions, [], []);

    /// <summary>Mission: the first ship must come within 500 units of a point on the x axis.</summary>
    private static int[] CreateReachMission(int x) => [(int)BMTypeEnum.SPArriveArea, 2001, x, 0, 0, 1000];

    /// <summary>Mission: any ship of the player must come there.</summary>
    private static int[] ArriveMission(int x) => [(int)BMTypeEnum.PlayerSPArriveArea, x, 0, 0, 1000];

    private void MoveShipTo(float x) => rig.Own.SetPosOriginal(new Vector3(x, 0, 0));

    /// <summary>
    /// Records the first mission of a reply; further entries would stay invisible to the tests.
    /// </summary>
    private void Write(S2CFightUpdateMissions reply) => events.Add($"{reply.mission[0].index} done");

    private void Write(List<BattleMissionLS> missions) => events.Add($"begin {missions[0].m_index}");

    /// <summary>
    /// Reads the outcome from the records, which therefore must be set before the event is raised.
    /// </summary>
    private void OnDecided() => events.Add($"{BattleRig.Records.BattleResultType} by {BattleRig.Records.BMType}");
}
