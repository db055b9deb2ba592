using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The camera over the inner map of a galaxy, in both kinds of war.</summary>
public sealed class PlayerOptGVECS : PlayerOptBaseCS
{
    /// <summary>
    /// Centres the focus point in the area that the panels on the left leave free. Moves it down in the south of the map, where
    /// there is nothing below it to see.
    /// </summary>
    public override void LateUpdateDCS(float deltaTime)
    {
        base.LateUpdateDCS(deltaTime);
        var south = MaxRadius() is > 0f and var radius ? Maths.Clamp01(-m_focusPoint.Z / radius) : 0f;
        m_camera?.Shift = new Vector2(0.4f, -0.5f * south);
    }

    protected override float MaxRadius() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadius ?? 0f;
}
