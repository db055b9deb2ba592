namespace Orv;

/// <summary>Base class for message handlers of the framework's own network layer.</summary>
public abstract class AMHandler<M> : IMHandler
    where M : class
{
    /// <summary>
    /// Starts the handler without awaiting it. Logs an error if the message has the wrong type or the session is closed.
    /// </summary>
    public virtual void Handle(Session session, object message)
    {
        if (message is not M typedMessage)
        {
            Log.Error($"消息类型转换错误: {message.GetType().Name} to {typeof(M).Name}");
        }
        else if (session.IsDisposed)
        {
            Log.Error($"session disconnect {MessageLogFormatter.ToLogText(message)}");
        }
        else
        {
            Run(session, typedMessage).Coroutine();
        }
    }

    public virtual Type GetMessageType() => typeof(M);

    public virtual Type? GetResponseType() => null;

    protected abstract OrvTask Run(Session session, M message);
}
