namespace FleetClient;

/// <summary>
/// Pool of reusable messages. More than one is needed if the handler of a reply sends the same request again.
/// </summary>
internal sealed class ReusedMessage<T>(Func<T> create)
    where T : class
{
    private readonly Stack<T> idleMessages = [];

    public T Get() => idleMessages.TryPop(out var message) ? message : create();

    public void Release(T message) => idleMessages.Push(message);
}
