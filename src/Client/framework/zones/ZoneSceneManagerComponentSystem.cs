namespace Orv;

/// <summary>Extension methods for registered zone scenes.</summary>
public static class ZoneSceneManagerComponentSystem
{
    /// <summary>Registers a scene under its zone number.</summary>
    /// <exception cref="ArgumentException">There already is a scene with this zone number. It stays registered.</exception>
    public static void Add(this ZoneSceneManagerComponent self, Scene zoneScene) =>
        self.ZoneScenes.Add(zoneScene.Zone, zoneScene);

    public static void Remove(this ZoneSceneManagerComponent self, int zone) => self.ZoneScenes.Remove(zone);

    public static Scene? Get(this ZoneSceneManagerComponent self, int zone) => self.ZoneScenes.GetValueOrDefault(zone);

    /// <summary>Returns the registered scene of the zone that an entity belongs to, or null.</summary>
    public static Scene? ZoneScene(this Entity entity) =>
        ZoneSceneManagerComponent.Instance?.Get(entity.DomainZone());

    /// <summary>
    /// Disposes the scene of a battle, if it exists. Always resets the logic step counter and the game speed.
    /// </summary>
    public static void DisposeZoneSceneById(this ZoneSceneManagerComponent self, int zone)
    {
        if (Game.Scene.GetComponent<StateFrameComponent>() is { } frameCounter)
        {
            frameCounter.CurrentFrame = 0;
        }

        XFixedUpdate.Instance.SetTimeScale(1f);
        self.Get(zone)?.Dispose();
        self.Remove(zone);
    }
}
