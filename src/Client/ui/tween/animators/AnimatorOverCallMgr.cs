using System.Globalization;
using FleetEngine;

namespace FleetClient;

/// <summary>Puts an event at the end of the clips of every animator that someone listens to, and passes it on.</summary>
public sealed class AnimatorOverCallMgr
{
    /// <summary>By the instance ids of the animators' objects.</summary>
    private readonly Dictionary<string, AnimatorCallElement> callManager = [];

    private AnimatorOverCallMgr()
    {
    }

    public static AnimatorOverCallMgr I { get; } = new();

    public void AddListener(Animator animator, Action callback) => Prepare(animator).Add(callback);

    public void AddListener(Animator animator, Action<int, int> callback) => Prepare(animator).Add(callback);

    public void RemoveListener(Animator animator, Action<int, int> callback) => Find(animator)?.Remove(callback);

    public void RemoveAllOnOverListener(Animator animator) => Find(animator)?.RemoveAllOnOver();

    public void HandleEvent(string key) => callManager.GetValueOrDefault(key)?.DoOver();

    public void RemoveHandleEvent(string key) => callManager.Remove(key);

    private static string KeyOf(Animator animator) =>
        animator.Owner.InstanceId.ToString(CultureInfo.InvariantCulture);

    private AnimatorCallElement? Find(Animator animator) => callManager.GetValueOrDefault(KeyOf(animator));

    private AnimatorCallElement Prepare(Animator animator)
    {
        var key = KeyOf(animator);
        if (!callManager.TryGetValue(key, out var element))
        {
            callManager.Add(key, element = new AnimatorCallElement(animator));
        }

        CheckEvent(animator, key);
        return element;
    }

    /// <summary>Clips are shared, so what is added to them stays, and serves the next animator too.</summary>
    private static void CheckEvent(Animator animator, string key)
    {
        if (animator.GetComponent<AnimatorOverCall>() is { } present)
        {
            // A copy of a listened object carries the component, but not yet its own key.
            present.SetInstanceID(key);
            return;
        }

        animator.Owner.AddComponent<AnimatorOverCall>().SetInstanceID(key);
        foreach (var clip in animator.Clips)
        {
            if (!clip.Events.Exists(static happening => happening.Method == nameof(AnimatorOverCall.OverCall)))
            {
                clip.Events.Add(
                    new AnimationEvent { Time = clip.Length, Method = nameof(AnimatorOverCall.OverCall) });
            }
        }
    }
}
