using System.Numerics;
using FleetClient.Tests.Framework;
using FleetEngine;
using Orv;
using Orv.EventType;

namespace FleetClient.Tests.Samples;

/// <summary>Movement of a unit along points, in logic steps of 33 ms.</summary>
public sealed class WalkTests : System.IDisposable
{
    private static int stops;

    private readonly TestFramework framework = new TestFramework(typeof(WalkTests)).WithServices();
    private readonly Unit unit;
    private readonly MoveComponent walk;
    private bool? hasArrived;

    public WalkTests()
    {
        stops = 0;
        unit = framework.Scene.AddComponent<UnitComponent>().AddChildWithId<Unit, int>(1, 0);
        walk = unit.AddComponent<MoveComponent>();
    }

    public void Dispose() => framework.Dispose();

    [Fact]
    public void UnitArrivesInTheStepThatReachesItsTime()
    {
        Walk(5, 100, Vector3.Zero, new Vector3(10, 0, 0));
        Step(30);
        Assert.Equal(4.95f, unit.Position.X, 1e-4);
        Assert.False(walk.IsArrived());
        Assert.True(walk.ChangeSpeed(3) && !walk.ChangeSpeed(0.0001f));
        Step(30);
        Assert.Null(hasArrived);
        Step(1);
        Assert.Equal((true, 1), (hasArrived, stops));
        Assert.Equal(new Vector3(10, 0, 0), unit.Position);
        AssertFaces(Vector3.UnitX);
    }

    [Fact]
    public void StoppedMovementEndsAtTheCurrentPosition()
    {
        Walk(5, 0, Vector3.Zero, new Vector3(10, 0, 0));
        AssertFaces(Vector3.UnitX);
        Step(30);
        walk.Stop();
        Assert.Equal((false, 0), (hasArrived, stops));
        Assert.Equal(4.95f, unit.Position.X, 1e-4);

        var token = new OrvCancellationToken();
        Walk(5, 0, token, unit.Position, default);
        var first = hasArrived;
        Walk(5, 0, null, unit.Position, Vector3.One);
        Assert.Equal((null, 0), (first, stops));
        token.Cancel(true);
        Assert.False(walk.IsArrived());
    }

    [Fact]
    public void ShortPathSegmentsAddNoDrift()
    {
        Walk(125, 100, [.. Enumerable.Range(0, 101).Select(static i => new Vector3(0, 0, i))]);
        Step(15);
        Assert.Equal(61.875f, unit.Position.Z, 1e-3);
        Step(10);
        Assert.Equal((true, 100f), (hasArrived, unit.Position.Z));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(-1, 2)]
    [InlineData(float.NaN, 2)]
    [InlineData(5, 1)]
    [InlineData(5, 0)]
    public void InvalidMovementFailsAtOnce(float speed, int points)
    {
        Walk(speed, 100, [.. Enumerable.Repeat(Vector3.One, points)]);
        Assert.Equal((false, true, 0L), (hasArrived, walk.IsArrived(), walk.MoveTimer));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(100)]
    public void VerticalMovementKeepsTheRotation(int turnTime)
    {
        unit.Rotation = Maths.LookRotation(Vector3.UnitX);
        Walk(5, turnTime, Vector3.Zero, new Vector3(0, 1, 0));
        Step(10);
        Assert.True(hasArrived);
        AssertFaces(Vector3.UnitX);
    }

    [Fact]
    public void PatrolPathRepeats()
    {
        var round = unit.AddComponent<XunLuoPathComponent>();
        var points = Enumerable.Range(0, 5).Select(_ =>
        {
            var point = round.GetCurrent();
            round.MoveNext();
            return point;
        });
        Assert.Equal([new(0, 0, 0), new(20, 0, 0), new(20, 0, 20), new(0, 0, 20), new(0, 0, 0)], points);
    }

    private void Walk(float speed, int turnTime, params Vector3[] points) => Walk(speed, turnTime, null, points);

    private void Walk(float speed, int turnTime, OrvCancellationToken? token, params Vector3[] points)
    {
        hasArrived = null;
        Run().Coroutine();

        async OrvTask Run() => hasArrived = await walk.MoveToAsync([.. points], speed, turnTime, token);
    }

    private void Step(int count)
    {
        for (var i = 0; i < count; i++)
        {
            framework.Step();
        }
    }

    private void AssertFaces(Vector3 way) => Assert.True(Vector3.Distance(way, unit.Forward) < 1e-3, $"{unit.Forward}");

    private sealed class Listener : AEvent<MoveStop>
    {
        protected override void Run(MoveStop a) => stops++;
    }
}
