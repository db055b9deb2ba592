/*
 * Checks what a player sees of a fleet: its model, its rings, and the material effects for
 * cloaking and protection. Fleets are added or refreshed with prepared server data, and frames are
 * run where loading or time matters. Effects are read back as material properties through the rig,
 * so the model must have loaded first. The Lua functions that name the commanded fleet and the
 * flagship are set by the tests themselves.
 */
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
        // Fleet 4 is missing from the server's list below and must be removed, while fleet 1 is
        // updated in place.
        DFleet fleet = FleetRig.Add(FleetRig.CreateFleet(1)), missingFleet = FleetRig.Add(FleetRig.CreateFleet(4));
        var fightingFleet = FleetRig.CreateFleet(3, status: FleetStatus.FIGHT, hp: 0); // stays until the fight has been shown
        (fightingFleet.enemyEntityId, fightingFleet.showInfo) = (1, new FightShowInfo { endTime = FleetRig.Start + 2 });
        DungeonRDataManager.Instance.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap(), fleetlist =
                { FleetRig.CreateFleet(1, hp: 60), FleetRig.CreateFleet(2, hp: 0), fightingFleet },
        });
        FleetRig.Fleets.RefreshAll();
        // Fleet 2 has no hit points and no fight to show, so it isn't added. The new fleet 3 is
        // announced before fleet 4 is removed.
        Assert.Equal(["+1", "+4", "+3", "-4"], rig.News);
        // A removed fleet has its entity id reset to 0, which is why the last value is 0.
        Assert.Equal((60, 0, 0), (fleet.GetCurHp(), FleetRig.Fleets.GetDFleet(3)!.GetCurHp(), missingFleet.m_entityId));
        Assert.Equal(FleetStatus.FIGHT, FleetRig.Fleets.GetDFleet(3)!.m_fleetStatus);
    }

    [Fact]
    public void SelectionRingStaysOnTheCommandedFleet()
    {
        // With nothing selected, id 0 must not pass for a selected fleet.
        Assert.False(FleetRig.Fleets.IsSelected(0));
        // This makes fleet 5 the commanded one. It is defined before the fleets are added.
        MapRig.Run("function CSharpCallLuaPort:GetSelectMeFleetEI() return 5 end");
        var fleets = new[] { 5, 7, 9 }.Select(static id => FleetRig.Add(FleetRig.CreateFleet(id))).ToArray();
        FleetRig.Fleets.SetIsSelected(7);
        Assert.Equal([false, true, false], fleets.Select(static fleet => FleetRig.Fleets.IsSelected(fleet.m_entityId)));
        // Fleet 5 has a ring because it is commanded, fleet 7 because it is selected. Clearing the
        // selection takes away the ring of 7 alone.
        Assert.Equal([true, true, false], fleets.Select(HasRing));
        FleetRig.Fleets.SetAllNotSelected();
        Assert.Equal([true, false, false], fleets.Select(HasRing));

        // A missing parent object, a missing ring and an inactive ring all count as no ring.
        static bool HasRing(DFleet fleet) => FleetEngine.SceneObject.Find($"DFAHFComp_{fleet.m_entityId}")?
            .Transform.Find("AttackRange_Pre") is { Owner.Active: true };
    }

    [Fact]
    public void FleetModelsLoadOnePerUpdateAndShowTheFlagship()
    {
        // The rig's GetMaxFleetCostShipId returns this global. It matches the id 77 of the second
        // ship, not its entity id 11.
        MapRig.Run("flagship = '77'");
        var largeFleet = FleetRig.CreateFleet(1);
        largeFleet.ships.Add(new DungeonShip { entityId = 11, id = 77, defineId = 1 });
        DFleet firstFleet = FleetRig.Add(largeFleet), secondFleet = FleetRig.Add(FleetRig.CreateFleet(2));
        Assert.Null(firstFleet.GetRightModelTransform());
        // One frame loads one model, so the second fleet has to wait for the next frame.
        rig.Run(0.1);
        Assert.Equal("Right", firstFleet.GetRightModelTransform()?.Owner.Name);
        Assert.Null(secondFleet.GetRightModelTransform());
        rig.Run(0.1);
        Assert.NotNull(secondFleet.GetRightModelTransform());
        Assert.IsType<DSpaceship>(DEntityManager.Instance.Get(11));
        // The fleet is shown by its flagship, so the other ship gets no entity.
        Assert.Null(DEntityManager.Instance.Get(10));
    }

    [Fact]
    public void ProtectionAfterAFightShowsAnOutline()
    {
        var fleetData = FleetRig.CreateFleet(1);
        // The fight ends at 1003 and the rig sets 10 seconds of protection, so the outline belongs
        // between 1003 and 1013.
        fleetData.fightEndTime = FleetRig.Start + 3;
        // A cloak without end runs alongside, to show that the two effects don't displace each
        // other.
        fleetData.buffs.Add(CreateCloakBuff(expires: -1));
        var fleet = FleetRig.Add(fleetData, isEntering: true);
        List<int> outlineSeconds = [];
        for (var second = 0; second < 15; second++)
        {
            rig.Run(1, 0.5);
            Assert.True(FleetRig.IsPropertySet(fleet, "_Captain_Skill_023"));
            if (FleetRig.IsPropertySet(fleet, "_OutlineState"))
            {
                outlineSeconds.Add(second + 1);
            }
        }

        // The state is read after each full second. The first with an outline is 4 and the last
        // 12, so neither 1003 nor 1013 itself counts.
        Assert.Equal(Enumerable.Range(4, 9), outlineSeconds);
    }

    /// <summary>
    /// An expiry of -1 never ends and 0 is not active. Other values are server time in
    /// milliseconds, here 2 seconds after the start.
    /// </summary>
    [Theory]
    [InlineData(-1L, 0, true, true)]
    [InlineData(0L, 0, false, false)]
    [InlineData((FleetRig.Start + 2) * 1000L, 0, true, false)]
    [InlineData((FleetRig.Start + 2) * 1000L, 5, true, true)] // also hidden by its own ability
    public void CloakHidesAFleetWhileActive(long expires, int cloakStartTime, bool isHiddenAtFirst, bool isHiddenLater)
    {
        var fleet = FleetRig.Add(FleetRig.CreateFleet(1));
        // The model has to be loaded before its material properties can be read.
        rig.Run(0.2);
        var fleetData = FleetRig.CreateFleet(1);
        (fleetData.inVisibleStartTime, fleetData.buffs) = (cloakStartTime, [CreateCloakBuff(expires)]);
        FleetRig.Fleets.RefreshBuff(fleetData);
        FleetRig.Fleets.RefreshDungeonFleet(fleetData, MapUpdateType.FLEET_BUFF_CHANGED);
        Assert.Equal(isHiddenAtFirst, FleetRig.IsPropertySet(fleet, "_Captain_Skill_023"));
        // This passes the expiry at 1002, so a cloak that rests on the buff alone must be gone.
        rig.Run(3);
        Assert.Equal(isHiddenLater, FleetRig.IsPropertySet(fleet, "_Captain_Skill_023"));
    }

    private static FunctionBuff CreateCloakBuff(long expires) =>
        new() { functionBuffId = FunctionBuffId.FLEET_INVISIBLE, expires = expires };
}
