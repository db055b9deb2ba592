using FleetEngine;

namespace FleetClient;

/// <summary>Stores the callbacks for the end of one animator's clips.</summary>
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
    /// Calls all callbacks. Copies the lists first, because callbacks may play another state and wait for its end. An
    /// exception is logged, and the remaining callbacks still run.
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
