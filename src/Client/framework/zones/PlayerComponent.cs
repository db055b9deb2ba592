namespace Orv;

/// <summary>Represents the player in a zone.</summary>
public sealed class PlayerComponent : Entity, IAwake
{
    /// <summary>Id of the player's own unit; 0 if there is none.</summary>
    public long MyId { get; set; }
}
