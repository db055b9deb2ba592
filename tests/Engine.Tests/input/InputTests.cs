/*
 * Checks how raw input from the host becomes fingers, taps, key states and wheel values. Tests
 * queue input on host.Input, and it takes effect at the next host.RunFrames, after which they read
 * the static Fingers and Input classes. The constructor subscribes to TouchBegan and Tapped and
 * writes each call to the events list, so a test can check the order of events as well as their
 * absence.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class InputTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<string> events = [];

    public InputTests()
    {
        Fingers.TouchBegan += finger => events.Add($"down {finger.Index}");
        Fingers.Tapped += finger => events.Add($"tap {finger.Index} x{finger.TapCount}");
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void TouchIsListedUntilTheFrameOfItsRelease()
    {
        host.Input.Touch(0, 100, 50);
        host.RunFrames();
        var finger = Assert.Single(Fingers.All);
        Assert.Equal(
            (FingerPhase.Began, new Vector2(100, 50), Vector2.Zero), (finger.Phase, finger.Position, finger.Delta));

        host.Input.Touch(0, 140, 50);
        host.RunFrames();
        Assert.Equal((FingerPhase.Moved, new Vector2(40, 0)), (finger.Phase, finger.Delta));

        // Drag code resets the position to where the finger went down. The next delta is measured from there.
        finger.Position = finger.StartPosition;
        host.RunFrames();
        // The hand did not move, but the position was set back to 100, so returning to the real
        // 140 gives a delta of 40 again.
        Assert.Equal((new Vector2(100, 50), new Vector2(40, 0)), (finger.LastPosition, finger.Delta));

        // At release, the position is the real one again.
        finger.Position = finger.StartPosition;
        host.Input.LiftFinger(0);
        host.RunFrames();
        // The finger is the same object from touch to release, so code may hold on to it during a
        // drag.
        Assert.Equal((FingerPhase.Ended, finger), (finger.Phase, Assert.Single(Fingers.All)));
        Assert.Equal(new Vector2(140, 50), finger.Position);
        host.RunFrames();
        Assert.Empty(Fingers.All);
        Assert.Equal(["down 0"], events);
    }

    /// <summary>
    /// The finger moves away and comes back before it is lifted. With 60 pixels it still isn't a
    /// tap, so the movement during the touch counts and not just the place of release. The time
    /// limit lies between the 0.5 s and 0.7 s cases.
    /// </summary>
    [Theory]
    [InlineData(0.05, 5, "tap 0 x1")]
    [InlineData(0.5, 5, "tap 0 x1")]
    [InlineData(0.7, 5, null)]
    [InlineData(0.05, 60, null)]
    public void ATapIsShortAndNearlyUnmoved(double seconds, float movedPixels, string? expectedEvent)
    {
        host.Input.Touch(0, 100, 100);
        host.RunFrames();
        host.Input.Touch(0, 100 + movedPixels, 100);
        host.RunFrames();
        host.Input.Touch(0, 100, 100);
        host.RunFrames(1, seconds);
        host.Input.LiftFinger(0);
        host.RunFrames();
        Assert.Equal(expectedEvent is null ? ["down 0"] : ["down 0", expectedEvent], events);
    }

    [Fact]
    public void TapsInARowAreCountedAndAPauseBeginsAnew()
    {
        for (var i = 0; i < 3; i++)
        {
            // Pressed and released between two frames: must still be registered.
            host.Input.Touch(0, 10, 10);
            host.Input.LiftFinger(0);
            host.RunFrames(2, 0.01);
            // The longer pause after the second tap makes the third count as x1 again; the short
            // pauses keep the row going.
            host.RunFrames(1, i == 1 ? 0.3 : 0.01);
        }

        Assert.Equal(["down 0", "tap 0 x1", "down 0", "tap 0 x2", "down 0", "tap 0 x1"], events);
    }

    [Fact]
    public void AHeldKeyMirrorsTheMouseAsASecondFinger()
    {
        host.Input.Touch(0, 540, 360);
        host.Input.Press(Fingers.MirrorKey);
        host.RunFrames();
        host.Input.Touch(0, 440, 360);
        host.RunFrames();
        // The second finger's x is mirrored about the middle of the screen at 640: 1280 - 440 =
        // 840. Its delta is opposite too, so a mouse drag becomes a pinch.
        Assert.Equal([new Vector2(440, 360), new Vector2(840, 360)], Fingers.All.Select(finger => finger.Position));
        Assert.Equal([new Vector2(-100, 0), new Vector2(100, 0)], Fingers.All.Select(finger => finger.Delta));
        // The mirrored finger is listed but raises no TouchBegan.
        Assert.Equal(["down 0"], events);

        host.Input.Release(Fingers.MirrorKey);
        // Two frames are needed, as a finger stays listed in the frame of its release.
        host.RunFrames(2);
        Assert.Equal(0, Assert.Single(Fingers.All).Index);
    }

    [Fact]
    public void WheelIsAnAxisOrSimulatesAPinch()
    {
        host.Input.ScrollWheel(-1);
        host.RunFrames();
        // One notch is 0.1 on the axis. No fingers appear until PinchPerNotch is set.
        Assert.Equal(-0.1f, Input.GetAxis("Mouse ScrollWheel"), 5);
        Assert.Empty(Fingers.All);

        Fingers.PinchPerNotch = 60f;
        host.Input.ScrollWheel(-1);
        var pinchDistance = 0f;
        for (var i = 0; i < 120; i++)
        {
            host.RunFrames();
            if (Fingers.All is [var first, var second])
            {
                // Adds up how much closer the two fingers came in each frame. The pinch is spread
                // over several frames, so only the sum over the loop can be compared with the 60
                // of one notch.
                pinchDistance += Vector2.Distance(first.LastPosition, second.LastPosition)
                    - Vector2.Distance(first.Position, second.Position);
            }
        }

        Assert.Equal(60f, pinchDistance, 2);
        Assert.Empty(Fingers.All);
        // Simulated fingers raise neither touch nor tap events, so a wheel turn can't be taken for
        // a click.
        Assert.Empty(events);
    }

    [Fact]
    public void FingersOverTheUiAreMarkedAndItsWheelIsConsumed()
    {
        var button = new SceneObject("button");
        Input.UiHitTester = new HalfScreenUi(button);
        host.Input.Touch(0, 100, 100);
        host.RunFrames();
        host.Input.Touch(0, 900, 100);
        host.Input.ScrollWheel(1);
        host.RunFrames();
        var finger = Fingers.All[0];
        // The touch began on the left half and is now on the right. What it started on is kept,
        // while the current hits follow the finger.
        Assert.Equal((true, false), (finger.StartedOverUi, finger.IsOverUi));
        Assert.Equal((1, 0), (finger.StartHits.Count, finger.Hits.Count));
        Assert.Equal(0.1f, Input.GetAxis(Input.WheelAxis), 5);

        host.Input.Pointer = new Vector2(100, 100);
        host.Input.ScrollWheel(1);
        host.RunFrames();
        // Over UI that scrolls, the axis reads 0 so the scene doesn't react too, while
        // WheelNotches still gives the raw turn.
        Assert.Equal((1f, 0f), (Input.WheelNotches, Input.GetAxis(Input.WheelAxis)));
    }

    [Fact]
    public void KeysReportPressHoldAndRelease()
    {
        host.Input.Press(Key.Escape);
        host.Input.TypeText("舰😀");
        host.RunFrames();
        // The emoji takes two UTF-16 units, so this also checks that typed text isn't cut within a
        // character.
        Assert.Equal((true, true, false, "舰😀"),
            (Input.WasPressed(Key.Escape), Input.IsHeld(Key.Escape), Input.WasReleased(Key.Escape), Input.TypedText));
        host.RunFrames();
        Assert.Equal((false, true, ""), (Input.WasPressed(Key.Escape), Input.IsHeld(Key.Escape), Input.TypedText));
        host.Input.Release(Key.Escape);
        host.RunFrames();
        Assert.Equal((false, true), (Input.IsHeld(Key.Escape), Input.WasReleased(Key.Escape)));

        host.Input.Press(Key.Q);
        host.Input.Release(Key.Q);
        host.RunFrames();
        // The key went down and up before the frame. The press is reported first and the release
        // one frame later, so code that polls once per frame sees both.
        Assert.True(Input.WasPressed(Key.Q));
        host.RunFrames();
        Assert.True(Input.WasReleased(Key.Q));
    }

    [Fact]
    public void FailingFingerListenerDoesNotStopTheOthers()
    {
        Fingers.TouchBegan += _ => throw new InvalidOperationException("broken listener");
        Fingers.TouchBegan += _ => events.Add("next");
        host.Input.Touch(0, 1, 1);
        host.RunFrames();
        // The exception doesn't leave RunFrames; it is reported through the host, where the test
        // has to expect it.
        host.ExpectError("broken listener");
        Assert.Equal(["down 0", "next"], events);
    }

    /// <summary>Fake UI that covers the left half of the screen and uses the wheel there.</summary>
    private sealed class HalfScreenUi(SceneObject coverObject) : IUiHitTester
    {
        public void CollectHits(Vector2 screenPosition, List<SceneObject> hits)
        {
            if (CanScrollAt(screenPosition))
            {
                hits.Add(coverObject);
            }
        }

        /// <summary>
        /// Also decides the hits above, so hits and wheel use share one border; x = 640 itself is
        /// already outside.
        /// </summary>
        public bool CanScrollAt(Vector2 screenPosition) => screenPosition.X < 640;
    }
}
