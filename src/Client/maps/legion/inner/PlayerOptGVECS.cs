using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Camera of the inner map of a galaxy, for both war types.</summary>
public sealed class PlayerOptGVECS : PlayerOptBaseCS
{
    /// <summary>
    /// Centres the focus point in the area to the right of the panels. Moves it down near the southern border, because there
    /// is nothing to see beyond that.
    /// </summary>
    public override void LateUpdateDCS(float deltaTime)
    {
        base.LateUpdateDCS(deltaTime);
        var southFraction = MaxRadius() is > 0f and var mapRadius ? Maths.Clamp01(-m_focusPoint.Z / mapRadius) : 0f;
        m_camera?.Shift = new Vector2(0.4f, -0.5f * southFraction);
    }

    protected override float MaxRadius() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadius ?? 0f;
}
