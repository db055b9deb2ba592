namespace Orv;

/// <summary>Knows the live zone scenes by their numbers. One stands in the process scene.</summary>
public sealed class ZoneSceneManagerComponent : Entity, IAwake, IDestroy
{
    /// <summary>None outside its life.</summary>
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
