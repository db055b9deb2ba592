using FleetEngine;

namespace FleetClient;

/// <summary>Engine trails of a moving ship.</summary>
public sealed class AppearanceNormalComp : AppearanceBase
{
    private const float MinSpeedFraction = 0.05f;

    /// <summary>True if the ship is fast enough for trails. They may still be hidden for other reasons.</summary>
    private bool isFastEnough;

    public AppearanceNormalComp(Spaceship ownerSP, Transform[] engineEffectTrans) : base(ownerSP, engineEffectTrans)
    {
        if (ownerSP.SpaceshipRData.m_roleData.trailEffect is { Length: > 0 } trail)
        {
            CreateEffects(trail, ResPathTypeEnum.BattleMisc, 1f);
        }
    }

    /// <summary>Shows the trails again, if the ship is fast enough.</summary>
    public void RestoreTrails() => ShowOrHide(isFastEnough);

    public override void UpdatePower(float speedFraction)
    {
        var isFast = speedFraction > MinSpeedFraction;
        if (isFast != isFastEnough)
        {
            isFastEnough = isFast;
            ShowOrHide(isFast);
        }
    }
}
