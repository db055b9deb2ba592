namespace Orv;

/// <summary>Registry of all AI actions by class name. Component of the process scene.</summary>
public sealed class AIDispatcherComponent : Entity, IAwake, IDestroy, ILoad
{
    /// <summary>The registry in use. Null before Awake and after Destroy.</summary>
    public static AIDispatcherComponent? Instance { get; internal set; }

    public Dictionary<string, AAIHandler> AIHandlers { get; } = [];
}

public sealed class AIDispatcherComponentAwakeSystem : AwakeSystem<AIDispatcherComponent>
{
    protected override void Awake(AIDispatcherComponent self)
    {
        AIDispatcherComponent.Instance = self;
        self.Load();
    }
}

public sealed class AIDispatcherComponentLoadSystem : LoadSystem<AIDispatcherComponent>
{
    protected override void Load(AIDispatcherComponent self) => self.Load();
}

public sealed class AIDispatcherComponentDestroySystem : DestroySystem<AIDispatcherComponent>
{
    protected override void Destroy(AIDispatcherComponent self)
    {
        self.AIHandlers.Clear();
        AIDispatcherComponent.Instance = null;
    }
}

public static class AIDispatcherComponentSystem
{
    /// <summary>Finds all action classes again, after the code was reloaded.</summary>
    public static void Load(this AIDispatcherComponent self)
    {
        self.AIHandlers.Clear();
        foreach (var type in Game.EventSystem.GetTypes(typeof(AIHandlerAttribute)))
        {
            if (Activator.CreateInstance(type) is AAIHandler handler)
            {
                self.AIHandlers.Add(type.Name, handler);
            }
            else
            {
                Log.Error($"robot ai is not AAIHandler: {type.Name}");
            }
        }
    }
}
