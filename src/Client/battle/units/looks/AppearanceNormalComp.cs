using FleetEngine;

namespace FleetClient;

/// <summary>The trails behind the engines of a ship that moves.</summary>
public sealed class AppearanceNormalComp : AppearanceBase
{
    private const float LeastPower = 0.05f;

    /// <summary>What the speed asks for. Others may show and hide the trails meanwhile.</summary>
    private bool isShow;

    public AppearanceNormalComp(Spaceship ownerSP, Transform[] engineEffectTrans) : base(ownerSP, engineEffectTrans)
    {
        if (ownerSP.SpaceshipRData.m_roleData.trailEffect is { Length: > 0 } trail)
        {
            Make(trail, ResPathTypeEnum.BattleMisc, 1f);
        }
    }

    /// <summary>Shows them again as the speed asks for, whoever has hidden them.</summary>
    public void Recover() => ShowOrHide(isShow);

    public override void UpdatePower(float power)
    {
        var isFast = power > LeastPower;
        if (isFast != isShow)
        {
            isShow = isFast;
            ShowOrHide(isFast);
        }
    }
}
