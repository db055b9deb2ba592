using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>Colours drones and their trails by side, like ships.</summary>
internal static class DronePaint
{
    private static readonly PropertyId teamColor = PropertyId.FromName("_TeamColor");
    private static readonly PropertyId tintColor = PropertyId.FromName("_TintColor");
    private static readonly PropertyBlock block = new();

    /// <param name="view">Object of the drone. Pooled, so it may still have the other side's colour.</param>
    public static void Apply(SceneObject view, int campId)
    {
        var (paint, tint) = campId == BattleRDataManager.Instance.m_enemyCampId
            ? (BattleDefine.HullColorEnemy, BattleDefine.HullTintEnemy)
            : (BattleDefine.HullColorOwnerSide, BattleDefine.HullTintOwnerSide);
        block.SetColor(teamColor, paint);
        block.SetColor(tintColor, tint);
        foreach (var hull in view.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            hull.SetPropertyBlock(block);
        }

        foreach (var track in view.GetComponentsInChildren<TrailRenderer>(includeInactive: true))
        {
            track.Colors = new FleetEngine.Gradient(paint with { A = 0.8f }, paint with { A = 0f });
        }
    }
}
