using FleetEngine;

namespace FleetClient;

/// <summary>Idle scene objects by the paths of their templates. The one that has waited longest goes first.</summary>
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

    /// <summary>Comes as it was stored, inactive and below the pool.</summary>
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

    /// <summary>The objects go with it: not every battle has a scene of its own that would take them along.</summary>
    public override void Destroy()
    {
        idle.Clear();
        EngineObject.Destroy(rootTran?.Owner);
        rootTran = null;
    }
}
