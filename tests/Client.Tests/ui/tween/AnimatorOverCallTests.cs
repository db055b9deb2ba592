/*
 * Checks the callbacks that run when an animation clip ends, both listeners registered with
 * AddOverCall and the single callback given to Play. Tests build an animator with one state,
 * "Show", run frames past the clip's length and compare the recorded calls. Listeners are called
 * before the Play callback, and they stay registered until removed.
 */
using FleetEngine;

namespace FleetClient.Tests;

public sealed class AnimatorOverCallTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<string> calls = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void ClipEndCallbackIsCalledOnce()
    {
        var clip = new AnimationClip("Show") { Length = 0.5f };
        var animator = CreateAnimator(clip);
        Action<int, int> listener = (layer, hash) => calls.Add($"{layer} {hash == Animator.GetNameHash("Show")}");
        animator.AddOverCall(listener);
        // Adding the same listener again must not make it run twice.
        animator.AddOverCall(listener);
        animator.Reset("Show");
        animator.Play("Show", () =>
        {
            calls.Add("first");
            // Playing again from inside the callback must keep the new callback, not clear it
            // together with the one now running.
            animator.Play("Show", () => calls.Add("second"));
        });
        animator.Enabled = true;
        host.RunFrames(6, 0.1);
        Assert.Equal(["0 True", "first"], calls);
        animator.RemoveOverCall(listener);
        // The replayed clip ends within these 1.2 seconds. The listener is gone, so "second" is
        // the one new entry.
        host.RunFrames(12, 0.1);
        Assert.Equal(["0 True", "first", "second"], calls);

        // Both animators share the clip and its event, but each calls only its own callbacks.
        var otherAnimator = CreateAnimator(clip);
        otherAnimator.Play("Show", () => calls.Add("other"));
        Assert.Single(clip.Events);
        host.RunFrames(6, 0.1);
        Assert.Equal("other", calls[^1]);
        EngineObject.DestroyNow(otherAnimator.Owner);
        // An event may name an object that is already destroyed; it must be ignored, so the count
        // stays at four.
        AnimatorOverCallMgr.I.HandleEvent($"{otherAnimator.Owner.InstanceId}");
        Assert.Equal(4, calls.Count);
    }

    [Fact]
    public void FailingClipEndListenerDoesNotStopOthers()
    {
        var animator = CreateAnimator(new AnimationClip("Show") { Length = 0.5f });
        // Listeners run before the Play callback, so an exception that escaped here would keep
        // "over" from being recorded.
        animator.AddOverCall(static (_, _) => throw new InvalidOperationException("I fail."));
        animator.Play("Show", () => calls.Add("over"));
        host.RunFrames(6, 0.1);
        Assert.Equal(["over"], calls);
        host.ExpectError("I fail.");
    }

    [Fact]
    public void UnknownAnimatorStateIsLoggedAndEndsAtOnce()
    {
        var animator = CreateAnimator(new AnimationClip("Show") { Length = 1f });
        animator.Play("Hide", () => calls.Add("over"));
        // No frame has run yet: the callback is called inside Play, so code waiting for the end
        // does not hang on a missing state.
        Assert.Equal(["over"], calls);
        host.ExpectError("panel没有：HideState");
    }

    private static Animator CreateAnimator(AnimationClip clip)
    {
        // The object stays dormant until its layers are set, so the animator wakes with its state
        // and clip in place.
        var owner = SceneObject.CreateDormant("panel");
        var animator = owner.AddComponent<Animator>();
        animator.Layers = [new AnimatorLayer { States = [new AnimatorState { Name = "Show", Clip = clip }] }];
        owner.Wake();
        return animator;
    }
}
