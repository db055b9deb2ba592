namespace Orv;

public static class CurrentScenesComponentSystem
{
    /// <summary>Current map of a zone. Null before the first map and in battles.</summary>
    public static Scene? CurrentScene(this Scene zoneScene) => zoneScene.GetComponent<CurrentScenesComponent>()?.Scene;
}
