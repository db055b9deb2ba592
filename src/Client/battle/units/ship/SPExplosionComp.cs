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
    private const int OwnLossSound = 1100;

    private readonly SPDemolitionComp spDemolitionComp = new(ownerSP);
    private ParticleEffectComp? pec01;
    private ParticleEffectComp? pec02;

    public void Explosion()
    {
        DestroyEffects();
        var (first, second, sound, scale) = Find(ownerSP.EntityType);
        AudioManager.Instance.PlayAudio(sound, false, ownerSP.RootTran);
        if (ownerSP.IsBelongToMainViewRole())
        {
            AudioManager.Instance.PlayAudio(OwnLossSound);
        }

        pec01 = Create(first, scale);
        pec02 = Create(second, scale);
        pec01.PlayToEnd(() =>
        {
            ownerSP.Show(false);
            spDemolitionComp.OnDemolition();
            var isShow = BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow);
            if (!isShow)
            {
                BattleEvents.CameraShakes.Raise();
            }

            // End the first sound, because a ship plays each sound only once at a time.
            AudioManager.Instance.RemoveByTargetTran(ownerSP.RootTran);
            AudioManager.Instance.PlayAudio(sound, false, ownerSP.RootTran);
            pec02.PlayToEnd(() => ownerSP.ChangeState(SpaceshipStateIdEnum.Dead, false));
        });
    }

    public void Reset()
    {
        pec01?.Stop();
        pec02?.Stop();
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

    private ParticleEffectComp Create(string effectRN, float scale) =>
        ParticleEffectPool.Instance.Get(parentTran, effectRN, ResPathTypeEnum.BattleMisc, scale);

    private void DestroyEffects()
    {
        foreach (var effect in (ReadOnlySpan<ParticleEffectComp?>)[pec01, pec02])
        {
            if (effect is not null)
            {
                ParticleEffectPool.Instance.Release(effect);
            }
        }

        (pec01, pec02) = (null, null);
    }
}
