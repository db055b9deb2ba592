/*
 * Checks how ships accelerate, follow paths, circle or face a target, come back from the border
 * and remember interrupted orders. The constructor enters an offline fight with three ships of
 * equal attributes, puts them into the fight state without a motion and places them. A test then
 * gives orders, lets Run advance the engine and the managers that move the ships, and reads
 * position, speed, path points or motion state. Orders and some decisions carry over from one step
 * to the next within a test, so the order of its calls matters.
 */
using System.Numerics;
using FleetClient.Testing;
using FleetEngine;
using PB;
using static FleetClient.MeetEnemyTypeEnum;
using static FleetClient.Tests.Battles.BattleRig;

namespace FleetClient.Tests.Battles;

/// <summary>Ship movement: an own ship at the origin that faces along z, and two enemies.</summary>
public sealed class ShipMotionTests : IDisposable
{
    private readonly BattleRig rig = new();
    private readonly FiringRange firingRange;
    private readonly Spaceship playerShip;
    private readonly Spaceship enemy;

    public ShipMotionTests()
    {
        var fight = CreateFight();
        fight.nettingMode = (int)BattleNetTypeEnum.OffLine;
        AddShip(fight, LocalPlayerId, CampId.FriendPlayer, 2001);
        AddShip(fight, 0, CampId.EnemyPlayer, 2101);
        AddShip(fight, 0, CampId.EnemyPlayer, 2101);
        // The seed is fixed so that the random choices drawn from it are the same in each run.
        firingRange = new FiringRange(fight, seed: 1);
        (playerShip, enemy) = (firingRange.Ships[0], firingRange.Ships[1]);
        foreach (var ship in firingRange.Ships)
        {
            ship.ChangeState(SpaceshipStateIdEnum.FightNormal, true);
            // Leaves the ship without a motion, so that a test sees only the effect of the orders
            // it gives.
            ship.NoneMS();
        }

        // The first enemy is 1000 straight ahead; the second is 900 to the side of the first.
        // Tests that need other distances move the ships again.
        PlaceShip(playerShip, default);
        PlaceShip(enemy, new Vector3(0, 0, 1000));
        PlaceShip(firingRange.Ships[2], new Vector3(900, 0, 1000));
    }

    public void Dispose()
    {
        // The firing range was built on the fight of the rig, so it is disposed of first.
        firingRange.Dispose();
        rig.Dispose();
    }

    /// <summary>
    /// The expected values fit an even acceleration of 20 per second: 38 after 1.9 s and the
    /// maximum of 40 after 2 s. The distance is then 40, and 0.2 s at full speed add 8, which gives
    /// about 48. The destination at 400 is far enough away not to slow the ship down.
    /// </summary>
    [Fact]
    public void MaxSpeedDependsOnPropulsionAndMass()
    {
        playerShip.SetMovePos(new Vector3(0, 0, 400));
        playerShip.MobilityMS(Left);
        Run(1.9f);
        Assert.InRange(playerShip.GetCurSpeed(), 36f, 39f);
        Run(0.3f);
        Assert.Equal(40f, playerShip.GetMaxSpeed());
        Assert.InRange(playerShip.GetCurSpeed(), 39f, 40.5f);
        Assert.InRange(playerShip.Position.Z, 40f, 55f);
    }

    /// <summary>
    /// At speed 40 a point counts as reached once it is less than 40 away: from z = 59 the first
    /// point is 41 away and stays, from z = 61 it is 39 away and the next one follows. Each call
    /// continues from the point that the last one reached, so the positions must advance along the
    /// path.
    /// </summary>
    [Fact]
    public void ShipLeavesPathPointsOneSecondEarly()
    {
        var path = new MovePath();
        path.AddPathPoints([CreatePathPoint(0, 100), CreatePathPoint(10, 200), CreatePathPoint(200, 200)]);
        Assert.Equal(new Vector3(0, 0, 100), path.GetPathPoint(false, 40, default)!.Pos);
        Assert.Equal(new Vector3(0, 0, 100), path.GetPathPoint(false, 40, new Vector3(0, 0, 59))!.Pos);
        Assert.Equal(new Vector3(10, 0, 200), path.GetPathPoint(false, 40, new Vector3(0, 0, 61))!.Pos);
        // The point (10, 200) is still about 51 away, but the ship has already passed it on the
        // way to the last one, so it is skipped too.
        Assert.Equal(new Vector3(200, 0, 200), path.GetPathPoint(false, 40, new Vector3(60, 0, 190))!.Pos);
        Assert.False(path.ReturnControl());
        // Only 30 remain to the last point, so the path is used up, and from now on it hands back
        // control.
        Assert.Null(path.GetPathPoint(false, 40, new Vector3(170, 0, 200)));
        Assert.True(path.ReturnControl());
        path.ClearPathPoints();

        static PathPoint CreatePathPoint(float x, float z) => new(PathPointTypeEnum.Normal, new Vector3(x, 0, z));
    }

