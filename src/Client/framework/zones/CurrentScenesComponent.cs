namespace Orv;

/// <summary>Holds the current scene of a zone.</summary>
public sealed class CurrentScenesComponent : Entity, IAwake
{
    public Scene? Scene { get; set; }
}
