/*
 * Checks single tweeners: direction, pausing, looping, delay, callbacks and the kinds that move,
 * fade, colour, rotate and scale. CreateTweener builds a dormant object, lets the test configure
 * it and then wakes it; the test starts the tweener and runs frames of fixed length. A frame
 * applies the value for the current time and then advances that time, so the first frame shows the
 * start, and CurDuration is one step ahead of what is visible. The default duration is 1 second,
 * which makes 0.25 seconds worth 25 units on a path of 100.
 */
using System.Numerics;
using FleetEngine;
using UITweening;

namespace FleetClient.Tests;

public sealed class TweenerTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<string> calls = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void FinishedTweenerOnlyPlaysBackward()
    {
        var tweener = CreateTweener<UITweenPosition>();
        tweener.To = new Vector3(100f, 0f, 5f);
        tweener.AddOnFinish(RecordCall("once"), isPersistent: false).AddOnFinish(RecordCall("always"), isPersistent: true);
        tweener.AddOnHalfWay(RecordCall("half"), isPersistent: true).AddOnHalfWay(RecordCall("half"), isPersistent: false);
        // A tweener at its start has nothing to reverse, and one already running forward refuses a
        // second start. The return value says whether playing began.
        Assert.False(tweener.PlayReverse());
        Assert.True(tweener.PlayForward());
        Assert.False(tweener.PlayForward());

        var positions = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            host.RunFrames(1, 0.25);
            positions.Add(GetX(tweener));
        }

        Assert.Equal([0f, 25f, 50f, 75f, 100f], positions);
        // Both halfway callbacks run once on the way, and the finish callbacks run in the order
        // they were added.
        Assert.Equal(["half", "half", "once", "always"], calls);
        Assert.Equal((false, false), (tweener.IsPlaying, tweener.PlayForward()));
        Assert.True(tweener.PlayReverse());
        host.RunFrames(6, 0.25);
        Assert.Equal(0f, GetX(tweener));
        Assert.Equal("always", calls[^1]);
        // The way back adds one "half" and one "always", as the callbacks that are not persistent
        // are used up: 4 + 2 = 6.
        Assert.Equal(6, calls.Count);
    }

    [Fact]
    public void TweenerReversesFromItsCurrentPosition()
    {
        var tweener = CreateTweener<UITweenPosition>();
        tweener.To = new Vector3(100f, 0f, 0f);
        tweener.PlayForward();
        host.RunFrames(3, 0.125);
        tweener.PauseTween();
        host.RunFrames(3, 0.125);
        // Three frames of 0.125 were counted before the pause, and the three after it add nothing.
        Assert.Equal(0.375f, tweener.CurDuration);
        Assert.True(tweener.PlayReverse());
        host.RunFrames(2, 0.125);
        // The reverse run shows 37.5 in its first frame and 25 in its second.
        Assert.Equal(25f, GetX(tweener));
        tweener.KillTween();
        host.RunFrames(3, 0.125);
        // KillTween leaves the object where it stands, whereas FinishTween below moves it to the
        // end without a frame.
        Assert.Equal(25f, GetX(tweener));
        tweener.PlayForward();
        tweener.FinishTween();
        Assert.Equal(100f, GetX(tweener));
    }

    [Fact]
    public void FinishingInTheUpdateCallbackStopsTheTweener()
    {
        var tweener = CreateTweener<UITweenPosition>();
        tweener.To = new Vector3(100f, 0f, 0f);
        // The callback ends the tweener in the middle of its own step. The rest of that step must
        // not move the time or position away from the end.
        tweener.AddOnUpdate(tweener.FinishTween, isPersistent: false).PlayForward();
        host.RunFrames(2, 0.25);
        Assert.Equal((100f, 1f), (GetX(tweener), tweener.CurDuration));
    }

    [Fact]
    public void CopiedTweenerContinuesWithoutCallbacks()
    {
        var tweener = CreateTweener<UITweenPosition>();
        tweener.To = new Vector3(100f, 0f, 0f);
        tweener.AddOnFinish(RecordCall("finish"), isPersistent: true).PlayForward();
        host.RunFrames(3, 0.25);
        // The copy takes over the running state and the time of 0.75, so both show 75 in the next
        // frame.
        var copy = SceneObject.Instantiate(tweener.Owner).GetComponent<UITweenPosition>()!;
        host.RunFrames(1, 0.25);
        Assert.Equal((75f, 75f), (GetX(tweener), GetX(copy)));
        host.RunFrames(3, 0.25);
        Assert.Equal((100f, false), (GetX(copy), copy.IsPlaying));
        // A single entry shows that the original's callback, though persistent, was not copied.
        Assert.Equal(["finish"], calls);
    }

    [Fact]
    public void LoopRestartsAndPingPongReverses()
    {
        var loopTweener = CreateTweener<UITweenPosition>();
        var pingPongTweener = CreateTweener<UITweenPosition>();
        (loopTweener.LoopType, pingPongTweener.LoopType) = (UITweeningLoopTypeEnum.Loop, UITweeningLoopTypeEnum.PingPong);
        foreach (var tweener in (UITweenPosition[])[loopTweener, pingPongTweener])
        {
            tweener.To = new Vector3(100f, 0f, 0f);
            tweener.AddOnFinish(RecordCall("finish"), isPersistent: true).AddOnHalfWay(RecordCall("half"), isPersistent: true);
            tweener.PlayForward();
        }

        var positions = new List<(float, float)>();
        for (var i = 0; i < 8; i++)
        {
            host.RunFrames(1, 0.25);
            positions.Add((GetX(loopTweener), GetX(pingPongTweener)));
        }

        // A loop jumps back to 0 without showing 100.
        Assert.Equal([(0, 0), (25, 25), (50, 50), (75, 75), (0, 100), (25, 75), (50, 50), (75, 25)], positions);
        // Both tweeners pass the middle twice in eight frames. Neither repeating type reports a
        // finish.
        Assert.Equal(["half", "half", "half", "half"], calls);
    }

    [Fact]
    public void DelayRunsInRealTimeAndOnce()
    {
        var tweener = CreateTweener<UITweenAlpha>(sceneObject => sceneObject.AddComponent<Image>());
        (tweener.Delay, tweener.DelayDuration, tweener.NoNeedResetToBeginning) = (true, 0.5f, true);
        (tweener.From, tweener.To) = (0.25f, 0.75f);
        var image = tweener.GetComponent<Image>()!;
        image.Color = Color.Red;
        // With these settings this must leave the image alone, so it is still fully red while the
        // delay runs.
        tweener.InitValueToFROM();
        Clock.Scale = 0f;
        tweener.PlayForward();
        host.RunFrames(4, 0.1);
        Assert.Equal(Color.Red, image.Color);
        host.RunFrames(2, 0.1);
        // The delay passes although the time scale is 0. The alpha is then 0.25 + 0.1 × 0.5 = 0.3.
        Assert.Equal(0.3f, image.Color.A, 1e-5f);
        Assert.True(tweener.PlayReverse());
        host.RunFrames(1, 0.1);
        // Reversing does not wait for the delay again. The stored time is already 0.2, so the next
        // frame shows 0.25 + 0.2 × 0.5 = 0.35.
        Assert.Equal(0.35f, image.Color.A, 1e-5f);

        // Without IgnoreTimeScale, a tweener stands still while the time scale is 0.
        var pausedTweener = CreateTweener<UITweenPosition>();
        (pausedTweener.To, pausedTweener.IgnoreTimeScale) = (Vector3.One, false);
        pausedTweener.PlayForward();
        host.RunFrames(5);
        Assert.Equal((true, 0f), (pausedTweener.IsPlaying, pausedTweener.CurDuration));
    }

    [Fact]
    public void TweenerWithoutDurationEndsInItsFirstStep()
    {
        // The negative duration is set while the object is dormant, so it is checked and logged on
        // waking.
        var tweener = CreateTweener<UITweenPosition>(sceneObject => sceneObject.AddComponent<UITweenPosition>().Duration = -2f);
        Assert.Contains(host.Lines, static line =>
            line.EndsWith("Tweener duration of tweened is equal or below 0, setting it to 0."));
        tweener.To = new Vector3(100f, 0f, 0f);
        tweener.PlayForward();
        host.RunFrames(1);
        Assert.Equal((100f, false), (GetX(tweener), tweener.IsPlaying));
    }

    [Fact]
    public void AutomaticTweenerPlaysWhenEnabledUntilFinished()
    {
        var tweener =
            CreateTweener<UITweenPosition>(sceneObject => sceneObject.AddComponent<UITweenPosition>().PlayAutomatically = true);
        tweener.To = new Vector3(100f, 0f, 0f);
        host.RunFrames(3, 0.25);
        tweener.Enabled = false;
        tweener.Enabled = true;
        // Enabling an unfinished automatic tweener again starts it from the beginning; a finished
        // one, below, stays at its end.
        Assert.Equal((0f, true), (GetX(tweener), tweener.IsPlaying));
        host.RunFrames(5, 0.25);
        tweener.Enabled = false;
        tweener.Enabled = true;
        Assert.Equal((100f, false), (GetX(tweener), tweener.IsPlaying));
    }

    [Fact]
    public void ColourTweensBlendHuesAndAlphaTweensPreferTheGroup()
    {
        var colorTweener = CreateTweener<UITweenColor>(sceneObject => sceneObject.AddComponent<Image>());
        (colorTweener.From, colorTweener.To) = (new Color(1f, 0f, 0.6f, 0.5f), new Color(1f, 0.6f, 0f, 0.5f));
        colorTweener.SetEase(UITweeningEaseEnum.Shake);
        // A colour tweener does not accept Shake and stays with Linear.
        Assert.Equal(UITweeningEaseEnum.Linear, colorTweener.Ease);
        colorTweener.InitValueToFROM();
        // The alpha of 0.5 in From is not applied: a colour tweener leaves transparency as it was.
        Assert.Equal(1f, colorTweener.GetComponent<Image>()!.Color.A);
        colorTweener.SetValue(0.5f);
        // The hues are 324 and 36 degrees, and the short way between them passes pure red at 0.
        // Blending the channels directly would give (1, 0.3, 0.3).
        Assert.Equal(0f, Vector4.Distance(Color.Red, colorTweener.Value), 1e-5f);

        var alphaTweener = CreateTweener<UITweenAlpha>(sceneObject =>
        {
            sceneObject.AddComponent<Image>();
            sceneObject.AddComponent<CanvasGroup>();
        });
        alphaTweener.To = 0.5f;
        alphaTweener.InitValueToTO();
        // With both components present the CanvasGroup is faded, and the image keeps its alpha of
        // 1.
        Assert.Equal(
            (0.5f, 1f), (alphaTweener.GetComponent<CanvasGroup>()!.Alpha, alphaTweener.GetComponent<Image>()!.Color.A));
    }

    [Fact]
    public void RotationDoesNotOvershootAndShakeReturnsToItsStart()
    {
        var rotationTweener = CreateTweener<UITweenRotation>();
        (rotationTweener.To, rotationTweener.Ease) = (new Vector3(0f, 0f, 90f), UITweeningEaseEnum.OutBack);
        rotationTweener.PlayForward();
        for (var i = 0; i < 12; i++)
        {
            host.RunFrames(1, 0.1);
            // OutBack rises to about 1.088 halfway, which would be nearly 98 degrees, so the
            // rotation has to be limited to its target.
            Assert.InRange(rotationTweener.Transform.LocalEuler.Z, 0f, 90.001f);
        }

        Assert.Equal(90f, rotationTweener.Transform.LocalEuler.Z, 1e-3f);

        var shakeTweener = CreateTweener<UITweenScale>();
        (shakeTweener.Ease, shakeTweener.ShakePunchAmount) = (UITweeningEaseEnum.Shake, 0.1f);
        (shakeTweener.ShakePunchDirection, shakeTweener.Transform.LocalScale) = (Vector3.One, Vector3.One);
        shakeTweener.PlayForward();
        host.RunFrames(16, 0.03125);
        // Frame 16 shows 15/32 of a second, near the middle of the shake, where the scale is
        // clearly above its start of 1.
        Assert.InRange(shakeTweener.Transform.LocalScale.X, 1.5f, 2.5f);
        host.RunFrames(20, 0.03125);
        Assert.Equal(1f, shakeTweener.Transform.LocalScale.X, 1e-4f);
    }

    private static float GetX(Component tweener) => UiRect.Of(tweener).AnchoredPosition.X;

    private static T CreateTweener<T>(Action<SceneObject>? configure = null) where T : UITweener, new()
    {
        var sceneObject = SceneObject.CreateDormant("tweened");
        configure?.Invoke(sceneObject);
        // The component is looked up first because configure may have added it to set values
        // before waking. Otherwise it is added after configure, when an Image or similar target is
        // already there.
        var tweener = sceneObject.GetComponent<T>() ?? sceneObject.AddComponent<T>();
        sceneObject.Wake();
        return tweener;
    }

    private UITweener.TweenCallback RecordCall(string text) => () => calls.Add(text);
}
