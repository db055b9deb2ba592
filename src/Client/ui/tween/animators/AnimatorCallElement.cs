using FleetEngine;

namespace FleetClient;

/// <summary>Who listens to one animator.</summary>
internal sealed class AnimatorCallElement(Animator animator)
{
    private readonly List<Action> onOver = [];
    private readonly List<Action<int, int>> onOverByStateNameHash = [];

    public void Add(Action callback) => onOver.Add(callback);

    public void Add(Action<int, int> callback)
    {
        Remove(callback);
        onOverByStateNameHash.Add(callback);
    }

    public void Remove(Action<int, int> callback) => onOverByStateNameHash.Remove(callback);

    public void RemoveAllOnOver() => onOver.Clear();

    /// <summary>
    /// Callbacks may play the next state and wait for its end; those do not belong to this one. One that fails is logged
    /// and does not keep the others waiting.
    /// </summary>
    public void DoOver()
    {
        Action[] due = [.. onOver];
        Action<int, int>[] listeners = [.. onOverByStateNameHash];
        onOver.Clear();
        for (var layer = 0; layer < animator.LayerCount; layer++)
        {
            foreach (var callback in listeners)
            {
                EngineHost.Guard(() => callback(layer, animator.GetStateHash(layer)));
            }
        }

        Array.ForEach(due, EngineHost.Guard);
    }
}
