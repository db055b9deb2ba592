using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>A ring on the ground around a fleet. Invisible if the prefab is missing.</summary>
internal sealed class GroundRing
{
    private readonly SceneObject? m_rootGO;

    /// <param name="diameter">Diameter in world units.</param>
    /// <param name="tint">Null keeps the prefab's colour.</param>
    public GroundRing(Transform parent, string prefabName, float diameter, Color? tint = null)
    {
        m_rootGO = DungeonResManager.Instance.GetResGOInstanceByRN(prefabName, ResPathTypeEnum.BattleMisc, isFoe: false);
        if (m_rootGO is null)
        {
            return;
        }

        TransformUtil.SetParent(m_rootGO.Transform, parent);
        TransformUtil.SetLayer(m_rootGO.Transform, Define.LayerIntBattle);
        m_rootGO.Transform.LocalScale = new Vector3(diameter);
        if (tint is { } color)
        {
            var block = new PropertyBlock();
            block.SetColor(PropertyIds.Color, color);
            m_rootGO.GetComponentInChildren<Renderer>(includeInactive: true)?.SetPropertyBlock(block);
        }
    }

    public void ShowOrHide(bool isVisible) => m_rootGO?.Active = isVisible;
}
