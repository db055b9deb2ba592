using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>A ring on the ground around a fleet. Invisible if the prefab is missing.</summary>
internal sealed class DFMarkComp
{
    private readonly SceneObject? m_rootGO;

    /// <param name="size">Diameter in world units.</param>
    /// <param name="tint">Null keeps the prefab's colour.</param>
    public DFMarkComp(Transform parent, string template, float size, Color? tint = null)
    {
        m_rootGO = DungeonResManager.Instance.GetResGOInstanceByRN(template, ResPathTypeEnum.BattleMisc, isFoe: false);
        if (m_rootGO is null)
        {
            return;
        }

        TransformUtil.SetParent(m_rootGO.Transform, parent);
        TransformUtil.SetLayer(m_rootGO.Transform, Define.LayerIntBattle);
        m_rootGO.Transform.LocalScale = new Vector3(size);
        if (tint is { } color)
        {
            var paint = new PropertyBlock();
            paint.SetColor(PropertyIds.Color, color);
            m_rootGO.GetComponentInChildren<Renderer>(includeInactive: true)?.SetPropertyBlock(paint);
        }
    }

    public void ShowOrHide(bool isShow) => m_rootGO?.Active = isShow;
}
