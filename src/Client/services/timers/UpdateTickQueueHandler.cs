namespace FleetClient;

/// <summary>
/// Queue that runs at most one action per frame, to spread work over many frames. The same method of the same object is
/// queued only once.
/// </summary>
public static class UpdateTickQueueHandler
{
    private static readonly Dictionary<Action, object> updateTickObjDict = [];
    private static readonly Queue<Action> updateTickQueue = new();
    private static bool isInit;

    public static void Init() => isInit = true;

    /// <summary>
    /// Queues an action, unless it is already queued. It is skipped if its owner has been destroyed by then.
    /// </summary>
    public static void AddTick(object obj, Action action)
    {
        if (isInit && updateTickObjDict.TryAdd(action, obj))
        {
            updateTickQueue.Enqueue(action);
        }
    }

    /// <summary>Removes an action. Its place in the queue stays, so one frame runs nothing.</summary>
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
