using FleetEngine;

namespace FleetClient;

/// <summary>Stores the callbacks for the end of one animator's clips.</summary>
internal sealed class AnimatorCallElement(Animator animator)
{
    private readonly List<Action> callbacks = [];
    private readonly List<Action<int, int>> callbacksWithState = [];

    public void Add(Action callback) => callbacks.Add(callback);

    public void Add(Action<int, int> callback)
    {
        Remove(callback);
        callbacksWithState.Add(callback);
    }

    public void Remove(Action<int, int> callback) => callbacksWithState.Remove(callback);

    public void ClearCallbacks() => callbacks.Clear();

    /// <summary>
    /// Calls all callbacks. Copies the lists first, because callbacks may play another state and wait for its end. An
    /// exception is logged, and the remaining callbacks still run.
    /// </summary>
    public void DoOver()
    {
        Action[] currentCallbacks = [.. callbacks];
        Action<int, int>[] listeners = [.. callbacksWithState];
        callbacks.Clear();
        for (var layer = 0; layer < animator.LayerCount; layer++)
        {
            foreach (var callback in listeners)
            {
                EngineHost.RunAndLogErrors(() => callback(layer, animator.GetStateHash(layer)));
            }
        }

        Array.ForEach(currentCallbacks, EngineHost.RunAndLogErrors);
    }
}
