namespace Orv;

/// <summary>
/// Waits for a result that other code delivers, identified by its type. Only one wait per type is possible at a time.
/// Pending waits end with <see cref="WaitTypeError.Destroy"/> when the component is disposed.
/// </summary>
public sealed class ObjectWait : Entity, IAwake, IDestroy
{
    private readonly Dictionary<Type, IDestroyRun> pendingWaits = [];

    private interface IDestroyRun
    {
        void SetResult();
    }

    /// <summary>Waits for the next result of this type. Throws if there already is such a wait.</summary>
    public OrvTask<T> Wait<T>(OrvCancellationToken? token = null)
        where T : struct, IWaitType
    {
        var callback = new ResultCallback<T>();
        if (token.IsCancel())
        {
            callback.SetResult(new T { Error = WaitTypeError.Cancel });
            return callback.Task;
        }

        pendingWaits.Add(typeof(T), callback);
        return token == null ? callback.Task : WaitUnlessCancelled(callback, token);
    }

    /// <summary>Delivers a result to the code that waits for its type. Ignored if there is none.</summary>
    public void Notify<T>(T result)
        where T : struct, IWaitType
    {
        if (pendingWaits.Remove(typeof(T), out var callback))
        {
            ((ResultCallback<T>)callback).SetResult(result);
        }
    }

    internal void Clear() => pendingWaits.Clear();

    internal void CompleteAll()
    {
        var callbacks = pendingWaits.Values.ToArray();
        pendingWaits.Clear();
        foreach (var callback in callbacks)
        {
            callback.SetResult();
        }
    }

    private async OrvTask<T> WaitUnlessCancelled<T>(ResultCallback<T> callback, OrvCancellationToken token)
        where T : struct, IWaitType
    {
        token.Add(Cancel);
        try
        {
            return await callback.Task;
        }
        finally
        {
            token.Remove(Cancel);
        }

        void Cancel() => Notify(new T { Error = WaitTypeError.Cancel });
    }

    /// <summary>Pending wait for a result of one type.</summary>
    private sealed class ResultCallback<T> : IDestroyRun
        where T : struct, IWaitType
    {
        public OrvTask<T> Task { get; } = OrvTask<T>.Create(true);

        public void SetResult(T result) => Task.SetResult(result);

        public void SetResult() => SetResult(new T { Error = WaitTypeError.Destroy });
    }
}

public sealed class ObjectWaitAwakeSystem : AwakeSystem<ObjectWait>
{
    protected override void Awake(ObjectWait self) => self.Clear();
}

public sealed class ObjectWaitDestroySystem : DestroySystem<ObjectWait>
{
    protected override void Destroy(ObjectWait self) => self.CompleteAll();
}
