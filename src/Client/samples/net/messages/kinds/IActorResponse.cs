namespace Orv;

/// <summary>What a unit answers.</summary>
public interface IActorResponse : IResponse;
