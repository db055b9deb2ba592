namespace Orv;

/// <summary>Base of the message handlers of the framework's own network stack.</summary>
public abstract class AMHandler<M> : IMHandler
    where M : class
{
    /// <summary>Starts the handler without waiting for it, if the message fits and the session still lives.</summary>
    public virtual void Handle(Session session, object message)
    {
        if (message is not M typed)
        {
            Log.Error($"消息类型转换错误: {message.GetType().Name} to {typeof(M).Name}");
        }
        else if (session.IsDisposed)
        {
            Log.Error($"session disconnect {MessageText.Of(message)}");
        }
        else
        {
            Run(session, typed).Coroutine();
        }
    }

    public virtual Type GetMessageType() => typeof(M);

    public virtual Type? GetResponseType() => null;

    protected abstract OrvTask Run(Session session, M message);
}
