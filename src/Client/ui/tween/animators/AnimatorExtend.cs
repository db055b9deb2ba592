using FleetEngine;

namespace FleetClient;

/// <summary>Extension methods that report the end of animation clips.</summary>
[Scripted]
public static class AnimatorExtend
{
    /// <summary>
    /// Adds a callback for the end of every clip. It is called for each layer with the layer index and the hash of its
    /// state.
    /// </summary>
    public static void AddOverCall(this Animator animator, Action<int, int> callback) =>
        AnimatorOverCallMgr.I.AddListener(animator, callback);

    public static void RemoveOverCall(this Animator animator, Action<int, int> callback) =>
        AnimatorOverCallMgr.I.RemoveListener(animator, callback);

    /// <summary>Removes the one-time callbacks added by <see cref="Play"/>.</summary>
    public static void RemoveAllOnOverListener(this Animator animator) =>
        AnimatorOverCallMgr.I.RemoveAllOnOverListener(animator);

    /// <summary>
    /// Plays a state and calls back once at the end of the next clip, or immediately if the state doesn't exist.
    /// </summary>
    public static void Play(this Animator animator, string stateName, Action? callback, int layer = 0)
    {
        if (!animator.HasState(layer, Animator.GetNameHash(stateName)))
        {
            EngineLog.Error($"{animator.Name}没有：{stateName}State");
            callback?.Invoke();
            return;
        }

        animator.Play(stateName);
        if (callback is not null)
        {
            AnimatorOverCallMgr.I.AddListener(animator, callback);
        }
    }

    /// <summary>Shows the first frame of a state and disables the animator.</summary>
    public static void Reset(this Animator animator, string stateName)
    {
        animator.Play(stateName, layer: 0);
        animator.Evaluate(0f);
        animator.Enabled = false;
    }
}
