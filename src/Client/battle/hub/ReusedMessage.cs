namespace FleetClient;

/// <summary>
/// A message that is filled anew for each use. The local judge answers while a request is under way, and what hears the
/// answer may ask the same again: then another one serves.
/// </summary>
internal sealed class ReusedMessage<T>(Func<T> create)
    where T : class
{
    private T? idle = create();

    public T Take()
    {
        var message = idle ?? create();
        idle = null;
        return message;
    }

    public void GiveBack(T message) => idle = message;
}
