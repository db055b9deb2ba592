namespace Orv;

/// <summary>Marks a scene as that of a zone, and keeps it registered as long as it lives.</summary>
public sealed class ZoneSceneFlagComponent : Entity, IAwake, IDestroy;

public sealed class ZoneSceneFlagComponentAwakeSystem : AwakeSystem<ZoneSceneFlagComponent>
{
    protected override void Awake(ZoneSceneFlagComponent self)
    {
        var zones = ZoneSceneManagerComponent.Instance
            ?? throw new InvalidOperationException("the process scene has no ZoneSceneManagerComponent yet");
        zones.Add(self.GetParent<Scene>()!);
    }
}

public sealed class ZoneSceneFlagComponentDestroySystem : DestroySystem<ZoneSceneFlagComponent>
{
    /// <summary>A scene that came too late for its number takes nothing away from the one that has it.</summary>
    protected override void Destroy(ZoneSceneFlagComponent self)
    {
        var scene = self.DomainScene();
        if (ZoneSceneManagerComponent.Instance is { } zones && scene is not null && zones.Get(scene.Zone) == scene)
        {
            zones.Remove(scene.Zone);
        }
    }
}
