using FleetEngine;

namespace FleetClient;

/// <summary>Draws one layer of a big map. Its objects are children of its own root.</summary>
public abstract class BigMapAgent : BaseAgent
{
    /// <summary>
    /// Render layer of new objects. It decides whether the camera draws them and whether they can be tapped.
    /// </summary>
    protected virtual int Layer => Define.LayerIntBattle;

    public virtual void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(GetType().Name, parentTran);
            m_isInit = true;
        }
    }

    /// <summary>
    /// Creates an instance of a prefab below the root. Returns null and logs an error if the prefab is missing.
    /// </summary>
    protected SceneObject? CreateInstance(string prefabName, ResPathTypeEnum resourceType)
    {
        var instance = DungeonResManager.Instance.GetResGOInstanceByRN(prefabName, resourceType, isFoe: false);
        if (instance is not null)
        {
            TransformUtil.SetParent(instance.Transform, m_rootTran);
            TransformUtil.SetLayer(instance.Transform, Layer);
        }

        return instance;
    }
}
