using FleetEngine;

namespace Orv;

/// <summary>Knows the root of the developers' skill-test scene.</summary>
public sealed class GlobalComponent : Entity, IAwake
{
    /// <summary>None outside that scene.</summary>
    public static Transform? Global { get; internal set; }
}

public sealed class GlobalComponentAwakeSystem : AwakeSystem<GlobalComponent>
{
    protected override void Awake(GlobalComponent self) =>
        GlobalComponent.Global = (SceneObject.Find("Global") ?? SceneObject.Find("Main"))?.Transform;
}
