namespace Orv;

/// <summary>Receives the packets of one type of session.</summary>
public interface ISessionStreamDispatcher
{
    void Dispatch(Session session, MemoryStream stream);
}
