namespace Orv;

/// <summary>Handles one type of message received by a <see cref="Session"/>.</summary>
public interface IMHandler
{
    void Handle(Session session, object message);

    Type GetMessageType();

    /// <summary>Type of the reply; null if there is none.</summary>
    Type? GetResponseType();
}
