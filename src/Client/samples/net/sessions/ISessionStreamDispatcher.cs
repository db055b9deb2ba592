namespace Orv;

/// <summary>Takes in the packets of one kind of session.</summary>
public interface ISessionStreamDispatcher
{
    void Dispatch(Session session, MemoryStream stream);
}
