namespace Orv;

/// <summary>A request to a unit (actor) on a server.</summary>
public interface IActorRequest : IRequest;
