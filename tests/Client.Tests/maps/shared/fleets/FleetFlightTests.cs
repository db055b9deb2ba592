/*
 * Checks where fleets are after a given time on the server's clock. Move tasks give a target with
 * a begin and end time, and the tests run frames and compare the position in between and at the
 * end. Further tests cover a jump that interrupts a flight and the effect left behind by a
 * departing fleet.
 */
using System.Numerics;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Fleet movement by the server's clock, jumps, and effects of arrival and departure.</summary>
public sealed class FleetFlightTests : IDisposable
{
    private readonly FleetRig rig = new();

    public void Dispose() => rig.Dispose();

    [Theory]
    [InlineData(1000, 5f, 250f)] // 500 units in 10 seconds
    [InlineData(995, 5f, 500f)] // half of the time has already passed
    [InlineData(980, 5f, 300f)] // arrival time has passed: uses the fleet's own speed, while its position is already the target
    public void FleetArrivesInTheRemainingTime(int beginTime, float seconds, float x)
    {
        var fleetData = FleetRig.CreateFleet(1, status: FleetStatus.MOVE);
        fleetData.moveTask = Task(500f, beginTime);
        var fleet = FleetRig.Add(fleetData);
        rig.Run(seconds, 0.05);
        // At 1000 the speed is 500 / 10 = 50 units per second, so 250 after 5 seconds. At 995 it
        // is 500 / 5 = 100, and a frame of 0.05 seconds covers 5 units, which the tolerance allows
        // for. At 980 the speed is the fleet's own 60, so 300.
        Assert.Equal(x, fleet.Position.X, 5f);

        rig.Run(seconds);
        // By now the slowest case has arrived too: 500 units at 60 per second take about 8.3
        // seconds.
        Assert.Equal((new Vector3(500f, 0f, 0f), fleet.m_pos), (fleet.Position, fleet.Position));
        Assert.Equal(1f, fleet.RootTran!.Forward.X, 0.01f);
        Assert.False(fleet.m_dfMoveComp.m_isMove);
    }

    [Fact]
    public void FleetMovesOnlyInTheMoveStatus()
    {
        var fleet = FleetRig.Add(FleetRig.CreateFleet(1));
        // The task is valid, but the fleet is idle, so it must not move.
        fleet.RefreshDungeonMoveTasks(Task(500f, FleetRig.Start));
        rig.Run(2);
        Assert.Equal(Vector3.Zero, fleet.Position);
    }

    [Fact]
    public void FleetThatJumpsInFlightStaysAtItsTarget()
    {
        var fleetData = FleetRig.CreateFleet(1, status: FleetStatus.MOVE);
        fleetData.moveTask = Task(500f, FleetRig.Start);
        var fleet = FleetRig.Add(fleetData, isEntering: true);
        // An entering fleet is hidden at first and appears within 1.2 seconds.
        Assert.False(fleet.RootGO!.Active);
        rig.Run(1.2);
        Assert.True(fleet.RootGO.Active);

        FleetRig.Fleets.BeginTeleprot(FleetRig.CreateFleet(1, y: 200f));
        rig.Run(1.2);
        Assert.False(fleet.RootGO.Active);
        Assert.Equal(["1 can be led"], MapRig.TakeCalls());

        rig.Run(5);
        Assert.True(fleet.RootGO.Active);
        // The y of the server's position becomes Z in the scene. The earlier task towards x = 500
        // must not pull the fleet away after the jump.
        Assert.Equal(new Vector3(0f, 0f, 200f), fleet.Position);
    }

    [Fact]
    public void DepartingFleetVanishesWithAnEffect()
    {
        var fleet = FleetRig.Add(FleetRig.CreateFleet(1, x: 50f));
        FleetRig.Fleets.Transitions(1);
        // Until DungeonPerformManager is initialized, a transition leaves no copy.
        Assert.Equal(0, CountCopies());

        DungeonPerformManager.Instance.Init(fleet.RootTran!.Root);
        FleetRig.Fleets.Transitions(1);
        // The copy must outlive the fleet it was made from. It is there after 0.5 seconds and gone
        // after 0.75.
        FleetRig.Fleets.RemoveDFleet(1);
        rig.Run(0.5, 0.25);
        Assert.Equal(1, CountCopies());
        rig.Run(0.25, 0.25);
        Assert.Equal(0, CountCopies());
        rig.Run(1, 0.25);
        Assert.Null(FleetEngine.SceneObject.Find("Home_Shinning_01_Pre"));
        // The rig updates this manager but doesn't destroy it, so the test that initialized it
        // does.
        DungeonPerformManager.Instance.Destroy();

        static int CountCopies() => FleetEngine.SceneObject.Find("/Fleet_EI(1)") is null ? 0 : 1;
    }

    private static DungeonMoveTask Task(float x, int beginTime) =>
        new() { toPos = new DungeonPos { x = x }, beginTime = beginTime, endTime = beginTime + 10 };
}
