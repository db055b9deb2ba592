namespace FleetClient;

/// <summary>
/// A queue of actions of which one at most runs in each frame, so that much work spreads over many frames. The same
/// function of the same object is one action.
/// </summary>
public static class UpdateTickQueueHandler
{
    private static readonly Dictionary<Action, object?> updateTickObjDict = [];
    private static readonly Queue<Action> updateTickQueue = new();
    private static bool isInit;

    public static void Init() => isInit = true;

    /// <summary>Queues an action that isn't waiting yet. It only runs if its owner is still there.</summary>
    public static void AddTick(object? obj, Action action)
    {
        if (isInit && updateTickObjDict.TryAdd(action, obj))
        {
            updateTickQueue.Enqueue(action);
        }
    }

    /// <summary>Takes an action back. Its turn passes without another one running.</summary>
    public static void DelTick(Action action) => updateTickObjDict.Remove(action);

    public static void Update() => Tick();

    public static void Destroy()
    {
        updateTickObjDict.Clear();
        updateTickQueue.Clear();
    }

    private static void Tick()
    {
        if (!updateTickQueue.TryDequeue(out var action) || !updateTickObjDict.Remove(action, out var owner))
        {
            return;
        }

        if (owner.IsNull())
        {
            return;
        }

        try
        {
            action();
        }
        catch (Exception error)
        {
            Logger.LogErrorUnlimited($"UpdateTickQueueHandler : {error}");
        }
    }
}
