namespace Orv;

/// <summary>A handler of one class of events.</summary>
public interface IEvent
{
    Type GetEventType();
}

/// <summary>A handler of events that are objects.</summary>
public interface IEventClass : IEvent
{
    void Handle(object a);
}
