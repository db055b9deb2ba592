using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>An <see cref="OrvTask"/> that returns a result. Await it exactly once as well.</summary>
[AsyncMethodBuilder(typeof(OrvAsyncTaskMethodBuilder<>))]
public sealed class OrvTask<T> : OrvTaskBase
{
    private const int MostPooled = 1000;

    private static readonly Queue<OrvTask<T>> queue = new();

    private T value = default!;

    private OrvTask(bool fromPool)
        : base(fromPool)
    {
    }

    public static OrvTask<T> Create(bool fromPool) =>
        fromPool && queue.TryDequeue(out var idle) ? idle : new OrvTask<T>(fromPool);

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
        var fault = TakeOutcome();
        if (FromPool)
        {
            Recycle();
        }

        fault?.Throw();
        return result;
    }

    /// <summary>Runs the task without awaiting it. Exceptions go to <see cref="OrvTask.ExceptionHandler"/>.</summary>
    public void Coroutine() => AwaitAlone().Coroutine();

    private void Recycle()
    {
        value = default!;
        queue.Enqueue(this);
        if (queue.Count > MostPooled)
        {
            // Clear the pool after a peak, because so many tasks won't be needed again soon.
            queue.Clear();
        }
    }

    private async OrvVoid AwaitAlone() => await this;
}
