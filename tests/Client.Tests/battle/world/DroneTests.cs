/*
 * Follows drones through launch, flight, loss and relaunch. Launch creates drone 70 for ship 1
 * through Door and returns its DroneComponent. A drone with autoAttack 0 is alive at once, while
 * an escort with autoAttack 1 waits inactive until DroneFlyAwayCB sends it out and takes one of
 * the places in the owner's SPDroneComponent. The tests compare the unit, the owner's count of
 * places and, for the first drone, its counterpart in DroneManager.
 */
using System.Numerics;
using FleetClient.Testing;
using Orv;
using PB;
using static FleetClient.Tests.Battles.WorldRig;

namespace FleetClient.Tests.Battles;

/// <summary>Drones from launch to return. Ship 1 owns them, and the local judge allows every launch.</summary>
public sealed class DroneTests : System.IDisposable
{
    private const int Id = 70;

    private readonly WorldRig rig = new();
    private readonly FiringRange firingRange;

    public DroneTests()
    {
        firingRange = new FiringRange(rig.Fight, seed: 1);
        foreach (var ship in firingRange.Ships)
        {
            // A ship the world already has is left alone, so no id is added twice.
            if (Units.Get(ship.EntityId) is null)
            {
                AddShip(ship.EntityId);
            }
        }
    }

    public void Dispose()
    {
        firingRange.Dispose();
        rig.Dispose();
    }

    [Fact]
    public void SingleUseDroneLaunchesAtOnceAndIsRemovedWhenDestroyed()
    {
        var drone = Launch(1007, autoAttack: 0);
        // The state exists twice, in the unit and in DroneManager, and both must agree right after
        // the launch.
        Assert.Equal((Orv.DroneStateEnum.Alive, FleetClient.DroneStateEnum.Alive, 50),
            (drone.droneState, DroneManager.Instance.GetDroneByEI(Id)!.m_droneState,
            Door.GetAttriByType(Id, AttributeTypeEnum.SP_StructureHp)));
        // The lifetime of 1000 is rounded up to whole steps of 33: 1000 / 33 is 30.3, so 31 steps,
        // or 1023.
        Assert.Equal(31 * 33, Door.GetDroneRemainLifeTime(Id));
        Step(2);
        Assert.True(Vector3.Distance(Door.GetUnitPos(Id), DroneManager.Instance.GetDroneByEI(Id)!.Position) < 0.01f);

        Door.SetDroneCurHp(Id, 0, isDestroy: true);
        Assert.Null(Units.Get(Id));
        Assert.Null(DroneManager.Instance.GetDroneByEI(Id));
    }

    [Fact]
    public void EscortKeepsItsPlaceUntilItReturns()
    {
        var droneComponent = Units.Get(1)!.GetComponent<SPDroneComponent>()!;
        Assert.Equal(4, droneComponent.maxDroneCooperateCount);
        var drone = Launch(1107, autoAttack: 1);
        Assert.False(Units.Get(Id)!.IsActive);
        Door.DroneFlyAwayCB(Id);
        // The repeated call must not take a second place; the count below stays at 1.
        Door.DroneFlyAwayCB(Id);
        Step();
        Assert.Equal((Orv.DroneStateEnum.Alive, 1), (drone.droneState, droneComponent.droneCooperateCount));
        // Without isDestroy the escort is only out of action: it frees its place and turns
        // inactive, but its unit is kept for the next launch.
        Door.SetDroneCurHp(Id, 0, isDestroy: false);
        Assert.Equal((Orv.DroneStateEnum.None, 0), (drone.droneState, droneComponent.droneCooperateCount));
        Assert.False(Units.Get(Id)!.IsActive);
        // An escort that isn't flying survives even isDestroy. The same call after another launch,
        // below, does remove it and frees its place too.
        Door.SetDroneCurHp(Id, 0, isDestroy: true);
        Assert.NotNull(Units.Get(Id));

        Door.DroneFlyAwayCB(Id);
        Door.SetDroneCurHp(Id, 0, isDestroy: true);
        Assert.Null(Units.Get(Id));
        Assert.Equal(0, droneComponent.droneCooperateCount);
    }

    [Fact]
    public void EscortWhosePlaceWasTakenKeepsItsUse()
    {
        var droneComponent = Units.Get(1)!.GetComponent<SPDroneComponent>()!;
        var drone = Launch(1107, autoAttack: 1);
        // Each call takes a place, so the escort that still waits finds none left when it is sent
        // out.
        while (!droneComponent.IsDroneCooperateFull())
        {
            droneComponent.GetDroneCooperateIndex();
        }

        // Starting from 0 makes the returned use visible: the refused launch has to raise the
        // count to 1.
        Door.SetAttriByType(Id, AttributeTypeEnum.Device_UseNum, 0);
        Door.DroneFlyAwayCB(Id);
        Assert.Equal(Orv.DroneStateEnum.None, drone.droneState);
        Assert.Equal(1, Door.GetAttriByType(Id, AttributeTypeEnum.Device_UseNum));
    }

    /// <summary>
    /// The cooldown starts when the escort is shot down; the lifetime it had left doesn't delay it. Launching again costs one
    /// use.
    /// </summary>
    [Fact]
    public void AnEscortThatWasShotDownIsReadyAfterItsCooldown()
    {
        firingRange.Ships[0].ChangeState(SpaceshipStateIdEnum.FightNormal, true);
        Launch(1107, autoAttack: 1);
        Door.DroneFlyAwayCB(Id);
        Door.SetAttriByType(Id, AttributeTypeEnum.Device_CoolDown, 1500);
        Door.SetDroneCurHp(Id, 0, isDestroy: false);
        // At 33 per step, 45 steps make 1485, just short of the cooldown of 1500, so both uses are
        // still there. Three more steps make 1584, and the relaunch takes one. If the rest of the
        // lifetime of 1000 were added, it would come much later.
        Step(45);
        Assert.Equal(2, Door.GetAttriByType(Id, AttributeTypeEnum.Device_UseNum));
        Step(3);
        Assert.Equal(1, Door.GetAttriByType(Id, AttributeTypeEnum.Device_UseNum));
    }

    /// <summary>
    /// Both uses and the short times set here are the starting values that the tests count from.
    /// The unit must exist after CreateDrone, as its component is returned without a check.
    /// </summary>
    private static DroneComponent Launch(int deviceId, int autoAttack)
    {
        Door.CreateDrone(new FightDrone
        {
            autoAttack = autoAttack,
            @base = new FightObject
            {
                entityId = Id, ownerId = 1, defineId = deviceId, campId = 101,
                attrs =
                [
                    New(AttributeTypeEnum.Device_UseNum, 2), New(AttributeTypeEnum.Device_PreCoolDown, 330),
                    New(AttributeTypeEnum.Device_CoolDown, 330), New(AttributeTypeEnum.Device_LifeTime, 1000),
                    New(AttributeTypeEnum.Device_BulleMaxHp, 50), New(AttributeTypeEnum.Device_MaxSpeed, 70),
                ],
            },
        });
        return Units.Get(Id)!.GetComponent<DroneComponent>()!;
    }
}