    [Fact]
    public void ShipCirclesItsTargetOnTheChosenSide()
    {
        PlaceShip(enemy, default);
        PlaceShip(playerShip, new Vector3(0, 0, -300));
        playerShip.SetTargetSP(enemy, isForce: true);
        // Set after the target, because SetTargetSP chooses a radius of its own.
        playerShip.SetActualMoveAroundRadius(300);
        playerShip.MobilityMS(Left);
        Run(0.02f);
        var destination = Assert.Single(playerShip.GetPathPoints()!).Pos;
        // The point lies 36 degrees further round the target, on a circle of 345, which is 1.15
        // times the radius: 345 * sin 36° = 202.8 and 345 * cos 36° = 279.1. For Left, the ship
        // goes towards positive x from here.
        Assert.Equal((202.8f, -279.1f), (MathF.Round(destination.X, 1), MathF.Round(destination.Z, 1)));

        var minDistance = float.MaxValue;
        var directions = new HashSet<FourDirTypeEnum>();
        for (var i = 0; i < 120; i++)
        {
            Run(1f);
            minDistance = MathF.Min(minDistance, playerShip.Position.Length());
            directions.Add(BattleMathf.FourDirJudge(playerShip.Position, default, Vector3.UnitZ));
        }

        // Seen from the target, the ship has been on all four sides, so it really flew round it.
        // It may cut the circle, but not to less than half the radius.
        Assert.Equal(4, directions.Count);
        Assert.InRange(minDistance, 150f, 300f);
    }

    /// <summary>
    /// The ship would swing to and fro if a moving target kept it at the distance at which it begins to circle, or to face the
    /// target.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ShipThatHasArrivedIgnoresSmallMovementsOfItsTarget(bool isCircling)
    {
        const float Near = 1.2f, Edge = 1.45f, Far = 2f;
        playerShip.SetTargetSP(enemy, isForce: true);
        Action giveOrder = isCircling ? () => playerShip.MobilityMS(Left) : playerShip.DontMoveMS;
        giveOrder();
        // The same Edge distance gives both answers: not arrived when coming from outside, but
        // still arrived after Near. Far ends the arrival, so the last Edge counts as outside
        // again. Select calls HasArrived in the order of the array, and each call builds on the
        // decision of the one before.
        Assert.Equal([false, true, true, false, false], new[] { Edge, Near, Edge, Far, Edge }.Select(HasArrived));

        bool HasArrived(float distanceInRadii)
        {
            PlaceShip(playerShip, default);
            // Puts the target where the ship stands in its assigned direction as seen from it, so
            // only the distance decides.
            PlaceShip(enemy, AssignLongitudeComp.Directions[playerShip.LongitudeIndex] * -distanceInRadii * playerShip
                .GetNormalMoveAroundRadius());
            Run(0.02f);
            var pathPoint = Assert.Single(playerShip.GetPathPoints()!);
            // A ship that has arrived either just turns or, when circling, steers for a point
            // beside the target. While it still approaches, its path point is the target's own
            // position.
            return pathPoint.PathPointType == PathPointTypeEnum.Rotate
                || isCircling && Vector3.Distance(pathPoint.Pos, enemy.Position) > 1f;
        }
    }

