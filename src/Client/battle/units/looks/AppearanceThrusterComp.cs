using FleetEngine;

namespace FleetClient;

/// <summary>Effect of a thruster. The first requested effect is used for the rest of the battle.</summary>
public sealed class AppearanceThrusterComp(Spaceship ownerSP, Transform[] engineEffectTrans)
    : AppearanceBase(ownerSP, engineEffectTrans)
{
    private const float Scale = 0.005f;

    public override void ShowOrHide(bool isShow, string resName = "")
    {
        if (resName.Length > 0 && !HasEffects)
        {
            CreateEffects(resName, ResPathTypeEnum.BattleBuff, Scale * BattleDefine.BFSCParam);
        }

        base.ShowOrHide(isShow);
    }
}
