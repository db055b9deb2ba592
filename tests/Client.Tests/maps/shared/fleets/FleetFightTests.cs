/*
 * Plays fights between fleets by calling the fleet manager directly and then running frames on the
 * rig. The tests follow a fight from taking position through firing to the explosion, and the hit
 * points shown meanwhile. Others cover a boss whose explosion waits for its health bar, and data
 * with missing or invalid values. Results are read from the fleets, the rig's News and the calls
 * recorded by its Lua functions.
 */
using System.Numerics;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Fights between fleets on a map, also with incomplete server messages.</summary>
public sealed class FleetFightTests : IDisposable
{
    private readonly FleetRig rig = new();

    public void Dispose() => rig.Dispose();

    [Fact]
    public void FightingFleetsFaceEachOtherAndFireUntilOneExplodes()
    {
        DFleet leftFleet = FleetRig.Add(FleetRig.CreateFleet(1)), rightFleet = FleetRig.Add(FleetRig.CreateFleet(2, x: 60f));
        // Models load one per update, so two fleets need two frames.
        rig.Run(0.2);
        Refresh(
            MapUpdateType.FIGHT_BEGIN,
            FleetRig.CreateFleet(1, -70f, 0f, FleetStatus.FIGHT),
            FleetRig.CreateFleet(2, 130f, 0f, FleetStatus.FIGHT));
        // Both sides are started separately, each with its own id first and the enemy's second.
        FleetRig.Fleets.FightBegin(1, 2);
        FleetRig.Fleets.FightBegin(2, 1);
        rig.Run(1);
        // One second into the fight the fleets must not fire yet; three seconds later both do.
        Assert.False(IsFiring(leftFleet));
        rig.Run(3);
        Assert.Equal((-70f, 130f), (leftFleet.Position.X, rightFleet.Position.X));
        Assert.Equal(1f, leftFleet.RootTran!.Forward.X, 0.001f);
        Assert.Equal(-1f, rightFleet.RootTran!.Forward.X, 0.001f);
        Assert.True(IsFiring(leftFleet) && IsFiring(rightFleet));

        // The fight ends and the loser starts to explode before the winner's new data arrives. The
        // winner must stop firing, and the repeated explosion must not add a second "-2" to News.
        FleetRig.Fleets.FightEnd(2);
        FleetRig.Fleets.ExplosionDFleet(2);
        Refresh(MapUpdateType.FIGHT_SHOW_END, FleetRig.CreateFleet(1, -70f));
        FleetRig.Fleets.ExplosionDFleet(2); // a repeated update
        rig.Run(1);
        Assert.False(IsFiring(leftFleet));
        // The exploding fleet is still registered after 1 second and is gone after 2.2 seconds.
        Assert.NotNull(FleetRig.Fleets.GetDFleet(2));
        rig.Run(1.2);
        Assert.Equal(["+1", "+2", "-2"], rig.News);
        // Entity 20 is the ship of fleet 2, since CreateFleet numbers ships as fleet id times 10.
        // It has to go together with its fleet.
        Assert.Null(DEntityManager.Instance.Get(20));
    }

    /// <summary>
    /// The cases are a loss, a gain and a complete defeat, the last in a shorter fight.
    /// </summary>
    [Theory]
    [InlineData(100, 40, 12)]
    [InlineData(40, 100, 12)]
    [InlineData(100, 0, 5)]
    public void FleetHitPointsChangeInStepsDuringAFight(int hpBefore, int hpAfter, int seconds)
    {
        // The fleet starts with 70 hit points, which matches no case. The first value shown must
        // therefore come from the ships before the fight, not from the fleet's current state.
        var fleet = FleetRig.Add(FleetRig.CreateFleet(1, hp: 70));
        List<int> shownHitPoints = [];
        // Listening starts before FightAct so that the first value shown is recorded too.
        MapEvents.FleetHpChanged.Listen(OnPointsChanged);
        // The end of the fight is given in server seconds, so running for the same number of
        // seconds reaches it.
        FleetRig.Fleets.FightAct(FleetRig.Start + seconds, CreateFleetAfterFight(hpBefore, hpAfter));
        rig.Run(seconds);
        // The event is reached statically and would otherwise keep calling this listener after the
        // test.
        MapEvents.FleetHpChanged.Listen(OnPointsChanged, isAdd: false);
        Assert.Equal((hpBefore, hpAfter), (shownHitPoints[0], shownHitPoints[^1]));
        Assert.InRange(shownHitPoints.Count, 4, 11);
        // Sorting must not change the list, so the values may repeat but never turn back.
        Assert.Equal(hpAfter < hpBefore ? shownHitPoints.OrderDescending() : shownHitPoints.Order(), shownHitPoints);
        // The rig's Lua function UpdateFleetHP records its calls. There must be one call fewer
        // than there are events.
        Assert.Equal(shownHitPoints.Count - 1, MapRig.TakeCalls().Length);

        void OnPointsChanged(int id) => shownHitPoints.Add(fleet.GetCurHp());
    }

