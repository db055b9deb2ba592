namespace Orv;

/// <summary>A reply from a unit that may have moved to another server.</summary>
public interface IActorLocationResponse : IActorResponse;
