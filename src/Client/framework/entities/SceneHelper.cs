namespace Orv;

public static class SceneHelper
{
    /// <summary>Zone number of the entity's scene; 0 if it has none.</summary>
    public static int DomainZone(this Entity entity) => entity.DomainScene()?.Zone ?? 0;

    public static Scene? DomainScene(this Entity entity) => entity.Domain as Scene;
}
