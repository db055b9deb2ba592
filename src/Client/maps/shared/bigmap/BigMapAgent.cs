using FleetEngine;

namespace FleetClient;

/// <summary>Draws one layer of a big map, and keeps all that it makes under a root of its own.</summary>
public abstract class BigMapAgent : BaseAgent
{
    /// <summary>What its things are made for: by their layer they are seen and tapped.</summary>
    protected virtual int Layer => Define.LayerIntBattle;

    public virtual void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(GetType().Name, parentTran);
            m_isInit = true;
        }
    }

    /// <summary>Makes something from its template, under the root; none, with a line in the log, without that.</summary>
    protected SceneObject? Make(string template, ResPathTypeEnum kind)
    {
        var made = DungeonResManager.Instance.GetResGOInstanceByRN(template, kind, isFoe: false);
        if (made is not null)
        {
            TransformUtil.SetParent(made.Transform, m_rootTran);
            TransformUtil.SetLayer(made.Transform, Layer);
        }

        return made;
    }
}