    [Fact]
    public void HitPointsSetByTheServerStay()
    {
        var fleet = FleetRig.Add(FleetRig.CreateFleet(1));
        FleetRig.Fleets.FightAct(FleetRig.Start + 4, CreateFleetAfterFight(100, 30));
        // With an end 4 seconds away the final value applies at once, before any frame runs: 30 of
        // 100 hit points is 0.3.
        Assert.Equal(0.3f, fleet.GetHpPercent());

        // This longer fight would change the points in steps down to 30. The refresh sets 80, and
        // steps left over from the fight must not overwrite it during the next 12 seconds.
        FleetRig.Fleets.FightAct(FleetRig.Start + 12, CreateFleetAfterFight(100, 30));
        Refresh(MapUpdateType.FIGHT_SHOW_END, FleetRig.CreateFleet(1, hp: 80));
        rig.Run(12);
        Assert.Equal(80, fleet.GetCurHp());
    }

    /// <summary>
    /// The boss explodes when no animation was started or when it has finished. In the middle case
    /// it has to wait.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void BeatenBossExplodesAfterItsHealthBarAnimation(bool isAnimationStarted, bool isAnimationFinished)
    {
        var boss = FleetRig.AddBoss(50);
        Assert.Equal(0.5f, boss.LocalScale.X);
        Assert.Equal(100f, boss.RootGO!.GetComponent<FleetEngine.SphereCollider>()!.Bounds.Extents.X, 0.1f);
        boss.FightBegin(1);
        // A boss keeps its idle status even when a fight begins.
        Assert.Equal(FleetStatus.IDLE, boss.m_fleetStatus);

        if (isAnimationStarted)
        {
            FleetRig.Fleets.OnReprisalBossHPTweenBegin(91);
        }

        if (isAnimationFinished)
        {
            FleetRig.Fleets.OnReprisalBossHPTweenCompelet(91);
        }

        FleetRig.Fleets.AddWaitExplosionFleetId(91);
        rig.Run(3);
        Assert.Equal(isAnimationStarted && !isAnimationFinished, FleetRig.Fleets.GetDFleet(91) is not null);
        // This releases the boss that is still waiting. In the other two cases fleet 91 is already
        // gone, so the call must also accept an id without a fleet.
        FleetRig.Fleets.OnReprisalBossHPTweenCompelet(91);
        rig.Run(3);
        Assert.Null(FleetRig.Fleets.GetDFleet(91));
    }

    [Fact]
    public void InvalidFleetDataLeavesNoFleetBehind()
    {
        var emptyFleet = FleetRig.CreateFleet(1);
        emptyFleet.ships.Clear();
        // Without ships there are no maximum hit points to divide by, and the share must be 0
        // rather than NaN.
        Assert.Equal(0f, FleetRig.Add(emptyFleet).GetHpPercent());
        FleetRig.Fleets.ExplosionDFleet(1);

        var invalidFleet = FleetRig.CreateFleet(2, x: float.NaN);
        (invalidFleet.ships[0].defineId, invalidFleet.moveSpeed) = (99, float.NaN);
        var fleet = FleetRig.Add(invalidFleet);
        // The rig loads ship definition 1 alone, so the unknown 99 has to be reported as an error.
        rig.ExpectError("defineId(99)");
        // A later update with a valid position must repair the fleet: no NaN from the first data
        // may remain in its position after the fight begins.
        Refresh(MapUpdateType.MOVE_END, FleetRig.CreateFleet(2, x: 300f));
        fleet.FightBegin(0);
        rig.Run(6);
        Assert.Equal(new Vector3(300f, 0f, 0f), fleet.Position);
        Assert.Null(fleet.GetRightModelTransform());
        FleetRig.Fleets.ExplosionDFleet(2);
        rig.Run(3);
        // Fleet 3 was never added. Neither call may create it, so News has no "+3".
        FleetRig.Fleets.FightAct(0, FleetRig.CreateFleet(3));
        Refresh((MapUpdateType)99, FleetRig.CreateFleet(3));
        Assert.Equal(["+1", "-1", "+2", "-2"], rig.News);
    }

    /// <summary>
    /// The firing effect is searched by name below the fleet. A missing effect and an inactive one
    /// both count as not firing.
    /// </summary>
    private static bool IsFiring(DFleet fleet) =>
        fleet.RootTran!.FindRecursive("Dungeon_Fleet_Bat_001_Pre_High") is { Owner.Active: true };

    private static void Refresh(MapUpdateType type, params DungeonFleet[] fleets)
    {
        foreach (var fleet in fleets)
        {
            FleetRig.Fleets.RefreshDungeonFleet(fleet, type);
        }
    }

    /// <summary>Data of fleet 1 after a fight.</summary>
    private static DungeonFleet CreateFleetAfterFight(int hpBefore, int hpAfter)
    {
        var fleet = FleetRig.CreateFleet(1, hp: hpAfter);
        // Entity id 10 is that of the ship CreateFleet gives fleet 1, so the hit points before and
        // after belong to the same ship.
        fleet.showInfo = new FightShowInfo { shipsBeforeFight = { new DungeonShip { entityId = 10, hp = hpBefore } } };
        return fleet;
    }
}
