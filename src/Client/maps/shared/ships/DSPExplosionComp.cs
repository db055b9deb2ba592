/*
 * Plays a ship's explosion once and dissolves its hull meanwhile. Explosion detaches the ship from
 * its fleet and starts the effect, and Update then raises the burnt fraction over the effect's
 * duration. When the effect finishes, its callback runs End, which removes the fleet if requested
 * and then destroys the ship, whose own Destroy also releases the effect here.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Explosion of a ship: it stops and burns away.</summary>
public sealed class DSPExplosionComp(DSpaceship owner)
{
    private const float DefaultScale = 2.5f;
    private const float BossScale = 6f;

    private ParticleEffectComp? m_pec_01;
    private float elapsedSeconds;

    /// <param name="isRemoveFleet">True to remove the fleet at the end.</param>
    public void Explosion(bool isRemoveFleet)
    {
        if (m_pec_01 is not null)
        {
            return;
        }

        owner.Unparent();
        m_pec_01 = new ParticleEffectComp(
            DungeonResManager.Instance.GetResGOInstanceByRN("Hit_0028_Pre", ResPathTypeEnum.BattleSkill, isFoe: false),
            DSPAHFManager.Instance.Root, usesBattleTime: false,
            owner.m_ownerDF.IsReprisalBoss ? BossScale : DefaultScale * owner.m_ownerDF.Scale);
        (m_pec_01.Position, m_pec_01.Forward) = (owner.Position, owner.RootTran?.Forward ?? Maths.Forward);
        m_pec_01.PlayWithCallback(() => End(isRemoveFleet));
    }

    public void Update()
    {
        if (m_pec_01 is not null)
        {
            elapsedSeconds += Clock.Delta;
            // The divisor is at least one frame's time, so an effect with a duration of 0 burns
            // the hull fully on the first update instead of dividing by zero.
            owner.SetBurntFraction(Maths.Clamp01(elapsedSeconds / MathF.Max(m_pec_01.Duration, Clock.Delta)));
        }
    }

    public void Destroy()
    {
        m_pec_01?.Destroy();
        m_pec_01 = null;
    }

    /// <summary>Destroys the ship, which may already have been destroyed with its fleet.</summary>
    private void End(bool isRemoveFleet)
    {
        if (isRemoveFleet)
        {
            DFleetManager.Instance.RemoveDFleet(owner.m_dFleetEI);
        }

        // Destroying a ship sets its RootGO to null, so a ship that went with its fleet isn't
        // removed twice.
        if (owner.RootGO is not null)
        {
            DSPManager.Instance.RemoveDSP(owner);
            owner.Destroy();
        }
    }
}
