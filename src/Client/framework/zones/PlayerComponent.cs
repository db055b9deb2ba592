namespace Orv;

/// <summary>Stands for the player in a zone.</summary>
public sealed class PlayerComponent : Entity, IAwake;
