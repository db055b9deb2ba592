using System.Globalization;
using FleetEngine;

namespace FleetClient;

/// <summary>Adds an end event to the clips of animators that have callbacks, and forwards these events.</summary>
public sealed class AnimatorOverCallMgr
{
    /// <summary>Callbacks by the instance id of the animator's object.</summary>
    private readonly Dictionary<string, AnimatorCallElement> callbacksById = [];

    private AnimatorOverCallMgr()
    {
    }

    public static AnimatorOverCallMgr I { get; } = new();

    public void AddListener(Animator animator, Action callback) => Prepare(animator).Add(callback);

    public void AddListener(Animator animator, Action<int, int> callback) => Prepare(animator).Add(callback);

    public void RemoveListener(Animator animator, Action<int, int> callback) => Find(animator)?.Remove(callback);

    public void RemoveAllOnOverListener(Animator animator) => Find(animator)?.ClearCallbacks();

    public void HandleEvent(string key) => callbacksById.GetValueOrDefault(key)?.DoOver();

    public void RemoveHandleEvent(string key) => callbacksById.Remove(key);

    private static string GetAnimatorKey(Animator animator) =>
        animator.Owner.InstanceId.ToString(CultureInfo.InvariantCulture);

    private AnimatorCallElement? Find(Animator animator) => callbacksById.GetValueOrDefault(GetAnimatorKey(animator));

    private AnimatorCallElement Prepare(Animator animator)
    {
        var key = GetAnimatorKey(animator);
        if (!callbacksById.TryGetValue(key, out var element))
        {
            callbacksById.Add(key, element = new AnimatorCallElement(animator));
        }

        CheckEvent(animator, key);
        return element;
    }

    /// <summary>
    /// Adds the end event to an animator's clips. Clips are shared between animators, so an added event is never removed and
    /// serves all of them.
    /// </summary>
    private static void CheckEvent(Animator animator, string key)
    {
        if (animator.GetComponent<AnimatorOverCall>() is { } receiver)
        {
            // A copied object has this component but still needs its own id.
            receiver.SetInstanceID(key);
            return;
        }

        animator.Owner.AddComponent<AnimatorOverCall>().SetInstanceID(key);
        foreach (var clip in animator.Clips)
        {
            if (!clip.Events.Exists(static clipEvent => clipEvent.Method == nameof(AnimatorOverCall.OverCall)))
            {
                clip.Events.Add(
                    new AnimationEvent { Time = clip.Length, Method = nameof(AnimatorOverCall.OverCall) });
            }
        }
    }
}
