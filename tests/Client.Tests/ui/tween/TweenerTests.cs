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
        var tweener = Make<UITweenPosition>();
        tweener.To = new Vector3(100f, 0f, 5f);
        tweener.AddOnFinish(Note("once"), isPersistent: false).AddOnFinish(Note("always"), isPersistent: true);
        tweener.AddOnHalfWay(Note("half"), isPersistent: true).AddOnHalfWay(Note("half"), isPersistent: false);
        Assert.False(tweener.PlayReverse());
        Assert.True(tweener.PlayForward());
        Assert.False(tweener.PlayForward());

        var seen = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            host.RunFrames(1, 0.25);
            seen.Add(Place(tweener));
        }

        Assert.Equal([0f, 25f, 50f, 75f, 100f], seen);
        Assert.Equal(["half", "half", "once", "always"], calls);
        Assert.Equal((false, false), (tweener.IsPlaying, tweener.PlayForward()));
        Assert.True(tweener.PlayReverse());
        host.RunFrames(6, 0.25);
        Assert.Equal(0f, Place(tweener));
        Assert.Equal("always", calls[^1]);
        Assert.Equal(6, calls.Count);
    }

    [Fact]
    public void TweenerReversesFromItsCurrentPosition()
    {
        var tweener = Make<UITweenPosition>();
        tweener.To = new Vector3(100f, 0f, 0f);
        tweener.PlayForward();
        host.RunFrames(3, 0.125);
        tweener.PauseTween();
        host.RunFrames(3, 0.125);
        Assert.Equal(0.375f, tweener.CurDuration);
        Assert.True(tweener.PlayReverse());
        host.RunFrames(2, 0.125);
        Assert.Equal(25f, Place(tweener));
        tweener.KillTween();
        host.RunFrames(3, 0.125);
        Assert.Equal(25f, Place(tweener));
        tweener.PlayForward();
        tweener.FinishTween();
        Assert.Equal(100f, Place(tweener));
    }

    [Fact]
    public void FinishingInTheUpdateCallbackStopsTheTweener()
    {
        var tweener = Make<UITweenPosition>();
        tweener.To = new Vector3(100f, 0f, 0f);
        tweener.AddOnUpdate(tweener.FinishTween, isPersistent: false).PlayForward();
        host.RunFrames(2, 0.25);
        Assert.Equal((100f, 1f), (Place(tweener), tweener.CurDuration));
    }

    [Fact]
    public void CopiedTweenerContinuesWithoutCallbacks()
    {
        var tweener = Make<UITweenPosition>();
        tweener.To = new Vector3(100f, 0f, 0f);
        tweener.AddOnFinish(Note("finish"), isPersistent: true).PlayForward();
        host.RunFrames(3, 0.25);
        var copy = SceneObject.Instantiate(tweener.Owner).GetComponent<UITweenPosition>()!;
        host.RunFrames(1, 0.25);
        Assert.Equal((75f, 75f), (Place(tweener), Place(copy)));
        host.RunFrames(3, 0.25);
        Assert.Equal((100f, false), (Place(copy), copy.IsPlaying));
        Assert.Equal(["finish"], calls);
    }

    [Fact]
    public void LoopRestartsAndPingPongReverses()
    {
        var loop = Make<UITweenPosition>();
        var pingPong = Make<UITweenPosition>();
        (loop.LoopType, pingPong.LoopType) = (UITweeningLoopTypeEnum.Loop, UITweeningLoopTypeEnum.PingPong);
        foreach (var tweener in (UITweenPosition[])[loop, pingPong])
        {
            tweener.To = new Vector3(100f, 0f, 0f);
            tweener.AddOnFinish(Note("finish"), isPersistent: true).AddOnHalfWay(Note("half"), isPersistent: true);
            tweener.PlayForward();
        }

        var seen = new List<(float, float)>();
        for (var i = 0; i < 8; i++)
        {
            host.RunFrames(1, 0.25);
            seen.Add((Place(loop), Place(pingPong)));
        }

        // A loop jumps back to 0 without showing 100.
        Assert.Equal([(0, 0), (25, 25), (50, 50), (75, 75), (0, 100), (25, 75), (50, 50), (75, 25)], seen);
        Assert.Equal(["half", "half", "half", "half"], calls);
    }

    [Fact]
    public void DelayRunsInRealTimeAndOnce()
    {
        var tweener = Make<UITweenAlpha>(thing => thing.AddComponent<Image>());
        (tweener.Delay, tweener.DelayDuration, tweener.NoNeedResetToBeginning) = (true, 0.5f, true);
        (tweener.From, tweener.To) = (0.25f, 0.75f);
        var picture = tweener.GetComponent<Image>()!;
        picture.Color = Color.Red;
        tweener.InitValueToFROM();
        Clock.Scale = 0f;
        tweener.PlayForward();
        host.RunFrames(4, 0.1);
        Assert.Equal(Color.Red, picture.Color);
        host.RunFrames(2, 0.1);
        Assert.Equal(0.3f, picture.Color.A, 1e-5f);
        Assert.True(tweener.PlayReverse());
        host.RunFrames(1, 0.1);
        Assert.Equal(0.35f, picture.Color.A, 1e-5f);

        // Without IgnoreTimeScale, a tweener stands still while the time scale is 0.
        var still = Make<UITweenPosition>();
        (still.To, still.IgnoreTimeScale) = (Vector3.One, false);
        still.PlayForward();
        host.RunFrames(5);
        Assert.Equal((true, 0f), (still.IsPlaying, still.CurDuration));
    }

    [Fact]
    public void TweenerWithoutDurationEndsInItsFirstStep()
    {
        var tweener = Make<UITweenPosition>(thing => thing.AddComponent<UITweenPosition>().Duration = -2f);
        Assert.Contains(host.Lines, static line =>
            line.EndsWith("Tweener duration of tweened is equal or below 0, setting it to 0."));
        tweener.To = new Vector3(100f, 0f, 0f);
        tweener.PlayForward();
        host.RunFrames(1);
        Assert.Equal((100f, false), (Place(tweener), tweener.IsPlaying));
    }

    [Fact]
    public void AutomaticTweenerPlaysWhenEnabledUntilFinished()
    {
        var tweener = Make<UITweenPosition>(thing => thing.AddComponent<UITweenPosition>().PlayAutomatically = true);
        tweener.To = new Vector3(100f, 0f, 0f);
        host.RunFrames(3, 0.25);
        tweener.Enabled = false;
        tweener.Enabled = true;
        Assert.Equal((0f, true), (Place(tweener), tweener.IsPlaying));
        host.RunFrames(5, 0.25);
        tweener.Enabled = false;
        tweener.Enabled = true;
        Assert.Equal((100f, false), (Place(tweener), tweener.IsPlaying));
    }

    [Fact]
    public void ColourTweensBlendHuesAndAlphaTweensPreferTheGroup()
    {
        var color = Make<UITweenColor>(thing => thing.AddComponent<Image>());
        (color.From, color.To) = (new Color(1f, 0f, 0.6f, 0.5f), new Color(1f, 0.6f, 0f, 0.5f));
        color.SetEase(UITweeningEaseEnum.Shake);
        Assert.Equal(UITweeningEaseEnum.Linear, color.Ease);
        color.InitValueToFROM();
        Assert.Equal(1f, color.GetComponent<Image>()!.Color.A);
        color.SetValue(0.5f);
        Assert.Equal(0f, Vector4.Distance(Color.Red, color.Value), 1e-5f);

        var alpha = Make<UITweenAlpha>(thing =>
        {
            thing.AddComponent<Image>();
            thing.AddComponent<CanvasGroup>();
        });
        alpha.To = 0.5f;
        alpha.InitValueToTO();
        Assert.Equal(
            (0.5f, 1f), (alpha.GetComponent<CanvasGroup>()!.Alpha, alpha.GetComponent<Image>()!.Color.A));
    }

    [Fact]
    public void RotationDoesNotOvershootAndShakeReturnsToItsStart()
    {
        var turn = Make<UITweenRotation>();
        (turn.To, turn.Ease) = (new Vector3(0f, 0f, 90f), UITweeningEaseEnum.OutBack);
        turn.PlayForward();
        for (var i = 0; i < 12; i++)
        {
            host.RunFrames(1, 0.1);
            Assert.InRange(turn.Transform.LocalEuler.Z, 0f, 90.001f);
        }

        Assert.Equal(90f, turn.Transform.LocalEuler.Z, 1e-3f);

        var shake = Make<UITweenScale>();
        (shake.Ease, shake.ShakePunchAmount) = (UITweeningEaseEnum.Shake, 0.1f);
        (shake.ShakePunchDirection, shake.Transform.LocalScale) = (Vector3.One, Vector3.One);
        shake.PlayForward();
        host.RunFrames(16, 0.03125);
        Assert.InRange(shake.Transform.LocalScale.X, 1.5f, 2.5f);
        host.RunFrames(20, 0.03125);
        Assert.Equal(1f, shake.Transform.LocalScale.X, 1e-4f);
    }

    private static float Place(Component tweener) => UiRect.Of(tweener).AnchoredPosition.X;

    private static T Make<T>(Action<SceneObject>? prepare = null) where T : UITweener, new()
    {
        var thing = SceneObject.CreateDormant("tweened");
        prepare?.Invoke(thing);
        var tweener = thing.GetComponent<T>() ?? thing.AddComponent<T>();
        thing.Wake();
        return tweener;
    }

    private UITweener.TweenCallback Note(string text) => () => calls.Add(text);
}
