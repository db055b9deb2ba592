namespace Orv;

/// <summary>What a unit answers that may have moved to another server.</summary>
public interface IActorLocationResponse : IActorResponse;
