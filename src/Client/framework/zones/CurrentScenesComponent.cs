namespace Orv;

/// <summary>Refers to the map scene that a zone currently shows.</summary>
public sealed class CurrentScenesComponent : Entity, IAwake
{
    public Scene? Scene { get; set; }
}
