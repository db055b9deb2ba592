/*
 * Checks UITweenGroupController, which plays several tweeners as one and reports when the group is
 * halfway and finished. CreateTweenGroup builds the objects and records both callbacks in calls,
 * together with the direction and whether the group still counts as playing. Tests then start the
 * group, run frames of fixed length and compare positions and calls. A tweener shows its current
 * time before advancing it, so the first frame still shows the start.
 */
using System.Numerics;
using FleetEngine;
using UITweening;

namespace FleetClient.Tests;

public sealed class TweenGroupTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<string> calls = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void TweenGroupEndsWithItsLongestTweener()
    {
        var (group, tweeners) = CreateTweenGroup(0.3f, 0.5f);
        group.SetDelayDuration("1", 0, 0.2f);
        // The total is the largest sum of delay and duration: 0.2 + 0.5 = 0.7 beats 0.3.
        Assert.Equal(0.7f, group.TweenerMaxTimes, 1e-5f);
        group.PlayForward();
        // Four frames show 0.3 seconds, short of the halfway point at 0.35. Two more pass it, and
        // nine in all pass 0.7.
        host.RunFrames(4, 0.1);
        Assert.Empty(calls);
        host.RunFrames(2, 0.1);
        Assert.Equal(["half True"], calls);
        Assert.True(group.IsPlayFarward());
        host.RunFrames(3, 0.1);
        // The group still counts as playing while its finish callback runs, and stops doing so
        // afterwards.
        Assert.Equal(["half True", "finish True, playing True"], calls);
        Assert.False(group.IsPlaying());
        Assert.All(tweeners, static tweener => Assert.Equal(100f, GetX(tweener)));

        // All tweeners are at their end already: nothing plays, but the finish callback is called.
        group.PlayForward();
        // The third call arrives without a frame being run, so the callback is made inside
        // PlayForward.
        Assert.Equal(3, calls.Count);
        group.PlayRevert();
        host.RunFrames(9, 0.1);
        Assert.Equal("finish False, playing True", calls[^1]);
    }

    [Fact]
    public void FinishCallbackCanPlayTheGroupAgain()
    {
        var (group, _) = CreateTweenGroup(0.3f);
        group.onFinishCallback += isForward =>
        {
            // Reversing after the forward run alone keeps the two directions from restarting each
            // other for ever.
            if (isForward)
            {
                // This starts a new run while the old one is still ending, and the ending must not
                // cancel it.
                group.PlayRevert();
            }
        };
        group.PlayForward();
        host.RunFrames(12, 0.1);
        Assert.Equal("finish False, playing True", calls[^1]);
        Assert.False(group.IsPlaying());
    }

    [Fact]
    public void StuckTweenGroupIsCompletedAfterATimeout()
    {
        var (group, tweeners) = CreateTweenGroup(0.3f, 0.7f);
        // Tweeners that obey a time scale of 0 never advance, which makes the group hang.
        Array.ForEach(tweeners, static tweener => tweener.IgnoreTimeScale = false);
        Clock.Scale = 0f;
        group.PlayForward();
        host.RunFrames(16, 0.1);
        Assert.Empty(calls);
        // Completion comes in frame 17 or 18, well after the 0.7 seconds the group should take.
        // The tweeners are moved to their end, and unlike a normal finish the group no longer
        // counts as playing.
        host.RunFrames(2, 0.1);
        Assert.Equal(["finish True, playing False"], calls);
        Assert.All(tweeners, static tweener => Assert.Equal(100f, GetX(tweener)));
        // Many more frames must bring neither a second log line nor a second callback.
        host.RunFrames(30, 0.1);
        Assert.Single(host.Lines, static line => line.EndsWith(
            "UITweenGroupController播放动画超时处理(不卡游戏)：gameObject =【group】, isPlayForward = 【True】！！！"));
        Assert.Single(calls);
    }

    [Fact]
    public void StoppedTweenGroupResumesUnlessItPlaysFromTheBeginning()
    {
        var (group, tweeners) = CreateTweenGroup(1f);
        group.PlayForward();
        host.RunFrames(3, 0.25);
        group.Stop();
        host.RunFrames(3, 0.25);
        // Three frames show 0, 25 and 50, while the stored time is already at 0.75. That is why
        // one frame after resuming shows 75.
        Assert.Equal((50f, false), (GetX(tweeners[0]), group.IsPlaying()));
        group.PlayForward();
        host.RunFrames(1, 0.25);
        Assert.Equal((75f, true), (GetX(tweeners[0]), group.IsPlaying()));
        group.Stop();
        group.PlayRevert();
        host.RunFrames(3, 0.25);
        // Reversing continues from the stored time as well: the frames show 100, 75 and 50.
        Assert.Equal(50f, GetX(tweeners[0]));

        group.m_playBeginning = true;
        group.PlayRevert();
        // With m_playBeginning set, the reverse run jumps to its starting point, 100, before a
        // frame has run.
        Assert.Equal(100f, GetX(tweeners[0]));
        EngineObject.DestroyNow(tweeners[0].Owner);
        // The group's sole tweener is destroyed. PlayForward must log this and still call the
        // finish callback, so that callers are not left waiting.
        group.PlayForward();
        Assert.Contains(host.Lines, static line => line.Contains("当前动画组group中有存在动态移除UITweener的操作，请检查"));
        Assert.Equal("finish True, playing True", calls[^1]);
    }

    [Fact]
    public void TweenersAreChangedByObjectName()
    {
        var (group, tweeners) = CreateTweenGroup(0.3f, 0.5f);
        group.SetTweenPositionFromTo("1", 0, new Vector3(7f, 0f, 0f), isFrom: false);
        // Object "1" has a position tweener and no alpha tweener, so this must change nothing and
        // not throw.
        group.SetTweenAlphaFromTo("1", 0, 0.5f, isFrom: false);
        Assert.Equal(7f, ((UITweenPosition)tweeners[1]).To.X);
        group.SetDuration("0", 0, 2f);
        Assert.Equal((2f, 2f), (group.TweenerMaxTimes, group.GetDuration("0", 0)));

        group.AddTweenObj(group.Owner);
        // An object without a tweener is not registered. Once it has one, adding it again works.
        Assert.False(group.IsHasTweenNode("group"));
        group.Owner.AddComponent<UITweenAlpha>();
        group.AddTweenObj(group.Owner);
        group.SetDelayDuration("", 0, 3f);
        group.SetDelayDuration("", 0, 0f);
        // Setting the delay to 0 leaves the stored 3 readable, but the total does not include it.
        Assert.Equal((3f, 2f), (group.GetDelayDuration(null, 0), group.TweenerMaxTimes));
        Assert.Same(group.Transform, group.TryGetTweenerTransformByName("group"));

        // An unknown name or an index out of range gives 0 and a log line instead of an exception.
        Assert.Equal(0f, group.GetDuration("nobody", 0));
        Assert.Equal(0f, group.GetDuration("1", 4));
        Assert.Contains(host.Lines, static line => line.Contains("keyName = [nobody] 动画名 uitweener = [UITweener]"));
        Assert.Contains(host.Lines, static line => line.Contains("keyName = [1] index = [4] 动画名"));
    }

    private static float GetX(UITweener tweener) => UiRect.Of(tweener).AnchoredPosition.X;

    /// <summary>Creates a group with objects named "0", "1" and so on, which move from 0 to 100.</summary>
    private (UITweenGroupController Group, UITweener[] Tweeners) CreateTweenGroup(params float[] durations)
    {
        // The trigger type and object list must be in place before Wake, so the group is built
        // dormant.
        var owner = SceneObject.CreateDormant("group");
        var group = owner.AddComponent<UITweenGroupController>();
        group.m_triggerType = ETriggerType.Command;
        UITweener[] tweeners = [.. durations.Select((duration, i) =>
        {
            var tweener = new SceneObject($"{i}", owner.Transform).AddComponent<UITweenPosition>();
            (tweener.Duration, tweener.To) = (duration, new Vector3(100f, 0f, 0f));
            group.m_tweenerObjList.Add(tweener.Owner);
            return tweener;
        })];
        owner.Wake();
        // IsPlaying is read when the callback runs, which lets tests tell a normal finish from a
        // timeout.
        group.onFinishCallback += isForward => calls.Add($"finish {isForward}, playing {group.IsPlaying()}");
        group.SetOnHalfWayCallback(isForward => calls.Add($"half {isForward}"));
        return (group, tweeners);
    }
}
