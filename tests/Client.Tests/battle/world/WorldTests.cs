/*
 * Checks how units live, move, see, collide and vanish in the battle world. Each test opens its
 * own WorldRig, changes the start message first if it needs special ships or elements, then
 * creates units through the bridge and reads the result from the bridge or from the unit's
 * components. Time passes only when a test calls Step or waits on the host, so distances and
 * durations can be worked out from the number of steps. Disposing the rig clears the singletons
 * for the next test.
 */
using System.Numerics;
using Orv;
using PB;
using static FleetClient.Tests.Battles.WorldRig;

namespace FleetClient.Tests.Battles;

/// <summary>Ships and asteroids in the battle world, used through <see cref="MonoBridge"/>.</summary>
public sealed class WorldTests
{
    [Fact]
    public void ShipUnitsExistAtOnceAndUntilTheBattleEnds()
    {
        using var rig = new WorldRig(static fight =>
        {
            // The start message's camp -101 becomes camp -1 on the unit, so the sign has to
            // survive the conversion.
            fight.ship[0].@base!.campId = -101;
            fight.ship[0].@base!.attrs = [New(AttributeTypeEnum.SP_AddTransitionMaxDis, 50)];
            fight.ship[0].device = [CreateDevice(1, 400, 3000), CreateDevice(2, 0, 2000)];
        });
        var ship = AddShip(1);
        Assert.Equal((-1, new Vector3(0, 500, 0)), (ship.CampId, Door.GetUnitPos(1)));
        Assert.NotNull(ship.GetComponent<SpaceShipComponent>()!.RoleData);
        // The transition value 5000 is the sum of both devices, 3000 + 2000. The final jump range
        // of 250 stays below the maximum of 400.
        Assert.Equal((250, 400, 5000),
            (Door.GetLocalAttriByType(1, ELocalAttributeType.FinalTeleportValue),
            Door.GetLocalAttriByType(1, ELocalAttributeType.MaxTeleportValue),
            Door.GetAttriByType(1, AttributeTypeEnum.Device_TransitionValue)));

        // An inactive unit ignores position updates; the same call moves it once it is active
        // again.
        Door.SetUnitActive(1, false);
        Door.RefreshUnitPos(1, Vector3.One, Quaternion.Identity);
        Assert.Equal(new Vector3(0, 500, 0), ship.Position);
        Door.SetUnitActive(1, true);
        Door.RefreshUnitPos(1, Vector3.One, Quaternion.Identity);
        Assert.Equal(Vector3.One, Door.GetUnitPos(1));
        ship.Forward = Vector3.UnitX;
        Assert.True(Vector3.Distance(ship.Forward, Vector3.UnitX) < 0.001f);

        Door.DestroyUnit(1);
        Assert.Empty(Units.AllUnits);
        AddShip(2);
        // The scene is gone from here on. Bridge calls must then do nothing or return defaults
        // instead of throwing, and disposing again must be harmless, as the rig also does it at
        // the end.
        Door.DisposeZoneScene();
        Assert.Equal(default, Door.GetUnitPos(2));
        Door.CreateUnit(1, EntityType.Orv_Spaceship);
        Door.DisposeZoneScene();
    }

    /// <summary>A mass of 0 must not give an infinite jump range.</summary>
    [Fact]
    public void JumpRangeStaysWithinItsLimits()
    {
        // Ship 1 has no devices and ship 2 has a transition value but no mass; both must end up
        // with the same range of 100.
        using var rig = new WorldRig(static fight => fight.ship[1].device = [CreateDevice(1, 0, 5000)]);
        AddShip(1);
        AddShip(2);
        Assert.Equal((100, 100),
            (Door.GetLocalAttriByType(1, ELocalAttributeType.FinalTeleportValue),
            Door.GetLocalAttriByType(2, ELocalAttributeType.FinalTeleportValue)));
    }

