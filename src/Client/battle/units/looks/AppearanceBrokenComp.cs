/*
 * Creates smoke at each engine anchor, hidden until EngineAppearanceComp shows it, for example
 * when the tail breaks.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Smoke from damaged engines.</summary>
public sealed class AppearanceBrokenComp : AppearanceBase
{
    public AppearanceBrokenComp(Spaceship ownerSP, Transform[] engineEffectTrans) : base(ownerSP, engineEffectTrans) =>
        CreateEffects(ResDefine.RN_EngineBrokenEffect, ResPathTypeEnum.BattleMisc, BattleDefine.BFSCParam);
}
