using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>An <see cref="OrvTask"/> that returns a result. Await it exactly once as well.</summary>
[AsyncMethodBuilder(typeof(OrvAsyncTaskMethodBuilder<>))]
public sealed class OrvTask<T> : OrvTaskBase
{
    private const int MaxPooled = 1000;

    private static readonly Queue<OrvTask<T>> pool = new();

    private T value = default!;

    private OrvTask(bool fromPool)
        : base(fromPool)
    {
    }

    public static OrvTask<T> Create(bool fromPool) =>
        fromPool && pool.TryDequeue(out var pooled) ? pooled : new OrvTask<T>(fromPool);

    public OrvTask<T> GetAwaiter() => this;

    public void SetResult(T result)
    {
        ThrowIfCompleted();
        value = result;
        Complete(AwaiterStatus.Succeeded);
    }

    public T GetResult()
    {
        if (!IsCompleted)
        {
            throw new NotSupportedException("Orvask does not allow call GetResult directly when task not completed. "
                + "Please use 'await'.");
        }

        var result = value;
        var exception = TakeException();
        if (FromPool)
        {
            Recycle();
        }

        exception?.Throw();
        return result;
    }

    /// <summary>Runs the task without awaiting it. Exceptions go to <see cref="OrvTask.ExceptionHandler"/>.</summary>
    public void Coroutine() => AwaitAsVoid().Coroutine();

    private void Recycle()
    {
        value = default!;
        pool.Enqueue(this);
        if (pool.Count > MaxPooled)
        {
            // Clear the pool after a peak, because so many tasks won't be needed again soon.
            pool.Clear();
        }
    }

    private async OrvVoid AwaitAsVoid() => await this;
}
