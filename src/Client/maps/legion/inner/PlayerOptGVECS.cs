using FleetEngine;

namespace FleetClient;

/// <summary>The camera over the inner map of a galaxy, in both kinds of war.</summary>
public sealed class PlayerOptGVECS : PlayerOptBaseCS
{
    /// <summary>What the camera looks at stands in the middle of what the panels at the left leave free.</summary>
    public override void SetCamera(Transform? rootTran, Camera? camera)
    {
        base.SetCamera(rootTran, camera);
        camera?.Shift = 0.4f;
    }

    protected override float MaxRadius() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadius ?? 0f;
}
