namespace Orv;

/// <summary>A reply from a unit (actor).</summary>
public interface IActorResponse : IResponse;
