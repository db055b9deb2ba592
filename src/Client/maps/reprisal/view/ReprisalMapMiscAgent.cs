/*
 * Gives the map its backdrop: Init creates the root once and queues the prefab's name, and the
 * queue later passes that name to Show, which attaches the loaded instance to the root.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Background of the Reprisal's big map. Queued, so that the other layers are created first.</summary>
public sealed class ReprisalMapMiscAgent : BaseAgent
{
    private readonly StaggeredQueue<string> creationQueue;

    public ReprisalMapMiscAgent() => creationQueue = new StaggeredQueue<string>(Show);

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(ReprisalMapMiscAgent), parentTran);
            creationQueue.Add(ResDefine.RN_Reprisal_Map_BG_Pre);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        // Cleared before the root goes, so that no pending Show attaches a background to a
        // destroyed parent.
        creationQueue.Clear();
        DestroyRootGO();
        m_isInit = false;
    }

    private void Show(string prefabName)
    {
        if (DungeonResManager.Instance.GetResGOInstanceByRN(prefabName, ResPathTypeEnum.ReprisalMisc, isFoe: false)
            is { } background)
        {
            TransformUtil.SetParent(background.Transform, m_rootTran);
            TransformUtil.SetLayer(background.Transform, Define.LayerIntBattle);
            // Set after parenting, because local position and scale are relative to the root.
            background.Transform.LocalPosition = new Vector3(0f, -110f, 0f);
            background.Transform.LocalScale = new Vector3(ReprisalDefine.ReprisalMapWidth);
        }
    }
}
