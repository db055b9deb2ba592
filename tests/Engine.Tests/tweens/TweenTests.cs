/*
 * Runs tweens in a test engine and compares the values they reach with numbers worked out by hand.
 * Each test starts tweens on a plain field or on scene objects, then advances time with RunFrames,
 * which takes a frame count and the seconds per frame, a sixtieth if left out. xUnit makes a new
 * instance for each test, so the host, the value and the recorded calls start fresh, and Dispose
 * ends the host afterwards.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<string> calls = [];
    private float value;

    public void Dispose() => host.Dispose();

    /// <summary>
    /// As part of a sequence, the tween reads its start through the getter only when its turn
    /// comes, so changing value after this call still moves the starting point.
    /// </summary>
    private Tween Count(float to, float duration) => Tweens.To(() => value, next => value = next, to, duration);

    [Fact]
    public void TweenStartsAtTheCurrentValueAndEndsOnce()
    {
        value = 2f;
        var tween = Count(4f, 1f).OnComplete(() => calls.Add("complete"));
        host.RunFrames(30);
        // Half of the second has passed, and the default ease is then 1 - 0.5 * 0.5 = 0.75 of the
        // way, so the value is 3.5.
        Assert.Equal(2f + 2f * 0.75f, value, 4);
        Assert.True(tween.IsPlaying);

        host.RunFrames(30);
        Assert.Equal(4f, value);
        Assert.Equal((false, false), (tween.IsAlive, tween.IsPlaying));
        Assert.Equal(["complete"], calls);
        Assert.Equal(0, Tweens.Count);
    }

    [Fact]
    public void TweensFollowTheirOwnClock()
    {
        float scaled = 0, real = 0, manual = 0, manualReal = 0;
        // Going linearly from 0 to 10 in 10 seconds, each value equals the seconds its clock has
        // counted. Two frames at scale 0 move only the real one; AdvanceManual feeds Manual with
        // its first number and ManualReal with its second.
        Tweens.FromTo(0f, 10f, 10f, now => scaled = now).SetEase(Ease.Linear);
        Tweens.FromTo(0f, 10f, 10f, now => real = now).SetEase(Ease.Linear).SetClock(TweenClock.Real);
        Tweens.FromTo(0f, 10f, 10f, now => manual = now).SetEase(Ease.Linear).SetClock(TweenClock.Manual);
        Tweens.FromTo(0f, 10f, 10f, now => manualReal = now).SetEase(Ease.Linear).SetClock(TweenClock.ManualReal);
        Clock.Scale = 0f;
        host.RunFrames(2, 1);
        Assert.Equal((0f, 2f, 0f, 0f), (scaled, real, manual, manualReal));
        Tweens.AdvanceManual(3f, 1.5f);
        Clock.Scale = 0.5f;
        host.RunFrames(1, 1);
        Assert.Equal((0.5f, 3f, 3f, 1.5f), (scaled, real, manual, manualReal));
    }

    [Theory]
    [InlineData(Ease.Linear, 0.25)]
    [InlineData(Ease.InQuad, 0.0625)]
    [InlineData(Ease.OutQuad, 0.4375)]
    [InlineData(Ease.InCubic, 0.015625)]
    [InlineData(Ease.OutSine, 0.38268343)]
    [InlineData(Ease.InOutQuad, 0.125)]
    public void EasesRunFromZeroToOne(Ease ease, double valueAtQuarter)
    {
        Assert.Equal(valueAtQuarter, Easing.Apply(ease, 0.25), 6);
        Assert.Equal((0, 1), (Easing.Apply(ease, 0), Math.Round(Easing.Apply(ease, 1), 12)));
    }

    [Fact]
    public void TweenLoopsRestartOrRunBackAndForth()
    {
        var tween = Count(1f, 1f).SetEase(Ease.Linear).SetLoops(-1, LoopKind.BackAndForth);
        var values = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            host.RunFrames(1, 0.75);
            values.Add(value);
        }

        // The time reaches 0.75, 1.5, 2.25, 3 and 3.75. The second and fourth passes run
        // backwards, so 1.5 gives 0.5 and 3.75 gives 0.25.
        Assert.Equal([0.75f, 0.5f, 0.25f, 1f, 0.25f], values);
        tween.Complete();
        Assert.False(tween.IsAlive);

        value = 0f;
        Count(1f, 1f).SetEase(Ease.Linear).SetLoops(2);
        host.RunFrames(1, 1.25);
        Assert.Equal(0.25f, value);
        host.RunFrames(1, 5);
        Assert.Equal(1f, value);
    }

    [Fact]
    public void AKeptTweenCanBePausedRewoundAndPlayedAgain()
    {
        // Keep leaves the tween alive after its end, so that it can be rewound and restarted;
        // otherwise completion would end it for good.
        var tween = Count(1f, 1f).SetEase(Ease.Linear).Keep().OnComplete(() => calls.Add("complete"));
        host.RunFrames(1, 0.5);
        tween.Pause();
        host.RunFrames(1, 0.5);
        Assert.Equal((0.5f, false, true), (value, tween.IsPlaying, tween.IsAlive));

        tween.Play();
        host.RunFrames(1, 0.5);
        Assert.Equal((1f, false, true), (value, tween.IsPlaying, tween.IsAlive));

        tween.Rewind();
        Assert.Equal(0f, value);
        tween.TimeScale = 5f;
        tween.Restart();
        host.RunFrames(1, 0.1);
        Assert.Equal(0.5f, value, 5);
        // Five times the speed made 0.1 seconds half of the way. Kill leaves the value there and
        // reports no completion, so calls holds only the first run.
        tween.Kill();
        host.RunFrames(1, 1);
        Assert.Equal((0.5f, false), (MathF.Round(value, 5), tween.IsAlive));
        Assert.Equal(["complete"], calls);
    }

    [Fact]
    public void SequenceRunsItsPartsInOrder()
    {
        var height = 0f;
        // The interval takes the first second and the count the next two, while Join starts
        // together with the count. Inserted callbacks add no length, which gives 3 seconds.
        var sequence = new Sequence()
            .AppendInterval(1f)
            .Append(Count(10f, 2f).SetEase(Ease.Linear))
            .Join(Tweens.FromTo(0f, 5f, 1f, now => height = now).OnComplete(() => calls.Add("joined")))
            .AppendCallback(() => calls.Add("end"))
            .InsertCallback(0f, () => calls.Add("start"))
            .InsertCallback(1.5f, () => calls.Add("middle"));
        value = 4f;
        Assert.Equal(3f, sequence.Duration);

        host.RunFrames(1, 0.5);
        Assert.Equal(["start"], calls);
        value = 6f;
        host.RunFrames(1, 1.5);
        Assert.Equal((8f, 5f), (value, height));
        // The frame went from 0.5 to 2 seconds. The joined tween, ending at 2, reports before the
        // callback due at 1.5, so calls within one frame need not follow their times.
        Assert.Equal(["start", "joined", "middle"], calls);
        host.RunFrames(1, 1);
        Assert.Equal(["start", "joined", "middle", "end"], calls);
        Assert.False(sequence.IsAlive);
    }

    [Fact]
    public void ReplayedSequenceStartsFromTheCurrentValues()
    {
        var sequence = new Sequence().Append(Count(2f, 1f).SetEase(Ease.Linear)).AppendCallback(() => calls.Add("end"))
            .Append(Count(0f, 1f).SetEase(Ease.Linear)).Keep();
        host.RunFrames(1, 1.5);
        value = 4f;
        // Replay reads the starts anew, whereas Rewind returns to the one read before. Half a
        // second from 4 towards 2 gives 3, and a second later the other part is halfway from 2 to
        // 0.
        sequence.Replay();
        Assert.Equal(4f, value);
        host.RunFrames(1, 0.5);
        Assert.Equal(3f, value);
        host.RunFrames(1, 1);
        Assert.Equal(1f, value);
        Assert.Equal(["end", "end"], calls);
    }

    [Fact]
    public void AnEndlessSequenceCallsItsCallbacksInEveryPass()
    {
        var sequence = new Sequence()
            .Append(Count(1f, 0.5f).SetEase(Ease.Linear))
            .Append(Count(0f, 0.5f).SetEase(Ease.Linear))
            .InsertCallback(0f, () => calls.Add("pass"));
        sequence.SetLoops(-1);
        host.RunFrames(1, 0.75);
        Assert.Equal(0.5f, value);
        host.RunFrames(1, 0.5);
        Assert.Equal(0.5f, value);
        host.RunFrames(2, 1);
        Assert.Equal(0.5f, value);
        // At 3.25 seconds the fourth pass is under way, so the callback ran for 0, 1, 2 and 3,
        // although the frames step over those moments.
        Assert.Equal(4, calls.Count);
        sequence.Kill();
    }

    [Fact]
    public void TweenMayBeKilledInItsOwnStep()
    {
        Tween? tween = null;
        tween = Count(1f, 1f).OnStep(() => tween!.Kill()).OnComplete(() => calls.Add("wrong"));
        var transform = new SceneObject("ship").Transform;
        var moveTween = transform.MoveTo(Vector3.One, 1f).OnStep(() => EngineObject.DestroyNow(transform.Owner));
        var part = new SceneObject("part").Transform;
        new Sequence().Append(part.MoveTo(Vector3.One, 1f)).OnStep(() => EngineObject.DestroyNow(part.Owner));
        // An exception in a setter ends its tween and is logged, but doesn't escape from
        // RunFrames.
        var failingTween = Tweens.FromTo(0, 9, 1f, (int _) => throw new InvalidOperationException("broken step"));
        host.RunFrames(3, 0.5);

        Assert.Equal((false, false, false), (tween.IsAlive, moveTween.IsAlive, failingTween.IsAlive));
        Assert.Empty(calls);
        host.ExpectError("broken step");
        Assert.DoesNotContain(host.Lines, static line => line.Contains("is still used"));
    }

    [Fact]
    public void TweensAreKilledById()
    {
        var firstTween = Count(1f, 1f).SetId("fade" + "Panel").OnComplete(() => calls.Add("wrong"));
        var secondTween = Count(1f, 1f).SetId(17);
        // The constant and the string joined at run time are different objects, so ids have to be
        // compared by content.
        Assert.Equal(1, Tweens.Kill(string.Concat("fade", "Panel")));
        Assert.Equal((false, true), (firstTween.IsAlive, secondTween.IsAlive));
        Assert.Equal(1, Tweens.Kill(17));
        host.RunFrames(1, 1);
        Assert.Empty(calls);
    }

    [Fact]
    public void AShakeStaysWithinItsStrengthAndEndsWhereItBegan()
    {
        var rig = new SceneObject("rig").Transform;
        rig.LocalPosition = new Vector3(5, 6, 7);
        var maxDistance = 0f;
        // A strength of 3 on two axes limits the offset to 3 * sqrt(2), about 4.24. The shake
        // lasts 30 frames, so 31 are enough to end it.
        rig.Shake(0.5f, new Vector3(3, 3, 0), 150, 25f).OnStep(() =>
        {
            var offset = Vector3.Abs(rig.LocalPosition - new Vector3(5, 6, 7));
            Assert.True(offset is { X: <= 3.001f, Y: <= 3.001f, Z: 0f });
            maxDistance = MathF.Max(maxDistance, offset.Length());
        });
        host.RunFrames(31);
        Assert.InRange(maxDistance, 1f, 4.3f);
        Assert.Equal(new Vector3(5, 6, 7), rig.LocalPosition);

        rig.PunchScale(new Vector3(1.5f), 0.2f, 4, 0.492f);
        host.RunFrames(1, 0.1);
        Assert.Equal(2.5f, rig.LocalScale.X, 4);
        host.RunFrames(1, 0.1);
        Assert.Equal(1f, rig.LocalScale.X);
    }
}
