using FleetEngine;

namespace Orv;

/// <summary>Root objects of the skill-test scene for developers.</summary>
public sealed class GlobalComponent : Entity, IAwake
{
    /// <summary>The component of the skill-test scene. Null in other scenes.</summary>
    public static GlobalComponent? Instance { get; internal set; }

    public Transform? Global { get; internal set; }

    public Transform? Unit { get; internal set; }

    public Transform? UI { get; internal set; }
}

public sealed class GlobalComponentAwakeSystem : AwakeSystem<GlobalComponent>
{
    protected override void Awake(GlobalComponent self)
    {
        GlobalComponent.Instance = self;
        self.Global = (SceneObject.Find("Global") ?? SceneObject.Find("Main"))?.Transform;
        (self.Unit, self.UI) = (self.Global?.Find("Unit"), self.Global?.Find("UIRoot"));
    }
}