    /// <summary>If it followed a ship that circles it, both would leave the battle.</summary>
    [Fact]
    public void ShipThatKeepsItsDistanceLetsItsTargetFlyAroundIt()
    {
        playerShip.SetTargetSP(enemy, isForce: true);
        playerShip.DontMoveMS();
        var offset = AssignLongitudeComp.Directions[playerShip.LongitudeIndex] * playerShip.GetNormalMoveAroundRadius();
        // Puts the target on the side that fits the assigned direction, then a quarter turn and a
        // half turn away from it. The ship may only rotate each time. The cast gives the
        // collection expression a type, which foreach needs.
        foreach (var position in (ReadOnlySpan<Vector3>)[-offset, new Vector3(offset.Z, 0, -offset.X), offset])
        {
            PlaceShip(playerShip, default);
            PlaceShip(enemy, position);
            Run(0.02f);
            Assert.Equal(PathPointTypeEnum.Rotate, Assert.Single(playerShip.GetPathPoints()!).PathPointType);
        }
    }

    /// <summary>If they circled in opposite directions, they would fly side by side to the border.</summary>
    [Fact]
    public void ShipsThatCircleEachOtherStayWhereTheyAre()
    {
        PlaceShip(enemy, new Vector3(150, 0, 0));
        playerShip.SetTargetSP(enemy, isForce: true);
        enemy.SetTargetSP(playerShip, isForce: true);
        playerShip.MobilityMS(Right);
        enemy.MobilityMS(Left);
        // At its top speed of 40 a ship would cover up to about 1000 in 25 s, so a limit of 500
        // tells circling on the spot from drifting away.
        Run(25f);
        Assert.InRange(playerShip.Position.Length(), 0f, 500f);
    }

    [Fact]
    public void ShipReturnsFromTheBorderAndResumes()
    {
        var borderX = Records.m_battleRData!.m_length / 2f;
        // Searches for the border in steps of 10, so the ship is placed only just outside.
        while (!Records.IsOverBFBorder(new Vector3(borderX, 0, 0)))
        {
            borderX += 10f;
        }

        PlaceShip(playerShip, new Vector3(borderX, 0, 0));
        playerShip.MoveOnStandby();
        Run(0.02f);
        Assert.True(playerShip.EngineInState(MotionIdEnum.BorderBack));
        // The way back leads to a point about 200 further inside, not just to the border line.
        Assert.InRange(playerShip.GetPathPoints()![0].Pos.X, borderX - 201f, borderX - 199f);
        Run(40f);
        Assert.True(playerShip.EngineInState(MotionIdEnum.MoveOnStandby));
        Assert.False(Records.IsOverBFBorder(playerShip.Position));
    }

    [Fact]
    public void ShipThatLeavesTheFieldKeepsItsOrder()
    {
        playerShip.MobilityMS(Left);
        playerShip.SetMovePos(new Vector3(0, 0, 300));
        PlaceShip(playerShip, new Vector3(Records.m_battleRData!.m_length / 2f + 5f, 0, 0));
        Run(0.1f);
        // The ordered destination is still the only path point; no return point is put before it.
        // Height is left out of the comparison.
        Assert.Equal(new Vector3(0, 0, 300), Assert.Single(playerShip.GetPathPoints()!).Pos with { Y = 0 });
        Run(60f);
        Assert.InRange(Vector3.Distance(playerShip.Position, new Vector3(0, 0, 300)), 0f, 100f);
        Assert.True(playerShip.EngineInState(MotionIdEnum.MoveAround));
    }

    /// <summary>Otherwise the ship would fly the whole path that it ignores while its engine is off.</summary>
    [Fact]
    public void ShipWithEngineOffOnlyReturnsToTheField()
    {
        playerShip.MobilityMS(Left);
        playerShip.SetMovePos(new Vector3(0, 0, 300));
        playerShip.ShutDownEngine();
        PlaceShip(playerShip, new Vector3(Records.m_battleRData!.m_length / 2f + 5f, 0, 0));
        Run(60f);
        Assert.False(Records.IsOverBFBorder(playerShip.Position));
        // The ship is back in the field but has stayed away from its ordered destination, and its
        // engine is off again.
        Assert.True(Vector3.Distance(playerShip.Position, new Vector3(0, 0, 300)) > 300f);
        Assert.True(playerShip.EngineInState(MotionIdEnum.ShutdownEngine));
    }

