using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The camera over the inner map of a galaxy, in both kinds of war.</summary>
public sealed class PlayerOptGVECS : PlayerOptBaseCS
{
    private Camera? camera;

    public override void SetCamera(Transform? rootTran, Camera? camera)
    {
        base.SetCamera(rootTran, camera);
        this.camera = camera;
    }

    /// <summary>
    /// What the camera looks at stands in the middle of what the panels at the left leave free. The farther south it is, the
    /// lower it stands, as there is nothing beyond it to see.
    /// </summary>
    public override void LateUpdateDCS(float deltaTime)
    {
        base.LateUpdateDCS(deltaTime);
        var south = MaxRadius() is > 0f and var radius ? Maths.Clamp01(-m_focusPoint.Z / radius) : 0f;
        camera?.Shift = new Vector2(0.4f, -0.5f * south);
    }

    protected override float MaxRadius() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadius ?? 0f;
}
