using FleetEngine;

namespace FleetClient;

/// <summary>Lets animators tell when a clip has ended.</summary>
[Scripted]
public static class AnimatorExtend
{
    /// <summary>From now on tells at the end of every clip, for each layer, its index and its state's hash.</summary>
    public static void AddOverCall(this Animator animator, Action<int, int> callback) =>
        AnimatorOverCallMgr.I.AddListener(animator, callback);

    public static void RemoveOverCall(this Animator animator, Action<int, int> callback) =>
        AnimatorOverCallMgr.I.RemoveListener(animator, callback);

    /// <summary>Forgets whom plays were to call at their end.</summary>
    public static void RemoveAllOnOverListener(this Animator animator) =>
        AnimatorOverCallMgr.I.RemoveAllOnOverListener(animator);

    /// <summary>Plays a state and calls back once at the next end of a clip; at once when there is no such state.</summary>
    public static void Play(this Animator animator, string stateName, Action? callback, int layout = 0)
    {
        if (!animator.HasState(layout, Animator.HashOf(stateName)))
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

    /// <summary>Shows the first picture of a state and switches the animator off.</summary>
    public static void Reset(this Animator animator, string stateName)
    {
        animator.Play(stateName, layer: 0);
        animator.Evaluate(0f);
        animator.Enabled = false;
    }
}
