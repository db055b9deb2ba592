namespace Orv;

/// <summary>A message from or to a unit (actor) on a server.</summary>
public interface IActorMessage : IMessage;
