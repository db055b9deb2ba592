namespace Orv;

/// <summary>A message from or to one unit on a server.</summary>
public interface IActorMessage : IMessage;