    [Fact]
    public void UnitsSeeEachOtherWithinRange()
    {
        using var rig = new WorldRig();
        var (stationaryShip, movingShip) = (AddShip(1), AddShip(2));
        var observer = stationaryShip.GetComponent<AOIEntity>()!;
        // The order of the positions matters, because each result is read right after its move.
        // The ship leaves view at 650, returns at 350, is still seen at 450 and is lost at 550.
        // Position 450 is tried only with the ship already in view.
        Assert.Equal([true, false, true, true, false],
            new[] { 0, 650, 350, 450, 550 }.Select(x =>
            {
                movingShip.Position = new Vector3(x, 0, 0);
                return observer.SeeUnits.ContainsKey(2);
            }));
        movingShip.Position = default;
        Door.DestroyUnit(2);
        // The observer is part of its own list, so the list isn't empty after the other ship is
        // gone.
        Assert.Equal([observer], observer.GetSeeUnitList());
    }

    [Fact]
    public void AsteroidHitsAShipOnceAndIsRemovedAtItsRange()
    {
        using var rig = new WorldRig(static fight => fight.element.Add(new FightElement
        {
            @base = new FightObject
            {
                entityId = 50, defineId = 6001, pos = new XYZPos { xyz = [0, 0, 0] },
                direction = new XYZPos { xyz = [0, 0, 100] }, attrs = [New(AttributeTypeEnum.ElementSpeed, 300)],
            },
        }));
        var ship = AddShip(1);
        ship.Position = new Vector3(100, 0, 0);
        var radius = ship.GetComponent<CollisionComponent>()!.CheckRadius = 80;
        Door.CreateElement(50);
        // The asteroid doesn't start at its message position: with a check radius of 80 it appears
        // at z = 200 + 80 + 1 = 281.
        Assert.Equal(new Vector3(0, 0, 200 + radius + 1), Door.GetUnitPos(50));
        Assert.Equal(99, Units.Get(50)!.CampId);

        var startPosition = Door.GetUnitPos(50);
        Step(2);
        // At speed 300 and 30 steps a second, one step covers 10 units, so two cover 20.
        Assert.Equal(20, Vector3.Distance(startPosition, Door.GetUnitPos(50)), 0.01f);

        var asteroid = Units.Get(50)!.GetComponent<ElementComponent>()!;
        ship.Position = Door.GetUnitPos(50);
        // A radius of 500 keeps the asteroid inside the ship for the steps below, which move it
        // only about 60 units.
        ship.GetComponent<CollisionComponent>()!.CollisionShapes.Add(new SphereShape(500, default, default));
        Units.Get(50)!.GetComponent<CollisionComponent>()!.CollisionShapes.Add(new SphereShape(5, default, default));
        // The shapes overlap already, but no hit counts until the battle status is set.
        Step(3);
        Assert.Empty(asteroid.hitRecords);
        World.GetComponent<BattleManagerComponent>()!.SetBattleStatus(true);
        Step(3);
        Assert.Equal([1L], asteroid.hitRecords.Keys);

        // The asteroid has already flown further than 1, so the next step removes it. Destroying
        // it again afterwards must not throw.
        asteroid.lifeDis = 1;
        Step();
        Assert.Null(Units.Get(50));
        Door.DestroyElement(50);
    }

    [Theory]
    [InlineData(0, 2000)]
    [InlineData(500, 500)]
    public void SoundEndsAfterItsDuration(int duration, int expectedTime)
    {
        const int StepTime = 33;
        using var rig = new WorldRig();
        var sounds = World.GetComponent<AudioComponent>()!;
        Game.EventSystem.Publish(
            new Orv.EventType.PlayAudio { audioName = "ShipExplode_0001_Aud_3DS", disappearTime = duration });
        rig.Host.WaitUntil(() => sounds.ActiveAudioSources.Count > 0);
        // For 2000 ms this runs 2000 / 33 - 1 = 59 steps, or 1947 ms, so the sound still plays.
        // Three more make 2046 ms, past the end. A duration of 0 is expected to last 2000 ms.
        Step((expectedTime / StepTime) - 1);
        Assert.Single(sounds.ActiveAudioSources);
        Step(3);
        Assert.Empty(sounds.ActiveAudioSources);
    }

    private static FightDevice CreateDevice(int defineId, int mass, int transition) => new()
    {
        @base = new FightObject
        {
            defineId = defineId,
            attrs = [New(AttributeTypeEnum.Mass, mass), New(AttributeTypeEnum.Device_TransitionValue, transition)],
        },
    };
}
