/*
 * These tests drive a MoveComponent through simulated logic steps and compare the unit's position,
 * rotation and movement result with values worked out from speed and elapsed time. MoveAlong
 * starts a movement without waiting for it, Step lets time pass, and the movement's result lands
 * in hasArrived: null while it is pending, true on arrival, false if it was stopped or refused.
 * Listener counts the MoveStop events in the static stopCount, which the constructor resets for
 * each test.
 */
using System.Numerics;
using FleetClient.Tests.Framework;
using FleetEngine;
using Orv;
using Orv.EventType;

namespace FleetClient.Tests.Samples;

/// <summary>Movement of a unit along points, in logic steps of 33 ms.</summary>
public sealed class WalkTests : System.IDisposable
{
    /// <summary>
    /// Static because the test has no reference to a Listener instance from which it could read a
    /// count.
    /// </summary>
    private static int stopCount;

    private readonly TestFramework framework = new TestFramework(typeof(WalkTests)).WithServices();
    private readonly Unit unit;
    private readonly MoveComponent movement;
    private bool? hasArrived;

    public WalkTests()
    {
        stopCount = 0;
        unit = framework.Scene.AddComponent<UnitComponent>().AddChildWithId<Unit, int>(1, 0);
        movement = unit.AddComponent<MoveComponent>();
    }

    public void Dispose() => framework.Dispose();

    [Fact]
    public void UnitArrivesInTheStepThatReachesItsTime()
    {
        // 10 units at 5 per second take 2000 ms. Thirty steps are 990 ms, hence X = 4.95.
        MoveAlong(5, 100, Vector3.Zero, new Vector3(10, 0, 0));
        Step(30);
        Assert.Equal(4.95f, unit.Position.X, 1e-4);
        Assert.False(movement.IsArrived());
        // The second call runs only if the first returns true, and it must refuse a speed of
        // 0.0001. The steps below match the time at speed 5: step 60 ends at 1980 ms with the
        // result pending, step 61 at 2013 ms.
        Assert.True(movement.ChangeSpeed(3) && !movement.ChangeSpeed(0.0001f));
        Step(30);
        Assert.Null(hasArrived);
        Step(1);
        Assert.Equal((true, 1), (hasArrived, stopCount));
        Assert.Equal(new Vector3(10, 0, 0), unit.Position);
        AssertForward(Vector3.UnitX);
    }

    [Fact]
    public void StoppedMovementEndsAtTheCurrentPosition()
    {
        MoveAlong(5, 0, Vector3.Zero, new Vector3(10, 0, 0));
        AssertForward(Vector3.UnitX);
        Step(30);
        movement.Stop();
        // Stop completes the task with false and publishes no MoveStop, so only an arrival raises
        // the count.
        Assert.Equal((false, 0), (hasArrived, stopCount));
        Assert.Equal(4.95f, unit.Position.X, 1e-4);

        var token = new OrvCancellationToken();
        MoveAlong(5, 0, token, unit.Position, default);
        // Read before the next MoveAlong, which overwrites the field. Null shows that the movement
        // with the token was still pending.
        var firstResult = hasArrived;
        MoveAlong(5, 0, null, unit.Position, Vector3.One);
        Assert.Equal((null, 0), (firstResult, stopCount));
        // The token belongs to the movement that has since been replaced, so cancelling it must
        // leave the current one running.
        token.Cancel(true);
        Assert.False(movement.IsArrived());
    }

    [Fact]
    public void ShortPathSegmentsAddNoDrift()
    {
        // Each of the 100 segments of length 1 takes 8 ms, so a 33 ms step crosses about four.
        // Fifteen steps are 495 ms, or 61.875 units; the whole path takes 800 ms and 25 steps last
        // 825 ms.
        MoveAlong(125, 100, [.. Enumerable.Range(0, 101).Select(static i => new Vector3(0, 0, i))]);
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
    public void InvalidMovementFailsAtOnce(float speed, int pointCount)
    {
        MoveAlong(speed, 100, [.. Enumerable.Repeat(Vector3.One, pointCount)]);
        // No step has run, so the refusal must come within the call itself. IsArrived is true here
        // because no movement is under way, not because a target was reached.
        Assert.Equal((false, true, 0L), (hasArrived, movement.IsArrived(), movement.MoveTimer));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(100)]
    public void VerticalMovementKeepsTheRotation(int turnTime)
    {
        // A path straight up has no horizontal direction to face, so the unit must keep the +X
        // direction set here. The climb takes 200 ms, well within ten steps.
        unit.Rotation = Maths.LookRotation(Vector3.UnitX);
        MoveAlong(5, turnTime, Vector3.Zero, new Vector3(0, 1, 0));
        Step(10);
        Assert.True(hasArrived);
        AssertForward(Vector3.UnitX);
    }

    [Fact]
    public void PatrolPathRepeats()
    {
        var patrol = unit.AddComponent<XunLuoPathComponent>();
        // The query is lazy: the patrol only advances while Assert.Equal enumerates it. Each
        // element reads the point before moving on, so the fifth is the first corner again.
        var points = Enumerable.Range(0, 5).Select(_ =>
        {
            var point = patrol.GetCurrent();
            patrol.MoveNext();
            return point;
        });
        Assert.Equal([new(0, 0, 0), new(20, 0, 0), new(20, 0, 20), new(0, 0, 20), new(0, 0, 0)], points);
    }

    private void MoveAlong(float speed, int turnTime, params Vector3[] points) => MoveAlong(speed, turnTime, null, points);

    private void MoveAlong(float speed, int turnTime, OrvCancellationToken? token, params Vector3[] points)
    {
        hasArrived = null;
        // MoveAsync runs synchronously up to its first real wait, so a movement that fails at once
        // has already set hasArrived when this returns.
        MoveAsync().Coroutine();

        async OrvTask MoveAsync() => hasArrived = await movement.MoveToAsync([.. points], speed, turnTime, token);
    }

    private void Step(int count)
    {
        for (var i = 0; i < count; i++)
        {
            framework.Step();
        }
    }

    private void AssertForward(Vector3 direction) =>
        Assert.True(Vector3.Distance(direction, unit.Forward) < 1e-3, $"{unit.Forward}");

    private sealed class Listener : AEvent<MoveStop>
    {
        protected override void Run(MoveStop a) => stopCount++;
    }
}
