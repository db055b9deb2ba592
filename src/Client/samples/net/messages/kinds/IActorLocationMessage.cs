namespace Orv;

/// <summary>Something to do for a unit that may have moved to another server. It just says done.</summary>
public interface IActorLocationMessage : IActorRequest;