    [Fact]
    public void EngineCanBeStartedDuringTheReturnToTheField()
    {
        playerShip.ShutDownEngine();
        PlaceShip(playerShip, new Vector3(Records.m_battleRData!.m_length / 2f + 5f, 0, 0));
        Run(0.1f);
        // The return moves the ship, yet its control state still says that the engine is off.
        // Starting it now has to decide which motion follows the return.
        Assert.Equal(EngineControlStateEnum.ShutDownEngine, playerShip.GetEngineControlState());
        playerShip.SetEngineControlState(EngineControlStateEnum.StartEngine);
        Run(60f);
        Assert.True(playerShip.EngineInState(MotionIdEnum.MoveAround));
    }

    /// <summary>
    /// The return must keep the motion that it interrupted. Here it is itself interrupted twice and
    /// rolled back to, and MoveAround still has to follow at the end.
    /// </summary>
    [Fact]
    public void InterruptedReturnResumesTheEarlierMotion()
    {
        PlaceShip(playerShip, new Vector3(Records.m_battleRData!.m_length / 2f + 50f, 0, 0));
        playerShip.MobilityMS(Left);
        Run(0.1f);
        playerShip.ImmobileLookAtMS();
        Run(0.1f);
        playerShip.RollbackMS();
        Run(0.1f);
        Assert.True(playerShip.EngineInState(MotionIdEnum.BorderBack));
        playerShip.RetreatMS();
        Run(0.1f);
        Assert.True(playerShip.EngineInState(MotionIdEnum.Retreat));
        playerShip.RollbackMS();
        Run(40f);
        Assert.True(playerShip.EngineInState(MotionIdEnum.MoveAround));
    }

    /// <summary>
    /// The loss of speed depends on the side that was hit: a hit on the bow costs most, one on the
    /// stern nothing. A ship that is already slow, at 2, is not sped up to 7.
    /// </summary>
    [Theory]
    [InlineData(SpaceshipPartTypeEnum.Forward, 40, 7)]
    [InlineData(SpaceshipPartTypeEnum.Left, 40, 12)]
    [InlineData(SpaceshipPartTypeEnum.Back, 40, 40)]
    [InlineData(SpaceshipPartTypeEnum.Forward, 2, 2)]
    public void RammedShipIsSlowedDown(SpaceshipPartTypeEnum part, float initialSpeed, float expectedSpeed)
    {
        // The new list replaces the earlier attributes, so propulsion is the only one that the
        // ship has left here.
        playerShip.RefreshAttribute([New(AttributeTypeEnum.SP_Propulsion, 900)]);
        playerShip.MoveOnStandby();
        Run(0.02f);
        // Sets the speed directly. No frame runs before the check, so only the collision can have
        // changed it.
        playerShip.SetSyncData(default, Vector3.UnitZ, initialSpeed);
        playerShip.CollisionDeceleration(EntityType.Orv_Frigate, CollisionTypeEnum.SPPart, part);
        Assert.Equal(expectedSpeed, playerShip.GetCurSpeed(), 0.01f);
    }

    [Fact]
    public void RepeatedMotionOrderChangesNothing()
    {
        var motionChanges = new List<long>();
        BattleEvents.MotionChanged.Listen(motionChanges.Add);
        playerShip.MobilityMS(Left);
        // None keeps the side already chosen, so three orders raise a single event. Only the
        // change to Right raises the second.
        playerShip.MobilityMS(None);
        playerShip.MobilityMS(Left);
        Assert.Single(motionChanges);
        playerShip.MobilityMS(Right);
        Assert.Equal(2, motionChanges.Count);
        playerShip.MoveOnStandby();
        // Two standby orders in a row end in MoveAround, the motion from before the first.
        playerShip.MoveOnStandby();
        Assert.True(playerShip.EngineInState(MotionIdEnum.MoveAround));
        playerShip.ShutDownEngine();
        // An order given while the engine is off doesn't start it, but is kept: LaunchEngine then
        // begins with this motion.
        playerShip.DontMoveMS();
        Assert.False(playerShip.IsLaunchEngine());
        playerShip.LaunchEngine();
        Assert.True(playerShip.EngineInState(MotionIdEnum.FrontKeepDis));
        BattleEvents.MotionChanged.Listen(motionChanges.Add, isAdd: false);
    }

