namespace Orv;

/// <summary>A request to one unit on a server.</summary>
public interface IActorRequest : IRequest;
