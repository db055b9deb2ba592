using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Background of the Reprisal's big map. Queued, so that the other layers are created first.</summary>
public sealed class ReprisalMapMiscAgent : BaseAgent
{
    private readonly StaggeredQueue<string> creation;

    public ReprisalMapMiscAgent() => creation = new StaggeredQueue<string>(Show);

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(ReprisalMapMiscAgent), parentTran);
            creation.Add(ResDefine.RN_Reprisal_Map_BG_Pre);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        creation.Clear();
        DestroyRootGO();
        m_isInit = false;
    }

    private void Show(string template)
    {
        if (DungeonResManager.Instance.GetResGOInstanceByRN(template, ResPathTypeEnum.ReprisalMisc, isFoe: false)
            is { } ground)
        {
            TransformUtil.SetParent(ground.Transform, m_rootTran);
            TransformUtil.SetLayer(ground.Transform, Define.LayerIntBattle);
            ground.Transform.LocalPosition = new Vector3(0f, -110f, 0f);
            ground.Transform.LocalScale = new Vector3(ReprisalDefine.ReprisalMapWidth);
        }
    }
}