    /// <summary>Attackers that prefer the same distance get different radii and directions.</summary>
    [Fact]
    public void AttackersOfOneTargetUseDifferentRadii()
    {
        var (firstEnemy, secondEnemy) = (firingRange.Ships[1], firingRange.Ships[2]);
        firstEnemy.SetTargetSP(playerShip, isForce: true);
        secondEnemy.SetTargetSP(playerShip, isForce: true);
        var preferredRadius = firstEnemy.GetNormalMoveAroundRadius();
        Assert.Equal(preferredRadius, firstEnemy.GetActualMoveAroundRadius());
        // The second attacker goes 50 closer, but not below 100: a preferred radius of 300 gives
        // 250, and 120 gives 100.
        Assert.Equal(MathF.Max(preferredRadius - 50f, 100f), secondEnemy.GetActualMoveAroundRadius());
        Assert.NotEqual(firstEnemy.LongitudeIndex, secondEnemy.LongitudeIndex);

        // The loss of the first attacker frees its radius. The second one gets it by dropping the
        // target and taking it again, since the radius is chosen at that moment.
        firstEnemy.SetCurHp(SPHpTypeEnum.StructureHp, 0, isForce: true);
        secondEnemy.SetTargetSP(null, isForce: true);
        secondEnemy.SetTargetSP(playerShip, isForce: true);
        Assert.Equal(preferredRadius, secondEnemy.GetActualMoveAroundRadius());
    }

    [Fact]
    public void InvalidValuesNeverMakeThePositionNaN()
    {
        // Zero mass and zero propulsion are the values with which a division for speed or
        // acceleration would fail.
        playerShip.RefreshAttribute([New(AttributeTypeEnum.Mass, 0), New(AttributeTypeEnum.SP_Propulsion, 0)]);
        playerShip.SetMovePos(new Vector3(float.NaN, 0, 5));
        playerShip.SetSyncData(new Vector3(float.NaN), Vector3.UnitZ, float.NaN);
        Action[] startMotions =
            [playerShip.SyncMS, playerShip.RetreatMS, playerShip.DontMoveMS, playerShip.MoveOnStandby, playerShip.LOGOnlyMS];
        foreach (var startMotion in startMotions)
        {
            startMotion();
            playerShip.SetTargetSP(enemy, isForce: true);
            // On the very spot of its target the distance is zero, and normalising a zero vector
            // gives NaN.
            PlaceShip(playerShip, enemy.Position);
            Run(0.2f);
            // NaN or infinity in one of the parts makes the whole sum non-finite, so one check
            // covers position, heading and speed.
            Assert.True(float.IsFinite((playerShip.Position + playerShip.RootTran!.Forward).Length() + playerShip.GetCurSpeed()));
        }
    }

    private static PB.Attribute New(AttributeTypeEnum type, int value) => new() { id = (int)type, value = value };

    /// <summary>
    /// All ships get the same values, and the expected speeds and times in the tests rest on them.
    /// </summary>
    private void AddShip(S2CFightEnter fight, long ownerId, CampId camp, int defineId) =>
        rig.AddShip(fight, ownerId, camp, defineId).@base!.attrs =
        [
            New(AttributeTypeEnum.Mass, 2000), New(AttributeTypeEnum.SP_Propulsion, 1000),
            New(AttributeTypeEnum.SP_MaxMoveSpeed, 50), New(AttributeTypeEnum.SP_MaxRoteSpeed, 30),
            New(AttributeTypeEnum.SP_StructureHp, 900), New(AttributeTypeEnum.SP_StructureMaxHp, 900),
        ];

    /// <summary>
    /// Changes only the transform and turns the ship to face along z. Its speed, target and orders
    /// stay as they are.
    /// </summary>
    private static void PlaceShip(Spaceship ship, Vector3 position) =>
        ship.RootTran!.SetPositionAndRotation(position, Quaternion.Identity);

    /// <summary>
    /// Runs whole frames, and at least one, so Run(0.02f) is enough for the ships to react to an
    /// order or a new place.
    /// </summary>
    private void Run(float seconds)
    {
        for (var endTime = Clock.Now + seconds; Clock.Now < endTime;)
        {
            rig.Host.RunFrames();
            FiringRange.Update();
            RVOManager.Instance.Update();
            SPManager.Instance.Update();
        }
    }
}
