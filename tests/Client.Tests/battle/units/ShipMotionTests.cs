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
    private readonly FiringRange range;
    private readonly Spaceship own;
    private readonly Spaceship enemy;

    public ShipMotionTests()
    {
        var fight = NewFight();
        fight.nettingMode = (int)BattleNetTypeEnum.OffLine;
        AddShip(fight, Me, CampId.FriendPlayer, 2001);
        AddShip(fight, 0, CampId.EnemyPlayer, 2101);
        AddShip(fight, 0, CampId.EnemyPlayer, 2101);
        range = new FiringRange(fight, seed: 1);
        (own, enemy) = (range.Ships[0], range.Ships[1]);
        foreach (var ship in range.Ships)
        {
            ship.ChangeState(SpaceshipStateIdEnum.FightNormal, true);
            ship.NoneMS();
        }

        Place(own, default);
        Place(enemy, new Vector3(0, 0, 1000));
        Place(range.Ships[2], new Vector3(900, 0, 1000));
    }

    public void Dispose()
    {
        range.Dispose();
        rig.Dispose();
    }

    [Fact]
    public void MaxSpeedDependsOnPropulsionAndMass()
    {
        own.SetMovePos(new Vector3(0, 0, 400));
        own.MobilityMS(Left);
        Run(1.9f);
        Assert.InRange(own.GetCurSpeed(), 36f, 39f);
        Run(0.3f);
        Assert.Equal(40f, own.GetMaxSpeed());
        Assert.InRange(own.GetCurSpeed(), 39f, 40.5f);
        Assert.InRange(own.Position.Z, 40f, 55f);
    }

    [Fact]
    public void ShipLeavesPathPointsOneSecondEarly()
    {
        var path = new MovePath();
        path.AddPathPoints([At(0, 100), At(10, 200), At(200, 200)]);
        Assert.Equal(new Vector3(0, 0, 100), path.GetPathPoint(false, 40, default)!.Pos);
        Assert.Equal(new Vector3(0, 0, 100), path.GetPathPoint(false, 40, new Vector3(0, 0, 59))!.Pos);
        Assert.Equal(new Vector3(10, 0, 200), path.GetPathPoint(false, 40, new Vector3(0, 0, 61))!.Pos);
        Assert.Equal(new Vector3(200, 0, 200), path.GetPathPoint(false, 40, new Vector3(60, 0, 190))!.Pos);
        Assert.False(path.ReturnControl());
        Assert.Null(path.GetPathPoint(false, 40, new Vector3(170, 0, 200)));
        Assert.True(path.ReturnControl());
        path.ClearPathPoints();

        static PathPoint At(float x, float z) => new(PathPointTypeEnum.Normal, new Vector3(x, 0, z));
    }

    [Fact]
    public void ShipCirclesItsTargetOnTheChosenSide()
    {
        Place(enemy, default);
        Place(own, new Vector3(0, 0, -300));
        own.SetTargetSP(enemy, isForce: true);
        own.SetActualMoveAroundRadius(300);
        own.MobilityMS(Left);
        Run(0.02f);
        var aim = Assert.Single(own.GetPathPoints()!).Pos;
        Assert.Equal((202.8f, -279.1f), (MathF.Round(aim.X, 1), MathF.Round(aim.Z, 1)));

        var nearest = float.MaxValue;
        var seen = new HashSet<FourDirTypeEnum>();
        for (var i = 0; i < 120; i++)
        {
            Run(1f);
            nearest = MathF.Min(nearest, own.Position.Length());
            seen.Add(BattleMathf.FourDirJudge(own.Position, default, Vector3.UnitZ));
        }

        Assert.Equal(4, seen.Count);
        Assert.InRange(nearest, 150f, 300f);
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
        own.SetTargetSP(enemy, isForce: true);
        Action order = isCircling ? () => own.MobilityMS(Left) : own.DontMoveMS;
        order();
        Assert.Equal([false, true, true, false, false], new[] { Edge, Near, Edge, Far, Edge }.Select(HasArrived));

        bool HasArrived(float radii)
        {
            Place(own, default);
            Place(enemy, AssignLongitudeComp.Directions[own.LongitudeIndex] * -radii * own.GetNormalMoveAroundRadius());
            Run(0.02f);
            var point = Assert.Single(own.GetPathPoints()!);
            return point.PathPointType == PathPointTypeEnum.Rotate
                || isCircling && Vector3.Distance(point.Pos, enemy.Position) > 1f;
        }
    }

    /// <summary>If it followed a ship that circles it, both would leave the battle.</summary>
    [Fact]
    public void ShipThatKeepsItsDistanceLetsItsTargetFlyAroundIt()
    {
        own.SetTargetSP(enemy, isForce: true);
        own.DontMoveMS();
        var way = AssignLongitudeComp.Directions[own.LongitudeIndex] * own.GetNormalMoveAroundRadius();
        foreach (var place in (ReadOnlySpan<Vector3>)[-way, new Vector3(way.Z, 0, -way.X), way])
        {
            Place(own, default);
            Place(enemy, place);
            Run(0.02f);
            Assert.Equal(PathPointTypeEnum.Rotate, Assert.Single(own.GetPathPoints()!).PathPointType);
        }
    }

    /// <summary>If they circled in opposite directions, they would fly side by side to the border.</summary>
    [Fact]
    public void ShipsThatCircleEachOtherStayWhereTheyAre()
    {
        Place(enemy, new Vector3(150, 0, 0));
        own.SetTargetSP(enemy, isForce: true);
        enemy.SetTargetSP(own, isForce: true);
        own.MobilityMS(Right);
        enemy.MobilityMS(Left);
        Run(25f);
        Assert.InRange(own.Position.Length(), 0f, 500f);
    }

    [Fact]
    public void ShipReturnsFromTheBorderAndResumes()
    {
        var half = Records.m_battleRData!.m_length / 2f;
        while (!Records.IsOverBFBorder(new Vector3(half, 0, 0)))
        {
            half += 10f;
        }

        Place(own, new Vector3(half, 0, 0));
        own.MoveOnStandby();
        Run(0.02f);
        Assert.True(own.EngineInState(MotionIdEnum.BorderBack));
        Assert.InRange(own.GetPathPoints()![0].Pos.X, half - 201f, half - 199f);
        Run(40f);
        Assert.True(own.EngineInState(MotionIdEnum.MoveOnStandby));
        Assert.False(Records.IsOverBFBorder(own.Position));
    }

    [Fact]
    public void ShipThatLeavesTheFieldKeepsItsOrder()
    {
        own.MobilityMS(Left);
        own.SetMovePos(new Vector3(0, 0, 300));
        Place(own, new Vector3(Records.m_battleRData!.m_length / 2f + 5f, 0, 0));
        Run(0.1f);
        Assert.Equal(new Vector3(0, 0, 300), Assert.Single(own.GetPathPoints()!).Pos with { Y = 0 });
        Run(60f);
        Assert.InRange(Vector3.Distance(own.Position, new Vector3(0, 0, 300)), 0f, 100f);
        Assert.True(own.EngineInState(MotionIdEnum.MoveAround));
    }

    /// <summary>Otherwise the ship would fly the whole path that it ignores while its engine is off.</summary>
    [Fact]
    public void ShipWithEngineOffOnlyReturnsToTheField()
    {
        own.MobilityMS(Left);
        own.SetMovePos(new Vector3(0, 0, 300));
        own.ShutDownEngine();
        Place(own, new Vector3(Records.m_battleRData!.m_length / 2f + 5f, 0, 0));
        Run(60f);
        Assert.False(Records.IsOverBFBorder(own.Position));
        Assert.True(Vector3.Distance(own.Position, new Vector3(0, 0, 300)) > 300f);
        Assert.True(own.EngineInState(MotionIdEnum.ShutdownEngine));
    }

    [Fact]
    public void EngineCanBeStartedDuringTheReturnToTheField()
    {
        own.ShutDownEngine();
        Place(own, new Vector3(Records.m_battleRData!.m_length / 2f + 5f, 0, 0));
        Run(0.1f);
        Assert.Equal(EngineControlStateEnum.ShutDownEngine, own.GetEngineControlState());
        own.SetEngineControlState(EngineControlStateEnum.StartEngine);
        Run(60f);
        Assert.True(own.EngineInState(MotionIdEnum.MoveAround));
    }

    [Fact]
    public void InterruptedReturnResumesTheEarlierMotion()
    {
        Place(own, new Vector3(Records.m_battleRData!.m_length / 2f + 50f, 0, 0));
        own.MobilityMS(Left);
        Run(0.1f);
        own.ImmobileLookAtMS();
        Run(0.1f);
        own.RollbackMS();
        Run(0.1f);
        Assert.True(own.EngineInState(MotionIdEnum.BorderBack));
        own.RetreatMS();
        Run(0.1f);
        Assert.True(own.EngineInState(MotionIdEnum.Retreat));
        own.RollbackMS();
        Run(40f);
        Assert.True(own.EngineInState(MotionIdEnum.MoveAround));
    }

    [Theory]
    [InlineData(SpaceshipPartTypeEnum.Forward, 40, 7)]
    [InlineData(SpaceshipPartTypeEnum.Left, 40, 12)]
    [InlineData(SpaceshipPartTypeEnum.Back, 40, 40)]
    [InlineData(SpaceshipPartTypeEnum.Forward, 2, 2)]
    public void RammedShipIsSlowedDown(SpaceshipPartTypeEnum part, float before, float speed)
    {
        own.RefreshAttribute([New(AttributeTypeEnum.SP_Propulsion, 900)]);
        own.MoveOnStandby();
        Run(0.02f);
        own.SetSyncData(default, Vector3.UnitZ, before);
        own.CollisionDeceleration(EntityType.Orv_Frigate, CollisionTypeEnum.SPPart, part);
        Assert.Equal(speed, own.GetCurSpeed(), 0.01f);
    }

    [Fact]
    public void RepeatedMotionOrderChangesNothing()
    {
        var changes = new List<long>();
        BattleEvents.MotionChanged.Listen(changes.Add);
        own.MobilityMS(Left);
        own.MobilityMS(None);
        own.MobilityMS(Left);
        Assert.Single(changes);
        own.MobilityMS(Right);
        Assert.Equal(2, changes.Count);
        own.MoveOnStandby();
        own.MoveOnStandby();
        Assert.True(own.EngineInState(MotionIdEnum.MoveAround));
        own.ShutDownEngine();
        own.DontMoveMS();
        Assert.False(own.IsLaunchEngine());
        own.LaunchEngine();
        Assert.True(own.EngineInState(MotionIdEnum.FrontKeepDis));
        BattleEvents.MotionChanged.Listen(changes.Add, isAdd: false);
    }

    /// <summary>Attackers that prefer the same distance get different radii and directions.</summary>
    [Fact]
    public void AttackersOfOneTargetUseDifferentRadii()
    {
        var (first, second) = (range.Ships[1], range.Ships[2]);
        first.SetTargetSP(own, isForce: true);
        second.SetTargetSP(own, isForce: true);
        var preferred = first.GetNormalMoveAroundRadius();
        Assert.Equal(preferred, first.GetActualMoveAroundRadius());
        Assert.Equal(MathF.Max(preferred - 50f, 100f), second.GetActualMoveAroundRadius());
        Assert.NotEqual(first.LongitudeIndex, second.LongitudeIndex);

        first.SetCurHp(SPHpTypeEnum.StructureHp, 0, isForce: true);
        second.SetTargetSP(null, isForce: true);
        second.SetTargetSP(own, isForce: true);
        Assert.Equal(preferred, second.GetActualMoveAroundRadius());
    }

    [Fact]
    public void InvalidValuesNeverMakeThePositionNaN()
    {
        own.RefreshAttribute([New(AttributeTypeEnum.Mass, 0), New(AttributeTypeEnum.SP_Propulsion, 0)]);
        own.SetMovePos(new Vector3(float.NaN, 0, 5));
        own.SetSyncData(new Vector3(float.NaN), Vector3.UnitZ, float.NaN);
        foreach (var motion in new[] { own.SyncMS, own.RetreatMS, own.DontMoveMS, own.MoveOnStandby, own.LOGOnlyMS })
        {
            motion();
            own.SetTargetSP(enemy, isForce: true);
            Place(own, enemy.Position);
            Run(0.2f);
            Assert.True(float.IsFinite((own.Position + own.RootTran!.Forward).Length() + own.GetCurSpeed()));
        }
    }

    private static PB.Attribute New(AttributeTypeEnum type, int value) => new() { id = (int)type, value = value };

    private void AddShip(S2CFightEnter fight, long owner, CampId camp, int defineId) =>
        rig.AddShip(fight, owner, camp, defineId).@base!.attrs =
        [
            New(AttributeTypeEnum.Mass, 2000), New(AttributeTypeEnum.SP_Propulsion, 1000),
            New(AttributeTypeEnum.SP_MaxMoveSpeed, 50), New(AttributeTypeEnum.SP_MaxRoteSpeed, 30),
            New(AttributeTypeEnum.SP_StructureHp, 900), New(AttributeTypeEnum.SP_StructureMaxHp, 900),
        ];

    private static void Place(Spaceship ship, Vector3 pos) =>
        ship.RootTran!.SetPositionAndRotation(pos, Quaternion.Identity);

    private void Run(float seconds)
    {
        for (var end = Clock.Now + seconds; Clock.Now < end;)
        {
            rig.Host.RunFrames();
            FiringRange.Update();
            RVOManager.Instance.Update();
            SPManager.Instance.Update();
        }
    }
}
