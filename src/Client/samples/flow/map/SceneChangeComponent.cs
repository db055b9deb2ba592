using FleetEngine;

namespace Orv;

/// <summary>Loads the engine scene of a map. Component of the process scene while the map is loading.</summary>
public sealed class SceneChangeComponent : Entity, IAwake, IUpdate, IDestroy
{
    /// <summary>The running load, for its progress. Null before loading, and if the scene doesn't exist.</summary>
    public SceneLoadOperation? loadMapOperation { get; set; }

    /// <summary>Task of the code that waits for the map. Completed when loading has ended.</summary>
    public OrvTask? tcs { get; set; }
}

public sealed class SceneChangeComponentUpdateSystem : UpdateSystem<SceneChangeComponent>
{
    protected override void Update(SceneChangeComponent self)
    {
        if (self.loadMapOperation is { IsDone: true })
        {
            self.End();
        }
    }
}

public sealed class SceneChangeComponentDestroySystem : DestroySystem<SceneChangeComponent>
{
    /// <summary>Completes the waiting task, because another map is being loaded instead.</summary>
    protected override void Destroy(SceneChangeComponent self)
    {
        self.loadMapOperation = null;
        self.End();
    }
}

public static class SceneChangeComponentSystem
{
    /// <summary>Loads a scene and replaces the open ones.</summary>
    /// <exception cref="InvalidOperationException">The scene doesn't exist.</exception>
    public static async OrvTask ChangeSceneAsync(this SceneChangeComponent self, string sceneName)
    {
        self.loadMapOperation = Scenes.LoadAsync(sceneName)
            ?? throw new InvalidOperationException($"There is no map {sceneName}.");
        self.tcs = OrvTask.Create(fromPool: true);
        await self.tcs;
    }

    /// <summary>Loading progress in percent.</summary>
    public static int Process(this SceneChangeComponent self) => ToPercent(self.loadMapOperation?.Progress ?? 0);

    internal static int ToPercent(float progress) => (int)(progress * 100);

    internal static void End(this SceneChangeComponent self)
    {
        var task = self.tcs;
        self.tcs = null;
        task?.SetResult();
    }
}
