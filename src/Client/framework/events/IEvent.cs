namespace Orv;

/// <summary>
/// Handler of one type of event. Derive from <see cref="AEvent{T}"/> or <see cref="AEventAsync{T}"/> instead.
/// </summary>
public interface IEvent
{
    Type GetEventType();
}

/// <summary>Handler of an event that is a class.</summary>
public interface IEventClass : IEvent
{
    void Handle(object a);
}
