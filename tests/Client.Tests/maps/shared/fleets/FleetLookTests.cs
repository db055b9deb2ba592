using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Models, rings and material effects of fleets on a map.</summary>
public sealed class FleetLookTests : IDisposable
{
    private readonly FleetRig rig = new();

    public void Dispose() => rig.Dispose();

    [Fact]
    public void RefreshAllUpdatesAddsAndRemovesFleets()
    {
        DFleet known = FleetRig.Add(FleetRig.Fleet(1)), gone = FleetRig.Add(FleetRig.Fleet(4));
        var fighting = FleetRig.Fleet(3, status: FleetStatus.FIGHT, hp: 20);
        (fighting.enemyEntityId, fighting.showInfo) = (1, new FightShowInfo { endTime = FleetRig.Start + 2 });
        DungeonRDataManager.Instance.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap(), fleetlist = { FleetRig.Fleet(1, hp: 60), FleetRig.Fleet(2, hp: 0), fighting },
        });
        FleetRig.Fleets.RefreshAll();
        Assert.Equal(["+1", "+4", "+3", "-4"], rig.News);
        Assert.Equal((60, 20, 0), (known.GetCurHp(), FleetRig.Fleets.GetDFleet(3)!.GetCurHp(), gone.m_entityId));
        Assert.Equal(FleetStatus.FIGHT, FleetRig.Fleets.GetDFleet(3)!.m_fleetStatus);
    }

    [Fact]
    public void SelectionRingStaysOnTheCommandedFleet()
    {
        Assert.False(FleetRig.Fleets.IsSelected(0));
        MapRig.Run("function CSharpCallLuaPort:GetSelectMeFleetEI() return 5 end");
        var fleets = new[] { 5, 7, 9 }.Select(static id => FleetRig.Add(FleetRig.Fleet(id))).ToArray();
        FleetRig.Fleets.SetIsSelected(7);
        Assert.Equal([false, true, false], fleets.Select(static fleet => FleetRig.Fleets.IsSelected(fleet.m_entityId)));
        Assert.Equal([true, true, false], fleets.Select(HasRing));
        FleetRig.Fleets.SetAllNotSelected();
        Assert.Equal([true, false, false], fleets.Select(HasRing));

        static bool HasRing(DFleet fleet) => FleetEngine.SceneObject.Find($"DFAHFComp_{fleet.m_entityId}")?
            .Transform.Find("AttackRange_Pre") is { Owner.Active: true };
    }

    [Fact]
    public void FleetModelsLoadOnePerUpdateAndShowTheFlagship()
    {
        MapRig.Run("flagship = '77'");
        var large = FleetRig.Fleet(1);
        large.ships.Add(new DungeonShip { entityId = 11, id = 77, defineId = 1 });
        DFleet first = FleetRig.Add(large), second = FleetRig.Add(FleetRig.Fleet(2));
        Assert.Null(first.GetRightModelTransform());
        rig.Run(0.1);
        Assert.Equal("Right", first.GetRightModelTransform()?.Owner.Name);
        Assert.Null(second.GetRightModelTransform());
        rig.Run(0.1);
        Assert.NotNull(second.GetRightModelTransform());
        Assert.IsType<DSpaceship>(DEntityManager.Instance.Get(11));
        Assert.Null(DEntityManager.Instance.Get(10));
    }

    [Fact]
    public void ProtectionAfterAFightShowsAnOutline()
    {
        var record = FleetRig.Fleet(1);
        record.fightEndTime = FleetRig.Start + 3;
        record.buffs.Add(Cloak(expires: -1));
        var fleet = FleetRig.Add(record, isEntering: true);
        List<int> seconds = [];
        for (var second = 0; second < 15; second++)
        {
            rig.Run(1, 0.5);
            Assert.True(FleetRig.Shows(fleet, "_Captain_Skill_023"));
            if (FleetRig.Shows(fleet, "_OutlineState"))
            {
                seconds.Add(second + 1);
            }
        }

        Assert.Equal(Enumerable.Range(4, 9), seconds);
    }

    [Theory]
    [InlineData(-1L, 0, true, true)]
    [InlineData(0L, 0, false, false)]
    [InlineData((FleetRig.Start + 2) * 1000L, 0, true, false)]
    [InlineData((FleetRig.Start + 2) * 1000L, 5, true, true)] // also hidden by its own ability
    public void CloakHidesAFleetWhileActive(long expires, int ownTime, bool isAtFirst, bool isLater)
    {
        var fleet = FleetRig.Add(FleetRig.Fleet(1));
        rig.Run(0.2);
        var record = FleetRig.Fleet(1);
        (record.inVisibleStartTime, record.buffs) = (ownTime, [Cloak(expires)]);
        FleetRig.Fleets.RefreshBuff(record);
        FleetRig.Fleets.RefreshDungeonFleet(record, MapUpdateType.FLEET_BUFF_CHANGED);
        Assert.Equal(isAtFirst, FleetRig.Shows(fleet, "_Captain_Skill_023"));
        rig.Run(3);
        Assert.Equal(isLater, FleetRig.Shows(fleet, "_Captain_Skill_023"));
    }

    private static FunctionBuff Cloak(long expires) =>
        new() { functionBuffId = FunctionBuffId.FLEET_INVISIBLE, expires = expires };
}
