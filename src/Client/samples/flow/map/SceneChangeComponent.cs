using FleetEngine;

namespace Orv;

/// <summary>Loads the engine's scene of a map; it stands in the process scene for as long as that takes.</summary>
public sealed class SceneChangeComponent : Entity, IAwake, IUpdate, IDestroy
{
    /// <summary>None before a load and for a scene that isn't there.</summary>
    public SceneLoad? loadMapOperation { get; set; }

    /// <summary>Waits for the load.</summary>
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
    /// <summary>Whoever waits goes on: another load has taken the place of this one.</summary>
    protected override void Destroy(SceneChangeComponent self)
    {
        self.loadMapOperation = null;
        self.End();
    }
}

public static class SceneChangeComponentSystem
{
    /// <summary>Replaces the open scenes.</summary>
    /// <exception cref="InvalidOperationException">There is no such scene.</exception>
    public static async OrvTask ChangeSceneAsync(this SceneChangeComponent self, string sceneName)
    {
        self.loadMapOperation = Scenes.LoadAsync(sceneName)
            ?? throw new InvalidOperationException($"There is no map {sceneName}.");
        self.tcs = OrvTask.Create(fromPool: true);
        await self.tcs;
    }

    /// <summary>How far the load is, in whole percent.</summary>
    public static int Process(this SceneChangeComponent self) => ToPercent(self.loadMapOperation?.Progress ?? 0);

    internal static int ToPercent(float progress) => (int)(progress * 100);

    internal static void End(this SceneChangeComponent self)
    {
        var waiting = self.tcs;
        self.tcs = null;
        waiting?.SetResult();
    }
}
