/*
 * Overwrites the hull and tint colours of a drone's meshes and the gradient of its trails,
 * depending on whether its camp is the enemy's. The static property block is shared by all calls
 * and both of its colours are set anew each time, so nothing carries over from the previous drone.
 */
using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>Colours drones and their trails by side, like ships.</summary>
internal static class DroneColors
{
    private static readonly PropertyId teamColorId = PropertyId.FromName("_TeamColor");
    private static readonly PropertyId tintColorId = PropertyId.FromName("_TintColor");
    private static readonly PropertyBlock propertyBlock = new();

    /// <param name="view">Object of the drone. Pooled, so it may still have the other side's colour.</param>
    public static void ApplySideColors(SceneObject view, int campId)
    {
        // Any camp id other than the enemy's gets the colours of the own side.
        var (hullColor, tint) = campId == BattleRDataManager.Instance.m_enemyCampId
            ? (BattleDefine.HullColorEnemy, BattleDefine.HullTintEnemy)
            : (BattleDefine.HullColorOwnerSide, BattleDefine.HullTintOwnerSide);
        propertyBlock.SetColor(teamColorId, hullColor);
        propertyBlock.SetColor(tintColorId, tint);
        // Inactive children are included, so parts that are shown later don't keep an old colour.
        foreach (var hullRenderer in view.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            hullRenderer.SetPropertyBlock(propertyBlock);
        }

        foreach (var trail in view.GetComponentsInChildren<TrailRenderer>(includeInactive: true))
        {
            trail.Colors = new FleetEngine.Gradient(hullColor with { A = 0.8f }, hullColor with { A = 0f });
        }
    }
}
