namespace Orv;

/// <summary>A request to a unit that may have moved to another server.</summary>
public interface IActorLocationRequest : IActorRequest;
