using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Explosion of a ship in two stages: it burns, then it breaks apart and changes to the Dead state. A missing effect is
/// skipped.
/// </summary>
/// <param name="parentTran">Parent of the effects. Must stay active when the ship is hidden.</param>
public sealed class SPExplosionComp(Transform parentTran, Spaceship ownerSP)
{
    /// <summary>Alarm for the loss of one of the player's ships, in replays as well.</summary>
    private const int OwnLossSoundId = 1100;

    private readonly SPDemolitionComp spDemolitionComp = new(ownerSP);
    private ParticleEffectComp? firstEffect;
    private ParticleEffectComp? secondEffect;

    public void Explosion()
    {
        DestroyEffects();
        var (firstEffectName, secondEffectName, soundId, scale) = Find(ownerSP.EntityType);
        AudioManager.Instance.PlayAudio(soundId, false, ownerSP.RootTran);
        if (ownerSP.IsBelongToMainViewRole())
        {
            AudioManager.Instance.PlayAudio(OwnLossSoundId);
        }

        firstEffect = Create(firstEffectName, scale);
        secondEffect = Create(secondEffectName, scale);
        firstEffect.PlayWithCallback(() =>
        {
            ownerSP.Show(false);
            spDemolitionComp.OnDemolition();
            var isDeviceShow = BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow);
            if (!isDeviceShow)
            {
                BattleEvents.CameraShakeRequested.Raise();
            }

            // End the first sound, because a ship plays each sound only once at a time.
            AudioManager.Instance.RemoveByTargetTran(ownerSP.RootTran);
            AudioManager.Instance.PlayAudio(soundId, false, ownerSP.RootTran);
            secondEffect.PlayWithCallback(() => ownerSP.ChangeState(SpaceshipStateIdEnum.Dead, false));
        });
    }

    public void Reset()
    {
        firstEffect?.Stop();
        secondEffect?.Stop();
        spDemolitionComp.Reset();
    }

    public void Destroy()
    {
        AudioManager.Instance.RemoveByTargetTran(ownerSP.RootTran);
        DestroyEffects();
        spDemolitionComp.Destroy();
    }

    private static (string First, string Second, int Sound, float Scale) Find(EntityType type) => type switch
    {
        EntityType.Orv_Frigate =>
            (ResDefine.RN_SPExplosionEffect_Small_01, ResDefine.RN_SPExplosionEffect_Small_02, 1101, 0.8f),
        EntityType.Orv_Destroyer =>
            (ResDefine.RN_SPExplosionEffect_Mediium_01, ResDefine.RN_SPExplosionEffect_Mediium_02, 1103, 0.8f),
        _ => (ResDefine.RN_SPExplosionEffect_Mediium_01, ResDefine.RN_SPExplosionEffect_Mediium_02, 1105, 1f),
    };

    private ParticleEffectComp Create(string effectName, float scale) =>
        ParticleEffectPool.Instance.Get(parentTran, effectName, ResPathTypeEnum.BattleMisc, scale);

    private void DestroyEffects()
    {
        foreach (var effect in (ReadOnlySpan<ParticleEffectComp?>)[firstEffect, secondEffect])
        {
            if (effect is not null)
            {
                ParticleEffectPool.Instance.Release(effect);
            }
        }

        (firstEffect, secondEffect) = (null, null);
    }
}
