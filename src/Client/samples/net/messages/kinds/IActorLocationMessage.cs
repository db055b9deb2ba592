namespace Orv;

/// <summary>A message to a unit that may have moved to another server. The reply contains no data.</summary>
public interface IActorLocationMessage : IActorRequest;
