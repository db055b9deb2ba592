namespace Orv;

public static class SceneHelper
{
    /// <summary>Returns the zone number of the scene that an entity belongs to; 0 if it has none.</summary>
    public static int DomainZone(this Entity entity) => entity.DomainScene()?.Zone ?? 0;

    public static Scene? DomainScene(this Entity entity) => entity.Domain as Scene;
}
