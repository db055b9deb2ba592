namespace Orv;

/// <summary>What can be done with the registered zones.</summary>
public static class ZoneSceneManagerComponentSystem
{
    /// <exception cref="ArgumentException">A scene with this zone's number is there, and stays.</exception>
    public static void Add(this ZoneSceneManagerComponent self, Scene zoneScene) =>
        self.ZoneScenes.Add(zoneScene.Zone, zoneScene);

    public static void Remove(this ZoneSceneManagerComponent self, int zone) => self.ZoneScenes.Remove(zone);

    public static Scene? Get(this ZoneSceneManagerComponent self, int zone) => self.ZoneScenes.GetValueOrDefault(zone);

    /// <summary>The registered scene with the number of the entity's zone.</summary>
    public static Scene? ZoneScene(this Entity entity) =>
        ZoneSceneManagerComponent.Instance?.Get(entity.DomainZone());

    /// <summary>
    /// Ends a battle's scene, if it is there. Logic frames are counted anew in any case, and pass at their usual speed.
    /// </summary>
    public static void DisposeZoneSceneById(this ZoneSceneManagerComponent self, int zone)
    {
        if (Game.Scene.GetComponent<StateFrameComponent>() is { } frames)
        {
            frames.CurrentFrame = 0;
        }

        XFixedUpdate.Instance.SetTimeScale(1f);
        self.Get(zone)?.Dispose();
        self.Remove(zone);
    }
}
