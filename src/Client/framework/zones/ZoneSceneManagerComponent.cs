namespace Orv;

/// <summary>
/// Registry of zone scenes, such as those of battles, by zone number. Component of the process scene.
/// </summary>
public sealed class ZoneSceneManagerComponent : Entity, IAwake, IDestroy
{
    /// <summary>The current instance. Null before it is created and after it is disposed.</summary>
    public static ZoneSceneManagerComponent? Instance { get; internal set; }

    public Dictionary<int, Scene> ZoneScenes { get; } = [];
}

public sealed class ZoneSceneManagerComponentAwakeSystem : AwakeSystem<ZoneSceneManagerComponent>
{
    protected override void Awake(ZoneSceneManagerComponent self) => ZoneSceneManagerComponent.Instance = self;
}

public sealed class ZoneSceneManagerComponentDestroySystem : DestroySystem<ZoneSceneManagerComponent>
{
    protected override void Destroy(ZoneSceneManagerComponent self)
    {
        self.ZoneScenes.Clear();
        ZoneSceneManagerComponent.Instance = null;
    }
}
