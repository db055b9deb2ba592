using FleetEngine;

namespace FleetClient;

/// <summary>Visual effect of a captain or a trait on a ship.</summary>
/// <param name="characterId">Id of the captain or the trait.</param>
public sealed class SPCharacterItem(
    Spaceship ownerSP, int sourceShipId, int characterId, int effectIndex, string[] showEffectSetting)
{
    private readonly ParticleEffectComp effect = Play(ownerSP.RootTran, ownerSP.EntityType, showEffectSetting[0]);

    public bool IsPlaying() => effect.IsPlaying();

    public bool IsSame(int source, int character, int index) =>
        (source, character, index) == (sourceShipId, characterId, effectIndex);

    public void Destroy() => ParticleEffectPool.Instance.Release(effect);

    private static ParticleEffectComp Play(Transform? parent, PB.EntityType type, string effectName)
    {
        var effect = ParticleEffectPool.Instance.Get(
            parent, effectName, ResPathTypeEnum.BattleBuff, BattleUtil.GetEffectScaleParamBySPType(type));
        effect.Play();
        return effect;
    }
}
