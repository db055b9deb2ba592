namespace Orv;

public static class CurrentScenesComponentSystem
{
    /// <summary>The map that a zone shows now; none before the first one and in battles.</summary>
    public static Scene? CurrentScene(this Scene zoneScene) => zoneScene.GetComponent<CurrentScenesComponent>()?.Scene;
}
