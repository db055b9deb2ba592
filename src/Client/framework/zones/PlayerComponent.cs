namespace Orv;

/// <summary>Stands for the player in a zone.</summary>
public sealed class PlayerComponent : Entity, IAwake
{
    /// <summary>The id of the unit that is the player's own; 0 without one.</summary>
    public long MyId { get; set; }
}
