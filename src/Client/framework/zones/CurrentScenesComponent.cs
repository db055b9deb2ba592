namespace Orv;

/// <summary>Holds the scene that a zone shows now.</summary>
public sealed class CurrentScenesComponent : Entity, IAwake
{
    public Scene? Scene { get; set; }
}
