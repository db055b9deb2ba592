/*
 * Creates a trigger box as large as the map under the given parent, on the battle layer, and keeps
 * it until Destroy.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Invisible collider of the ground, which makes it possible to tap it.</summary>
public sealed class DGroundComp
{
    private SceneObject? m_rootGO;

    public DGroundComp(Transform parentTran)
    {
        m_rootGO = new SceneObject(DungeonDefine.DGroundCompGOName);
        m_rootGO.AddComponent<BoxCollider>().IsTrigger = true;
        TransformUtil.SetParent(m_rootGO.Transform, parentTran);
        TransformUtil.SetLayer(m_rootGO.Transform, Define.LayerIntBattle);
        var mapData = DungeonRDataManager.Instance;
        // Length runs along X and width along Z, while the Y scale stays at 1.
        m_rootGO.Transform.LocalScale = new Vector3(mapData.GetMapLength(), 1f, mapData.GetMapWidth());
    }

    public void Destroy()
    {
        EngineObject.Destroy(m_rootGO);
        m_rootGO = null;
    }
}
