namespace FleetClient;

/// <summary>
/// A message that is filled anew for each use. The local judge answers while a request is under way, and what hears the
/// answer may ask the same again: then another one serves.
/// </summary>
internal sealed class ReusedMessage<T>(Func<T> create)
    where T : class
{
    private readonly Stack<T> idle = [];

    public T Take() => idle.TryPop(out var message) ? message : create();

    public void GiveBack(T message) => idle.Push(message);
}
