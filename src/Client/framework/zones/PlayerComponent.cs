namespace Orv;

/// <summary>The player of a zone. Stores which unit is his own.</summary>
public sealed class PlayerComponent : Entity, IAwake
{
    /// <summary>Id of the player's own unit; 0 if there is none.</summary>
    public long MyId { get; set; }
}
