using FleetEngine;

namespace FleetClient;

/// <summary>Object pools of scene objects by template path. The oldest object is reused first.</summary>
public sealed class SceneObjectPool : BaseSingleton<SceneObjectPool>
{
    private readonly Dictionary<string, Queue<SceneObject>> unusedObjects = [];
    private Transform? rootTran;

    public void Init() => rootTran ??= new SceneObject(nameof(SceneObjectPool)).Transform;

    public void Recycle(string resPath, SceneObject sceneObject)
    {
        if (rootTran is null)
        {
            return;
        }

        sceneObject.Active = false;
        sceneObject.Transform.SetParent(rootTran);
        if (!unusedObjects.TryGetValue(resPath, out var idleQueue))
        {
            unusedObjects[resPath] = idleQueue = new Queue<SceneObject>();
        }

        idleQueue.Enqueue(sceneObject);
    }

    /// <summary>Returns an inactive object that is still a child of the pool. Null if there is none.</summary>
    public SceneObject? Get(string resPath)
    {
        var idleQueue = unusedObjects.GetValueOrDefault(resPath);
        while (idleQueue?.TryDequeue(out var sceneObject) == true)
        {
            if (EngineObject.Exists(sceneObject))
            {
                return sceneObject;
            }
        }

        return null;
    }

    /// <summary>Destroys the pooled objects explicitly, as not every battle has its own scene that would do it.</summary>
    public override void Destroy()
    {
        unusedObjects.Clear();
        EngineObject.Destroy(rootTran?.Owner);
        rootTran = null;
    }
}
