using FleetEngine;

namespace FleetClient;

/// <summary>Idle scene objects by the paths of their templates. The one that has waited longest goes first.</summary>
public sealed class SceneObjectPool : BaseSingleton<SceneObjectPool>
{
    private readonly Dictionary<string, Queue<SceneObject>> m_goDic = [];
    private Transform? m_rootTran;

    public void Init() => m_rootTran ??= new SceneObject(nameof(SceneObjectPool)).Transform;

    public void Recycle(string resPath, SceneObject go)
    {
        if (m_rootTran is null)
        {
            return;
        }

        go.Active = false;
        go.Transform.SetParent(m_rootTran);
        if (!m_goDic.TryGetValue(resPath, out var idle))
        {
            m_goDic[resPath] = idle = new Queue<SceneObject>();
        }

        idle.Enqueue(go);
    }

    /// <summary>Comes as it was stored, inactive and below the pool.</summary>
    public SceneObject? Get(string resPath)
    {
        var idle = m_goDic.GetValueOrDefault(resPath);
        while (idle?.TryDequeue(out var go) == true)
        {
            if (EngineObject.Exists(go))
            {
                return go;
            }
        }

        return null;
    }

    /// <summary>The objects go with the battle's scene.</summary>
    public override void Destroy()
    {
        m_goDic.Clear();
        m_rootTran = null;
    }
}
