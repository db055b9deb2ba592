using FleetEngine;

namespace FleetClient;

/// <summary>Smoke from damaged engines.</summary>
public sealed class AppearanceBrokenComp : AppearanceBase
{
    public AppearanceBrokenComp(Spaceship ownerSP, Transform[] engineEffectTrans) : base(ownerSP, engineEffectTrans) =>
        Make(ResDefine.RN_EngineBrokenEffect, ResPathTypeEnum.BattleMisc, BattleDefine.BFSCParam);
}
