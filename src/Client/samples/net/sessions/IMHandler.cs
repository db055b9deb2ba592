namespace Orv;

/// <summary>Handles one class of messages that arrive on a <see cref="Session"/>.</summary>
public interface IMHandler
{
    void Handle(Session session, object message);

    Type GetMessageType();

    /// <summary>The class of the answer, or none when there is no answer.</summary>
    Type? GetResponseType();
}
