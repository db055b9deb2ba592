namespace Orv;

/// <summary>Registers its scene as a zone scene until it is disposed.</summary>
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
    /// <summary>
    /// Unregisters the scene. If another one has the same zone number, that one is registered instead and must stay.
    /// </summary>
    protected override void Destroy(ZoneSceneFlagComponent self)
    {
        var scene = self.DomainScene();
        if (ZoneSceneManagerComponent.Instance is { } zones && scene is not null && zones.Get(scene.Zone) == scene)
        {
            zones.Remove(scene.Zone);
        }
    }
}
