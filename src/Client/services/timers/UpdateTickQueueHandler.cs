namespace FleetClient;

/// <summary>
/// Queue that runs at most one action per frame, to spread work over many frames. The same method of the same object is
/// queued only once.
/// </summary>
public static class UpdateTickQueueHandler
{
    private static readonly Dictionary<Action, object> ownersByAction = [];
    private static readonly Queue<Action> queuedActions = new();
    private static bool isInit;

    public static void Init() => isInit = true;

    /// <summary>
    /// Queues an action, unless it is already queued. It is skipped if its owner has been destroyed by then.
    /// </summary>
    public static void AddTick(object owner, Action action)
    {
        if (isInit && ownersByAction.TryAdd(action, owner))
        {
            queuedActions.Enqueue(action);
        }
    }

    /// <summary>Removes an action. Its place in the queue stays, so one frame runs nothing.</summary>
    public static void DelTick(Action action) => ownersByAction.Remove(action);

    public static void Update() => Tick();

    public static void Destroy()
    {
        ownersByAction.Clear();
        queuedActions.Clear();
    }

    private static void Tick()
    {
        if (!queuedActions.TryDequeue(out var action) || !ownersByAction.Remove(action, out var owner))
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
