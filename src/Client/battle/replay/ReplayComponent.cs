namespace Orv;

/// <summary>Is on the battle's zone scene while a recorded battle plays.</summary>
public sealed class ReplayComponent : Entity;
