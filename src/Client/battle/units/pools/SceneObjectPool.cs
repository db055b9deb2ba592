using FleetEngine;

namespace FleetClient;

/// <summary>Object pools of scene objects by template path. The oldest object is reused first.</summary>
public sealed class SceneObjectPool : BaseSingleton<SceneObjectPool>
{
    private readonly Dictionary<string, Queue<SceneObject>> idle = [];
    private Transform? rootTran;

    public void Init() => rootTran ??= new SceneObject(nameof(SceneObjectPool)).Transform;

    public void Recycle(string resPath, SceneObject go)
    {
        if (rootTran is null)
        {
            return;
        }

        go.Active = false;
        go.Transform.SetParent(rootTran);
        if (!idle.TryGetValue(resPath, out var waiting))
        {
            idle[resPath] = waiting = new Queue<SceneObject>();
        }

        waiting.Enqueue(go);
    }

    /// <summary>Returns an inactive object that is still a child of the pool. Null if there is none.</summary>
    public SceneObject? Get(string resPath)
    {
        var waiting = idle.GetValueOrDefault(resPath);
        while (waiting?.TryDequeue(out var go) == true)
        {
            if (EngineObject.Exists(go))
            {
                return go;
            }
        }

        return null;
    }

    /// <summary>Destroys the pooled objects explicitly, as not every battle has its own scene that would do it.</summary>
    public override void Destroy()
    {
        idle.Clear();
        EngineObject.Destroy(rootTran?.Owner);
        rootTran = null;
    }
}
